/*
 * Connects a member to its editor in both directions. The editor reads through ValueModel, which
 * has no way to write, and hands typed values to UserSetValue, which stores them in the member.
 * BindModel comes first, as everything else uses what it sets.
 */
namespace Wrenfield.DebugWindow.UI;

/// <summary>A field or property with its editor.</summary>
public sealed class DebugWindowField : Component
{
    public Text label = null!;
    public InputFieldContainer inputField = null!;

    IFieldInstance fieldInstance = null!;

    public void BindModel(IFieldInstance model)
    {
        fieldInstance = model;
        label.Value = model.FieldDescriptor.GetUserFacingName();
        inputField.BindModel(new ValueModel(model));
        // A named method, not a lambda, so that OnTeardown can remove the same handler.
        inputField.OnUserSet.Add(UserSetValue);
    }

    protected override void OnTeardown() => inputField.OnUserSet.Remove(UserSetValue);

    void UserSetValue(object? value) => fieldInstance.SetValue(value);

    sealed class ValueModel(IFieldInstance shown) : IValueModel
    {
        public bool IsReadOnly => shown.FieldDescriptor.IsReadOnly;
        public Type ValueType => shown.FieldDescriptor.ValueType;
        public IReadOnlyList<IDebugModifier> Modifiers => shown.FieldDescriptor.Modifiers;
        public object? GetValue() => shown.GetValue();
    }
}
