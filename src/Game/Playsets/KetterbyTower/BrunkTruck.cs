/*
 * Runs an engine of sound, particles and a trembling body while the seat is taken. The slot's
 * events call StartEngine and StopEngine, and isRunning makes a repeated call to either do
 * nothing. OnTick stretches the body along the curve until the engine stops.
 */
namespace Orvane.Playset.KetterbyTower;

/// <summary>Brunk the digger runs while somebody sits in it. It stands beside its seat and its sound player.</summary>
public sealed class BrunkTruck : Component
{
    const string TruckLoopId = "truck_loop", TruckStartId = "truck_start", TruckEndId = "truck_end";

    public Particles particles = null!;
    public Curve curve = Curve.Smooth((0, 0), (.5f, 1), (1, 0));

    /// <summary>The body that trembles.</summary>
    public Transform viewTransform = null!;

    /// <summary>Pulses a second.</summary>
    public float speed = 1;

    bool isRunning;
    float time;
    Vector3 baseScale;
    string loopSoundId = "";
    DefaultSlotInteractable? slot;

    protected override void OnCreate()
    {
        slot = Object.Get<DefaultSlotInteractable>();
        baseScale = viewTransform.Scale;
    }

    protected override void OnBegin()
    {
        slot?.StickerPlaced.AddListener(StartEngine);
        slot?.StickerRemoved.AddListener(StopEngine);
    }

    protected override void OnTick()
    {
        if (!isRunning)
        {
            return;
        }
        float pulse = curve.Evaluate(time);
        // At a pulse of .2 the body is .1 narrower and .2 taller than baseScale.
        viewTransform.Scale = baseScale + new Vector3(-.5f * pulse, pulse, 0);
        time += App.Clock.Delta * speed;
        time = time >= 1 ? 0 : time;
    }

    void StartEngine(SceneObject sticker)
    {
        // A second start would take a scale in mid-pulse for baseScale and overwrite the id by
        // which the first loop is stopped.
        if (isRunning)
        {
            return;
        }
        (time, isRunning, baseScale) = (0, true, viewTransform.Scale);
        particles.Play();
        Object.Sounds?.Play(TruckStartId);
        loopSoundId = Object.Sounds?.Play(TruckLoopId) ?? "";
    }

    void StopEngine()
    {
        if (!isRunning)
        {
            return;
        }
        isRunning = false;
        // The engine may stop in mid-pulse, so the scale from before the start is put back.
        viewTransform.Scale = baseScale;
        particles.Stop();
        Object.Sounds?.Stop(loopSoundId);
        Object.Sounds?.Play(TruckEndId);
    }
}
