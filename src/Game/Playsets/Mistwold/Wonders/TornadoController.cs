/*
 * A tornado event shows the renderers, starts sound and particles and sends the path follower on
 * its way with ResetTornado as its callback. While isTwisting is set, each tick derives the scale
 * from the follower's progress and feeds the shaders their time, and the late tick brings the
 * particles along. ResetTornado undoes all this and reports the reward as finished.
 */
namespace Orvane.Playset.Mistwold;

/// <summary>The wonder of the air: a whirl of leaves rises, dances through the clearing and is gone.</summary>
public sealed class TornadoController : Component, IInteractable
{
    const string sfxTornado = "sfxTornado";

    /// <summary>Share of the way on which it rises, and on which it sinks again.</summary>
    const float RiseShare = .12f;

    public Renderer[] renderers = [];

    /// <summary>One for each renderer.</summary>
    public MaterialBlockDescriptor[] materialBlockDescriptors = [];
    public TornadoPathFollower tornadoPathFollower = null!;
    public AudioSourceAsset audioSourceAsset = null!;
    public Particles particles = null!;

    string sfxLoopId = "";
    /// <summary>
    /// Set from the event until the path ends; an event in between is ignored.
    /// </summary>
    bool isTwisting;
    float effectTime;

    public void OnAwake() => tornadoPathFollower.Initialize();

    public void OnStart()
    {
        MistwoldEvent.Listen(MistwoldEvent.TornadoEvent, OnTornadoReward);
        for (int i = 0; i < renderers.Length; i++)
        {
            // Matched by index, so there must be at least as many descriptors as renderers.
            materialBlockDescriptors[i].materialBlockSettings.WriteTo(renderers[i].Overrides);
            renderers[i].Object.ActiveSelf = false;
        }
    }

    protected override void OnTick()
    {
        if (!isTwisting)
        {
            return;
        }
        // Distance to the nearer end of the way, as a share of RiseShare: progress .06 or .94
        // gives .5, and everything from .12 to .88 gives 1. The lower bound .01 keeps the height
        // from reaching zero.
        float progress = tornadoPathFollower.progress, risen = Math.Clamp(MathF.Min(progress, 1 - progress) / RiseShare, .01f, 1);
        // Width starts at about .4 and height at almost nothing: half risen, they are .7 and .5.
        Transform.Scale = new Vector3(.4f + .6f * risen, risen, 1);
        foreach (var renderer in renderers)
        {
            renderer.Overrides.Set("_InputTime", effectTime);
            effectTime += App.Clock.Delta;
        }
    }

    protected override void OnLateTick()
    {
        if (isTwisting)
        {
            particles.Transform.WorldPosition = Transform.WorldPosition;
        }
    }

    void OnTornadoReward()
    {
        if (isTwisting)
        {
            return;
        }
        isTwisting = true;
        // A random start, so the shaders do not show the same movement each time.
        effectTime = App.Random.NextSingle() * 100;
        sfxLoopId = audioSourceAsset.Play(sfxTornado);
        Show(true);
        particles.Transform.WorldPosition = Transform.WorldPosition;
        particles.Play();
        tornadoPathFollower.DoPath(ResetTornado);
    }

    void ResetTornado()
    {
        isTwisting = false;
        audioSourceAsset.Stop(sfxLoopId);
        particles.Stop();
        Show(false);
        (Transform.Position, Transform.Turn, Transform.Scale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
        MistwoldEvent.Send(MistwoldEvent.RewardFinished);
    }

    void Show(bool on)
    {
        foreach (var renderer in renderers)
        {
            renderer.Object.ActiveSelf = on;
        }
    }
}
