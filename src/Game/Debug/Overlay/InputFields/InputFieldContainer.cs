/*
 * Joins an editor to its owner. BindModel creates the editor, binds it and listens to it; what the
 * user sets goes out through OnUserSet, and the display is then read back from the model. A model
 * with IPeriodicUpdateConfig also starts a routine that repeats the reading.
 */
namespace Wrenfield.DebugWindow.UI;

public interface IDebugWindowInput
{
    Listeners<object?> OnUserSet { get; }
    void BindModel(IValueModel? model);
}

/// <summary>Holds the editor of one value, passes on what the user sets, and looks the value up again now and then if that is wanted.</summary>
public sealed class InputFieldContainer : Component, IDebugWindowInput
{
    public FieldUiFactory fieldFactory = null!;

    IInputField? inputField;
    Routine? updateRoutine;

    public Listeners<object?> OnUserSet { get; } = new();

    public void BindModel(IValueModel? model)
    {
        if (model == null)
        {
            Log.Error("Attempt to bind invalid model!");
            return;
        }
        inputField = fieldFactory.CreateInputFieldForValue(model, Object);
        // Must come before the listener is added, because binding replaces the editor's listener
        // list.
        inputField.BindValueModel(model);
        // For other types nobody listens, so nothing from the editor reaches OnUserSet.
        if (FieldUiFactory.HasFullSupportForType(model.ValueType))
        {
            inputField.UserChangedValue.Add(OnFieldUpdated);
        }
        if (model.TryGetModifier<IPeriodicUpdateConfig>(out var config))
        {
            StopRoutine(updateRoutine);
            updateRoutine = StartRoutine(Refresh(inputField, config.PeriodSeconds));
        }
    }

    protected override void OnTeardown() => inputField?.UserChangedValue.Remove(OnFieldUpdated);

    /// <summary>The editor ends up with what the member really holds.</summary>
    void OnFieldUpdated(object? value)
    {
        // The owner has to write first. In the other order the old value would be shown again.
        OnUserSet.Call(value);
        inputField!.UpdateDisplayValue();
    }

    static IEnumerator Refresh(IInputField field, float seconds)
    {
        // Binding has already shown the value, so the loop starts with a wait.
        do
        {
            yield return Wait.RealSeconds(seconds);
            // Without this wait, a refresh would overwrite text that is half typed.
            yield return Wait.While(() => field.IsUserEditing);
        }
        while (TryUpdate(field));
    }

    static bool TryUpdate(IInputField field)
    {
        // An error ends the refresh of this one value and is logged once, not again at each
        // period.
        try
        {
            field.UpdateDisplayValue();
            return true;
        }
        catch (Exception error)
        {
            Log.Exception(error, "InputFieldContainer::Refresh - this value is no longer looked up");
            return false;
        }
    }
}
