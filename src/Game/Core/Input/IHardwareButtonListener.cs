namespace Wrenfield.Inputs;

/// <summary>A panel or dialog that the back key can close.</summary>
public interface IHardwareButtonListener
{
    void BackButton();
}
