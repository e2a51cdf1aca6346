using Orvane.Audio;

namespace Orvane.Playset.SennetsCastle;

/// <summary>An oven that each tap lights or puts out. Lit, it roars, steams and swells; put out, it still ends its last breath. It stands beside its sound player.</summary>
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
    AudioSourceAsset? audioSource;

    public override void OnTapped()
    {
        base.OnTapped();
        if (currentSceneObjectIndex == OnPose)
        {
            loopInstanceID = audioSource?.Play("oven_loop") ?? "";
            audioSource?.Play("oven_start");
            rounds.Begin();
            steamParticles.Play();
            fireParticles.Play();
        }
        else
        {
            audioSource?.Stop(loopInstanceID);
            audioSource?.Play("oven_stop");
            rounds.End();
            steamParticles.Stop();
            fireParticles.Stop();
        }
    }

    /// <summary>Its poses begin as the scene shows them.</summary>
    protected override void OnBegin() => audioSource = Object.Get<AudioSourceAsset>();

    protected override void OnTick() => rounds.Step(ovenOnTransform, onAnimation, scaleOffset, wobbleSpeed);
}
