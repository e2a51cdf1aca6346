using System.Runtime.CompilerServices;

namespace Orvane;

public static class AwaitExt
{
    /// <summary>Lets async code wait for a span of the program's own time: <c>await TimeSpan.FromSeconds(2)</c>.</summary>
    public static TaskAwaiter GetAwaiter(this TimeSpan timeSpan)
    {
        var over = new TaskCompletionSource();
        ServiceUpdater.Instance.CallLater(over.SetResult, (float)timeSpan.TotalSeconds);
        return over.Task.GetAwaiter();
    }
}
