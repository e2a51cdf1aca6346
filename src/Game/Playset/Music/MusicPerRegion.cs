namespace Orvane.Playset;

/// <summary>
/// The music of a playset goes by what the child looks at: the song of the largest landmark that fills enough of the screen, or the base loop.
/// The playset's record names no music then. A landmark has a box collider, which says how large it is.
/// </summary>
public sealed class MusicPerRegion : Component
{
    const int None = -1;
    const float FadeSeconds = 1;

    /// <summary>Heard once, before the base loop.</summary>
    public AudioClip? introSong;

    /// <summary>A new one is heard from the next time on.</summary>
    public AudioClip baseLoop = null!;
    public RegionSong[] regions = [];

    /// <summary>Share of the screen's height that the longer side of a landmark has to exceed.</summary>
    public float minRegionSizeOnScreen = .8f;

    /// <summary>Regions in view, in the order in which they came.</summary>
    readonly List<int> visibleLandmarks = [];
    readonly HashSet<object> players = [];
    AudioSource activeAudioSource = null!, crossFadeAudioSource = null!;
    Routine? crossFade;
    int activeRegion = None;
    bool overrideEnabled;

    /// <returns>The region's index.</returns>
    public int AddRegion(AudioClip clip, ObservableRenderer? renderer)
    {
        regions = [.. regions, new RegionSong { song = clip, landmark = renderer }];
        Watch(regions.Length - 1);
        return regions.Length - 1;
    }

    /// <summary>Plays a region's song, whatever is in view, until <see cref="DisableOverride"/>.</summary>
    public void OverridePlayRegionSong(int index)
    {
        overrideEnabled = true;
        PlayRegionSong(index);
    }

    public void DisableOverride() => overrideEnabled = false;

    /// <summary>Silent as long as anyone wants it to be.</summary>
    /// <param name="by">Whoever plays something else meanwhile.</param>
    public void MuteSong(bool val, object? by = null)
    {
        if (val)
        {
            players.Add(by ?? this);
        }
        else
        {
            players.Remove(by ?? this);
        }
        activeAudioSource.Mute = crossFadeAudioSource.Mute = players.Count > 0;
    }

    protected override void OnCreate()
    {
        (activeAudioSource, crossFadeAudioSource) = (CreateSongAudioSource(), CreateSongAudioSource());
        for (int i = 0; i < regions.Length; i++)
        {
            Watch(i);
        }
    }

    protected override void OnBegin()
    {
        if (introSong == null)
        {
            PlaySong(baseLoop, loop: true);
            return;
        }
        PlaySong(introSong, loop: false);
        CallLater(StartBaseLoop, introSong.Length);
    }

    protected override void OnTick()
    {
        if (overrideEnabled)
        {
            return;
        }
        var (largest, size) = (None, minRegionSizeOnScreen * App.Screen.Height);
        foreach (int region in visibleLandmarks)
        {
            var area = BoundsToScreenRect(regions[region].landmark!).Size;
            if (area is { X: > 0, Y: > 0 } && MathF.Max(area.X, area.Y) > size)
            {
                (largest, size) = (region, MathF.Max(area.X, area.Y));
            }
        }
        if (largest == activeRegion)
        {
            return;
        }
        if (largest == None)
        {
            activeRegion = None;
            PlaySong(baseLoop, loop: true);
        }
        else
        {
            PlayRegionSong(largest);
        }
    }

    AudioSource CreateSongAudioSource()
    {
        var source = Object.Add<AudioSource>();
        source.Group = App.Assets.Load<AudioMixer>("Audio/MainMixer")?.Find("BackgroundMusic").FirstOrDefault();
        return source;
    }

    void Watch(int region)
    {
        if (regions[region].landmark is { } landmark)
        {
            landmark.BecameVisible.AddListener(() => visibleLandmarks.Add(region));
            landmark.BecameInvisible.AddListener(() => visibleLandmarks.Remove(region));
        }
    }

    void StartBaseLoop()
    {
        if (activeRegion == None)
        {
            PlaySong(baseLoop, loop: true);
        }
    }

    void PlayRegionSong(int index)
    {
        activeRegion = index;
        PlaySong(regions[index].song, loop: true);
    }

    void PlaySong(AudioClip clip, bool loop)
    {
        if (activeAudioSource.IsPlaying)
        {
            StopRoutine(crossFade);
            crossFade = StartRoutine(CrossFadeSong(clip, loop));
            return;
        }
        Begin(activeAudioSource, clip, loop, volume: 1);
    }

    /// <summary>One that begins while another still runs takes over its two sources, so the last song asked for is the one that stays.</summary>
    IEnumerator CrossFadeSong(AudioClip clip, bool loop)
    {
        var (fadingIn, fadingOut) = (crossFadeAudioSource, activeAudioSource);
        Begin(fadingIn, clip, loop, volume: 0);
        float loudness = fadingOut.Volume;
        yield return Utils.DoActionForDuration(FadeSeconds, share => (fadingIn.Volume, fadingOut.Volume) = (share, loudness * (1 - share)));
        fadingOut.Stop();
        (activeAudioSource, crossFadeAudioSource) = (fadingIn, fadingOut);
    }

    static void Begin(AudioSource source, AudioClip clip, bool loop, float volume)
    {
        (source.Clip, source.Loop, source.Volume) = (clip, loop, volume);
        source.Play();
    }

    /// <summary>In pixels, as far as it lies in the window.</summary>
    Area BoundsToScreenRect(ObservableRenderer landmark)
    {
        if (Camera.Main is not { } camera || landmark.Object.Get<BoxCollider>()?.Bounds is not { } box)
        {
            return default;
        }
        return Area.Between(Corner(box.Min), Corner(box.Max));

        Vector2 Corner(Vector3 at) => Vector2.Clamp(camera.WorldToScreen(at with { Z = box.Center.Z }).AsVector2(), Vector2.Zero, App.Screen.Size);
    }
}
