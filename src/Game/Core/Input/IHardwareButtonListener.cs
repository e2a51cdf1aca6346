namespace Wrenfield.Inputs;

/// <summary>A panel or dialog that the back key can close.</summary>
public interface IHardwareButtonListener
{
    /// <summary>Off while something is under way that has to end first. A press then waits for that.</summary>
    bool CanGoBack => true;

    void BackButton();
}
