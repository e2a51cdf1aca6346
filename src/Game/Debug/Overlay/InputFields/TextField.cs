/*
 * Shows a value as text and parses what is typed back into the value's type. Binding decides from
 * the type what may be typed and whether typing is allowed at all; text that can't be parsed is
 * logged and goes no further.
 */
using System.Globalization;

namespace Wrenfield.DebugWindow.UI.InputFields;

/// <summary>A line of text. Kinds of values that can't be typed are only shown.</summary>
public sealed class TextField : BaseInputField
{
    public TextInput textInputField = null!;

    public override bool IsUserEditing => textInputField.IsListening;

    protected override bool TryBindValueModel()
    {
        var type = ValueModel.ValueType;
        // An int takes whole numbers, a double decimals. A Color shown as a string has no kind, so
        // its text is read-only even if the member is not.
        TextKind? kind = type == typeof(string) || type == typeof(bool) ? TextKind.Any
            : type == typeof(int) || type == typeof(long) ? TextKind.WholeNumber
            : type == typeof(float) || type == typeof(double) ? TextKind.DecimalNumber
            : null;
        if (kind == null && !ValueModel.HasModifier<ISuppressUnhandledTypeWarningModifier>())
        {
            Log.Warning($"Unhandled type {type.Name}");
        }
        textInputField.Kind = kind ?? TextKind.Any;
        textInputField.IsReadOnly = kind == null || ValueModel.IsReadOnly;
        // Cleared first, so that binding again doesn't make one edit report twice.
        textInputField.Edited.Clear();
        textInputField.Submitted.Clear();
        if (!textInputField.IsReadOnly)
        {
            textInputField.Edited.Add(UserUpdatedField);
            // Submitting gives up the selection.
            textInputField.Submitted.Add(() => App.Ui.EventSystem?.Selected = null);
        }
        UpdateDisplayValue();
        return true;
    }

    /// <summary>
    /// Written in the user's culture: 1.5 appears as 1,5 where the comma is the decimal sign. A
    /// null leaves the line blank.
    /// </summary>
    public override void UpdateDisplayValue() => textInputField.Value = Convert.ToString(ValueModel.GetValue(), CultureInfo.CurrentCulture) ?? "";

    void UserUpdatedField()
    {
        string newValue = textInputField.Value;
        if (ParseUtilities.TryParseType(newValue, ValueModel.ValueType, out object? value))
        {
            Set(value);
        }
        else
        {
            Log.Error($"Cannot set {newValue} to type {ValueModel.ValueType.Name}");
        }
    }
}
