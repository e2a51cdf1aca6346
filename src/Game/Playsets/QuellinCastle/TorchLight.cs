/*
 * Each tap flips isActive, which chooses the flames, the one-shot sound and the end level of a
 * fade. The fade runs through SetLight, which writes the level to the renderers tagged with
 * roomTag and remembers it in lightPhase. StopCrackle follows when the fade is done.
 */
namespace Orvane.Playset.QuellinCastle;

/// <summary>A torch that lights its room, or leaves it in the dusk.</summary>
public sealed class TorchLight : Component
{
    const string audioStartId = "start", audioStopId = "stop", shaderLightLevelId = "_LightLevel";
    const float FadeSeconds = .3f;

    public string roomTag = "";
    public Particles fireParticleSystem = null!;
    public AudioSource fireAudioLoop = null!;
    public AudioSourceAsset oneShotAudioSource = null!;

    readonly List<Renderer> renderers = [];
    TappableInteractable trigger = null!;
    float lightPhase;
    bool isActive;

    protected override void OnCreate()
    {
        trigger = Object.GetBelow<TappableInteractable>()!;
        trigger.Tapped.AddListener(OnTapped);
    }

    protected override void OnBegin()
    {
        renderers.AddRange(ColorLightBase.TaggedRenderers(this, roomTag));
        // Set once, so the light stays where the flames were at the start.
        renderers.ForEach(renderer => renderer.Overrides.Set("_LightPosition", fireParticleSystem.Transform.WorldPosition));
    }

    void OnTapped()
    {
        isActive = !isActive;
        fireParticleSystem.Toggle(isActive);
        oneShotAudioSource.Play(isActive ? audioStartId : audioStopId);
        StopRoutines();
        if (isActive && !fireAudioLoop.IsPlaying)
        {
            fireAudioLoop.Play();
        }
        // A tap in mid-fade goes on from the level reached: put out at .4, the light falls from .4
        // to 0 without a jump.
        float start = lightPhase, target = isActive ? 1 : 0;
        StartRoutine(Utils.DoActionForDuration(FadeSeconds, progress => SetLight(float.Lerp(start, target, progress), progress), StopCrackle));
    }

    void SetLight(float level, float volume)
    {
        lightPhase = level;
        renderers.ForEach(renderer => renderer.Overrides.Set(shaderLightLevelId, level));
        fireAudioLoop.Volume = volume;
    }

    void StopCrackle()
    {
        // A fade that lit the torch ends here too, and its loop has to go on.
        if (!isActive)
        {
            fireAudioLoop.Stop();
        }
    }
}
