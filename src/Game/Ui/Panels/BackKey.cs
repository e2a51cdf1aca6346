namespace Orvane.UI;

/// <summary>What opens takes the back key, and what closes gives it back to whoever had it before.</summary>
static class BackKey
{
    public static void Take(IHardwareButtonListener listener) => GetService<IHardwareButtonService>()?.PushListener(listener);

    /// <summary>A stack that is empty already stops nobody from closing.</summary>
    public static void Release(IHardwareButtonListener listener)
    {
        try
        {
            GetService<IHardwareButtonService>()?.PopListener(listener);
        }
        catch (InvalidOperationException error)
        {
            Log.Error(error.Message);
        }
    }
}
