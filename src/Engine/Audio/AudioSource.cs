using System.Numerics;

namespace Engine;

/// <summary>How a sound gets softer with distance.</summary>
public enum AudioRolloff
{
    /// <summary>As in nature: half as loud at twice the distance.</summary>
    Logarithmic,

    /// <summary>Evenly down to nothing at the farthest distance.</summary>
    Linear,
}

/// <summary>
/// Plays clips. Every field can be changed while it plays and is followed within a step; only a new <see cref="Clip"/> waits
/// for the next <see cref="Play"/>. Falls silent when its object is switched off.
/// </summary>
public sealed class AudioSource : Component
{
    const float SpeedOfSound = 343, MostToOneSide = 0.7f;

    Voice? voice;

    // how the listener hears this place, found once a step
    long placedIn = -1;
    float distance, nearness = 1, side, bend = 1;

    public AudioClip? Clip;
    public bool Loop;
    public float Volume = 1;

    /// <summary>2 is an octave higher and twice as fast.</summary>
    public float Pitch = 1;
    public bool Mute;
    public bool PlayOnActivate;

    /// <summary>The mixer's group that the sound goes through; without one it is heard as it is.</summary>
    public AudioMixerGroup? Group;

    /// <summary>0 is heard alike everywhere, 1 only from the object's place.</summary>
    public float SpatialBlend;

    /// <summary>Up to here it is heard at its full volume.</summary>
    public float MinDistance = 1;
    public float MaxDistance = 500;
    public AudioRolloff Rolloff;

    /// <summary>How far movement bends the pitch; 1 is as in nature.</summary>
    public float DopplerLevel;

    public bool IsPlaying => voice is { IsOver: false, Stopped: false };

    /// <summary>Plays the clip from its beginning.</summary>
    public void Play() => Begin(null);

    /// <summary>
    /// Plays the clip from its beginning at an exact time of <see cref="Audio.Time"/>; takes the place of what was playing or scheduled.
    /// </summary>
    public void PlayScheduled(double time) => Begin(time);

    /// <summary>Plays a clip once, on top of all else, at the pitch that the source has now.</summary>
    public void PlayOneShot(AudioClip clip, float volume = 1)
    {
        if (IsActive)
        {
            var shot = App.Audio.Start(this, clip, null);
            (shot.ShotVolume, shot.ShotPitch) = (volume, Pitch);
        }
    }

    /// <summary>Ends the clip; single shots ring out.</summary>
    public void Stop()
    {
        if (voice != null)
        {
            voice.Stopped = true;
            voice = null;
        }
    }

    protected internal override void OnActivate()
    {
        if (PlayOnActivate)
        {
            Play();
        }
    }

    protected internal override void OnDeactivate()
    {
        App.Audio.StopAll(this);
        voice = null;
    }

    void Begin(double? time)
    {
        Stop();
        if (Clip != null && IsActive)
        {
            voice = App.Audio.Start(this, Clip, time);
        }
    }

    /// <summary>Tells a voice how it shall sound from here on.</summary>
    internal void Guide(Voice guided, AudioListener? listener)
    {
        if (placedIn != App.Clock.Step)
        {
            Place(listener);
        }
        float gain = Mute ? 0 : Volume * (guided.ShotVolume ?? 1) * (Group?.Gain ?? 1) * nearness;
        guided.Left = NumberOr(0, gain * MathF.Sqrt(1 - side));
        guided.Right = NumberOr(0, gain * MathF.Sqrt(1 + side));
        guided.Pitch = NumberOr(1, (guided.ShotPitch ?? Pitch) * bend);
        guided.Loop = Loop && guided == voice;
    }

    /// <summary>One voice that is no number would make the whole mix none, and nothing could be heard any more.</summary>
    static float NumberOr(float otherwise, float value) => float.IsFinite(value) ? value : otherwise;

    void Place(AudioListener? listener)
    {
        bool moved = placedIn == App.Clock.Step - 1;
        placedIn = App.Clock.Step;
        (nearness, side, bend) = (1, 0, 1);
        if (SpatialBlend <= 0 || listener == null)
        {
            return;
        }
        var way = Transform.WorldPosition - listener.Transform.WorldPosition;
        float before = distance;
        distance = way.Length();
        float heard = Rolloff == AudioRolloff.Linear
            ? 1 - Math.Clamp((distance - MinDistance) / (MaxDistance - MinDistance), 0, 1)
            : MinDistance / Math.Clamp(distance, MinDistance, Math.Max(MinDistance, MaxDistance));
        nearness = 1 + (heard - 1) * SpatialBlend;
        side = distance > 0 ? Vector3.Dot(way / distance, listener.Transform.Right) * MostToOneSide * SpatialBlend : 0;
        if (moved && DopplerLevel > 0)
        {
            float speed = (distance - before) / Clock.StepSeconds * DopplerLevel;
            bend = SpeedOfSound / (SpeedOfSound + Math.Clamp(speed, -SpeedOfSound / 2, SpeedOfSound / 2));
        }
    }
}
