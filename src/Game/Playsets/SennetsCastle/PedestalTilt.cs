using System.Numerics;
using Orvane.Audio;

namespace Orvane.Playset.SennetsCastle;

/// <summary>A pedestal that rocks and comes to rest. While it rocks it hears no tap. It stands beside its sound player.</summary>
public sealed class PedestalTilt : TappableInteractable
{
    const string PedestalSound = "pedestal";

    public Transform pedestal = null!;

    /// <summary>How it rocks forwards and sideways, over the whole time.</summary>
    public Curve tiltCurveX = Curve.Straight((0, 0), (1, 0)), tiltCurveZ = Curve.Straight((0, 0), (1, 0));
    public float tiltTime = 1.5f;

    /// <summary>Degrees for 1 of the curves.</summary>
    public int tiltMultiplier = 75;

    Vector3 baseRotation;
    bool isWobbling;
    float currentTime;
    AudioSourceAsset? audioAsset;

    public override void OnTapped()
    {
        if (isWobbling)
        {
            return;
        }
        (isWobbling, currentTime, baseRotation) = (true, 0, pedestal.Rotation);
        base.OnTapped();
        audioAsset?.Play(PedestalSound);
    }

    protected override void OnCreate() => audioAsset = Object.Get<AudioSourceAsset>();

    protected override void OnTick()
    {
        if (!isWobbling)
        {
            return;
        }
        float t = currentTime / tiltTime;
        pedestal.Rotation = baseRotation + new Vector3(tiltCurveX.Evaluate(t), 0, tiltCurveZ.Evaluate(t)) * tiltMultiplier;
        currentTime += App.Clock.Delta;
        if (currentTime >= tiltTime)
        {
            pedestal.Rotation = baseRotation;
            isWobbling = false;
        }
    }
}
