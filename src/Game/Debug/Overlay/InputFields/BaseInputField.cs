/*
 * Common ground of the editors. BindValueModel hands over the model and lets the subclass set up
 * its controls; a change by the user then goes through Set to the listeners. The editor itself
 * writes nothing to the member.
 */
namespace Wrenfield.DebugWindow.UI.InputFields;

public abstract class BaseInputField : Component, IInputField
{
    public Listeners<object?> UserChangedValue { get; private set; } = new();
    protected IValueModel ValueModel { get; private set; } = null!;

    public abstract bool IsUserEditing { get; }

    /// <returns>Whether the editor can show this kind of value.</returns>
    protected abstract bool TryBindValueModel();
    public abstract void UpdateDisplayValue();

    /// <summary>
    /// Each binding starts a new listener list, so listeners must be added after this call, as
    /// InputFieldContainer and SliderField do.
    /// </summary>
    public void BindValueModel(IValueModel valueModel)
    {
        (UserChangedValue, ValueModel) = (new(), valueModel);
        if (!TryBindValueModel())
        {
            Log.Error($"Failed to bind {valueModel.ValueType.Name} to {GetType().Name}");
        }
    }

    /// <summary>What may not be changed jumps back.</summary>
    protected void Set(object? value)
    {
        if (ValueModel.IsReadOnly)
        {
            UpdateDisplayValue();
        }
        else
        {
            UserChangedValue.Call(value);
        }
    }
}
