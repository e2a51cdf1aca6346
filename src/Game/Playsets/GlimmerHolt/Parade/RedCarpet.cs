namespace Orvane.Playset.Glimmerholt;

/// <summary>Conducts the parade: while someone walks down the carpet, a march plays and all who stand beside it cheer.</summary>
public sealed class RedCarpet : TriggerableObject, IChecked
{
    public enum ParadeState { ON = 0, OFF = 1 }

    public CarpetSpot[] CarpetSpots = [];

    /// <summary>In the order in which they are filled.</summary>
    public CheerSpot[] CheerSpots = [];
    public ParadeSong[] paradeSongs = [];

    /// <summary>There while a parade is on.</summary>
    public SceneObject CarpetSpotsBlocker = null!;

    /// <summary>The march of all franchises without one.</summary>
    public string defaultParadeSong = "";

    public ParadeState State { get; private set; } = ParadeState.OFF;

    IEnumerable<string?> IChecked.Problems(Assets content) => [content.MissingMusic(defaultParadeSong)];

    public override void Trigger() { }

    /// <param name="franchise">Of the sticker that walks.</param>
    public void StartParade(string franchise)
    {
        CarpetSpotsBlocker.ActiveSelf = true;
        State = ParadeState.ON;
        App.Scenes.Find<MusicPerRegion>()?.MuteSong(true, this);
        GetService<IAudioManagementService>()?.CrossFadeMusic(paradeSongs.LastOrDefault(song => song.ipName == franchise)?.song
            ?? defaultParadeSong);
        foreach (var spot in CheerSpots)
        {
            spot.Cheer(true);
        }
    }

    public void EndParade()
    {
        CarpetSpotsBlocker.ActiveSelf = false;
        State = ParadeState.OFF;
        GetService<IAudioManagementService>()?.StopMusic();
        App.Scenes.Find<MusicPerRegion>()?.MuteSong(false, this);
        foreach (var spot in CheerSpots)
        {
            spot.Cheer(false);
        }
        _ = PlaysetSaveManager.Instance.SaveCurrentPlayset();
    }

    /// <returns>null when all are taken.</returns>
    public CheerSpot? GetEndCheerSpot() => CheerSpots.FirstOrDefault(spot => ISlotInteractable.IsFree(spot.Slot.Object));

    protected override void OnBegin() => StartRoutine(Prepare());

    IEnumerator Prepare()
    {
        foreach (var spot in CarpetSpots)
        {
            spot.OnStart(this);
        }
        foreach (var spot in CheerSpots)
        {
            spot.OnStart(this);
        }
        yield return null;
        if (CarpetSpots.Any(spot => spot.Slot.IsOccupied))
        {
            CarpetSpotsBlocker.ActiveSelf = false;
        }
    }
}
