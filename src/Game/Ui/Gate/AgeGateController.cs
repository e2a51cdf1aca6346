namespace Orvane.UI;

/// <summary>Stands before everything that leads out of the child's part of the program.</summary>
public static class AgeGateController
{
    /// <summary>Exactly one of the three is called, once the gate has gone.</summary>
    public static void Show(Action? successCallback, Action? failureCallback, Action? cancelCallback)
    {
        if (App.Current.Assets.Load<Template>("AgeGate")?.Instantiate().Get<AgeGate>() is { } gate)
        {
            gate.Show(successCallback, failureCallback, cancelCallback);
        }
        else
        {
            Log.Error("AgeGateController::Show - there is no gate, so the way stays closed");
            cancelCallback?.Invoke();
        }
    }
}
