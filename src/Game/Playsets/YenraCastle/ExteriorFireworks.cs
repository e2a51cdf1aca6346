using System.Collections;
using Orvane.Audio;

namespace Orvane.Playset.YenraCastle;

/// <summary>Lets volleys of rockets rise by themselves while their part of the sky is seen and the camera is far enough away.</summary>
public sealed class ExteriorFireworks : Component
{
    const string missileExplosionKey = "sfx_firework_background";
    const float LongestDelay = 1.25f, SecondsToBurst = 1.25f, SecondsOfAVolley = 5;

    public float minWaitFireworks = .15f, maxWaitFireworks = .25f;

    /// <summary>The field of view above which it is seen.</summary>
    public float minFovThreshold = 25;
    public Particles[] missiles = [];

    bool isPlaying;
    AudioSourceAsset? audioAsset;

    protected override void OnCreate() => audioAsset = Object.Get<AudioSourceAsset>();

    protected override void OnPhysicsTick()
    {
        if (!isPlaying && ServiceContainer.GetService<CameraController>() is { } camera && IsInView(camera.thisCamera)
            && camera.bounds.GetFovForPosition(camera.Transform.Position) > minFovThreshold)
        {
            StartRoutine(Volley());
        }
    }

    bool IsInView(Camera camera)
    {
        var place = camera.WorldToScreen(Transform.WorldPosition);
        return App.Screen.SafeArea.Contains(new(place.X, place.Y));
    }

    IEnumerator Volley()
    {
        isPlaying = true;
        yield return Wait.Seconds(float.Lerp(minWaitFireworks, maxWaitFireworks, App.Random.NextSingle()));
        foreach (var missile in missiles)
        {
            missile.Delay = LongestDelay * App.Random.NextSingle();
            missile.Play();
            StartRoutine(Burst(missile.Delay + SecondsToBurst));
        }
        yield return Wait.Seconds(SecondsOfAVolley);
        isPlaying = false;
    }

    IEnumerator Burst(float delay)
    {
        yield return Wait.Seconds(delay);
        audioAsset?.Play(missileExplosionKey);
    }
}
