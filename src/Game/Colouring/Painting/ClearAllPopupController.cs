namespace Orvane.Painting;

/// <summary>Explains the first time what clearing the page does.</summary>
public sealed class ClearAllPopupController : Component, IHardwareButtonListener
{
    const string ShownKey = "ClearAllPopupDisplayed";

    Action? _onClose;

    public SceneObject Popup { get; set; } = null!;

    public bool HasDisplayedClearAllPopup
    {
        get => App.Settings.GetInt(ShownKey) == 1;
        set => App.Settings.Set(ShownKey, value ? 1 : 0);
    }

    public void Show(Action? onClose)
    {
        if (!Popup.ActiveSelf)
        {
            _onClose = onClose;
            Popup.ActiveSelf = true;
            BackKey.Take(this);
        }
    }

    public void Close()
    {
        if (Popup.ActiveSelf)
        {
            _onClose?.Invoke();
            _onClose = null;
            Popup.ActiveSelf = false;
            BackKey.Release(this);
        }
    }

    /// <summary>The back key means "rather not": the popup goes and the picture stays.</summary>
    public void BackButton()
    {
        _onClose = null;
        Close();
    }
}
