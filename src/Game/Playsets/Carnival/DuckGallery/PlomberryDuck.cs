namespace Orvane.Playset.CubbyhillCarnival;

/// <summary>A tin duck that water tips over backwards. A finger makes it nod, but never fall.</summary>
public sealed class PlomberryDuck : TappableInteractable
{
    const float pushBackKockOverAngle = 50, pushBackSpeed = 16, tapPushAmount = .5f, knockedOverPushLevel = 1.5f, returnSpeed = 1.3f;

    /// <summary>It leans further than the angle, as if it had swung there.</summary>
    const float Swing = 1.5f;

    public Particles scoreParticles = null!;

    AudioSource? audioSource;
    Quaternion initialRotation, offsetRotation;
    float pushAmount, shownPush;

    public Collider? Collider { get; private set; }

    /// <summary>From its fall until the gallery sets all ducks up again.</summary>
    public bool IsKnockedOver { get; set; }

    public override void OnTapped()
    {
        if (!IsKnockedOver)
        {
            base.OnTapped();
            audioSource?.Play();
            pushAmount = MathF.Min(pushAmount + tapPushAmount, 1);
        }
    }

    /// <summary>One step of water.</summary>
    public void OnHit()
    {
        if (IsKnockedOver)
        {
            return;
        }
        pushAmount += pushBackSpeed * App.Clock.Delta;
        if (pushAmount > 1)
        {
            scoreParticles.Play();
            audioSource?.Play();
            IsKnockedOver = true;
            pushAmount = knockedOverPushLevel;
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        audioSource = Object.Get<AudioSource>();
        Collider = Object.Get<Collider>();
        initialRotation = Transform.WorldTurn;
        offsetRotation = initialRotation * Angles.ToTurn(new Vector3(pushBackKockOverAngle, 0, 0));
    }

    protected override void OnTick()
    {
        if (!IsKnockedOver)
        {
            pushAmount = MathF.Max(pushAmount - returnSpeed * App.Clock.Delta, 0);
        }
        float push = Math.Clamp(pushAmount, 0, 1);
        if (push != shownPush)
        {
            shownPush = push;
            Transform.WorldTurn = Quaternion.Lerp(initialRotation, offsetRotation, Swing * Ease.SmoothStep(push));
        }
    }
}
