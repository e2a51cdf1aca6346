/*
 * Edits a bool with a switch and refuses to bind any other type.
 */
namespace Wrenfield.DebugWindow.UI.InputFields;

public sealed class ToggleField : BaseInputField
{
    public Toggle toggleField = null!;

    public override bool IsUserEditing => false;

    protected override bool TryBindValueModel()
    {
        if (ValueModel.ValueType != typeof(bool))
        {
            Log.Error($"Type {ValueModel.ValueType.Name} is not compatible with ToggleField");
            return false;
        }
        UpdateDisplayValue();
        // Cleared so that a second binding doesn't call Set twice for one click.
        toggleField.Changed.Clear();
        toggleField.Changed.Add(on => Set(on));
        return true;
    }

    /// <summary>
    /// Anything but true shows as off, including the null of a failed read.
    /// </summary>
    public override void UpdateDisplayValue() => toggleField.SetSilently(ValueModel.GetValue() is true);
}
