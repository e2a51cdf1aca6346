namespace Wrenfield.DebugWindow.UI.InputFields;

/// <summary>Shows a value and lets it be changed.</summary>
public interface IInputField
{
    /// <summary>The user has set this. Whether the member takes it shows the next look at it.</summary>
    Listeners<object?> UserChangedValue { get; }
    bool IsUserEditing { get; }
    void BindValueModel(IValueModel valueModel);

    /// <summary>Looks the value up again. Nothing is written by that.</summary>
    void UpdateDisplayValue();
}
