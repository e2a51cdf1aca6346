namespace Orvane.UI;

/// <summary>Gives the back key back to whoever had it before.</summary>
static class BackKey
{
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
