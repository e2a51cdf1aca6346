namespace Orvane.Playset.SennetsCastle;

/// <summary>An oven that each tap lights or puts out. Lit, it roars, steams and swells; put out, it still ends its last breath.</summary>
public sealed class Oven : PoseCycleInteractable
{
    /// <summary>The pose in which it is lit.</summary>
    const int OnPose = 1;

    public Curve onAnimation = SquashAndStretch.Usual;
    public Transform ovenOnTransform = null!;

    /// <summary>The largest change of its size.</summary>
    public float scaleOffset;

    /// <summary>Breaths a second.</summary>
    public float wobbleSpeed = 1;
    public Particles steamParticles = null!, fireParticles = null!;

    readonly WobbleRounds rounds = new();
    string loopInstanceID = "";

    public override void OnTapped()
    {
        base.OnTapped();
        if (currentSceneObjectIndex == OnPose)
        {
            loopInstanceID = Object.Sounds?.Play("oven_loop") ?? "";
            Object.Sounds?.Play("oven_start");
            rounds.Begin();
            steamParticles.Play();
            fireParticles.Play();
        }
        else
        {
            Object.Sounds?.Stop(loopInstanceID);
            Object.Sounds?.Play("oven_stop");
            rounds.End();
            steamParticles.Stop();
            fireParticles.Stop();
        }
    }

    /// <summary>Its poses begin as the scene shows them.</summary>
    protected override void OnBegin() { }

    protected override void OnTick() => rounds.Step(ovenOnTransform, onAnimation, scaleOffset, wobbleSpeed);
}
