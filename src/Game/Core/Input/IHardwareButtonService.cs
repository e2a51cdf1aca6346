namespace Wrenfield.Inputs;

/// <summary>Who gets the back key: only the listener that came last.</summary>
public interface IHardwareButtonService
{
    /// <summary>Who presses again this soon, because nothing has come yet, doesn't mean to go back twice.</summary>
    const float ImpatientSeconds = .5f;

    void PushListener(IHardwareButtonListener listener);

    /// <summary>Removes the top listener, whichever is given. Throws when there is none.</summary>
    void PopListener(IHardwareButtonListener listener);
    void ClearListeners();

    /// <summary>Says when nobody gets the back key, as between two scenes.</summary>
    Func<bool> IsHeldBack { get; set; }
}
