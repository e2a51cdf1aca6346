namespace Wrenfield.Core;

/// <summary>
/// Sees to it that a child loses half a minute at most, whatever happens to the program. It saves all work of the scene now and then, when the
/// window loses the focus or is put away, before a link takes the scene away, and at the program's end.
/// </summary>
public sealed class WorkKeeper : Singleton<WorkKeeper>
{
    const float SecondsBetweenSaves = 20, LongestTouch = 5;

    float seconds;

    /// <summary>The family knows that there is no room. It hears that once, not every 20 seconds.</summary>
    internal bool WasTold { get; set; }

    /// <summary>The message is open.</summary>
    internal bool IsTelling { get; set; }

    /// <returns>Whether everything stands on the disk. What doesn't is owed by <see cref="UserFiles"/>, and still there when the child comes back.</returns>
    public async Task<bool> SaveAll(bool leaves)
    {
        seconds = 0;
        if (App.Files.Owes)
        {
            await App.Files.Pay();      // first: who has given a file that found no room says so until it stands, and there may be room by now
        }
        bool[] saved = await Task.WhenAll(App.Scenes.FindAll<ISavesWork>().Select(work => Save(work, leaves)));
        return saved.All(stands => stands);
    }

    protected override void OnInitialize()
    {
        App.Closing += () => SaveAll(leaves: true);
        App.StayedOpen += SaveTrouble.Tell;
    }

    /// <summary>Not in the middle of a stroke: taking a picture of a page costs a frame.</summary>
    protected override void OnTick()
    {
        seconds += App.Clock.Delta;
        if (seconds > SecondsBetweenSaves + (App.Touches.Count > 0 ? LongestTouch : 0))
        {
            SaveQuietly();
        }
    }

    /// <summary>Who turns to another window may never come back.</summary>
    protected override void OnFocusChanged(bool focused)
    {
        if (!focused)
        {
            SaveQuietly();
        }
    }

    protected override void OnPauseChanged(bool paused)
    {
        if (paused && !App.IsQuitting)
        {
            SaveQuietly();
        }
    }

    async void SaveQuietly()
    {
        bool stands = await SaveAll(leaves: false) && (!App.Files.Owes || await App.Files.Pay());
        if (!stands && !WasTold)
        {
            SaveTrouble.Tell();
        }
        WasTold = !stands;
    }

    /// <summary>One that fails keeps no other from its work.</summary>
    static async Task<bool> Save(ISavesWork work, bool leaves)
    {
        try
        {
            return await work.SaveWork(leaves);
        }
        catch (Exception error)
        {
            Log.Exception(error, $"WorkKeeper::Save - {work.GetType().Name} could not save its work");
            return false;
        }
    }
}
