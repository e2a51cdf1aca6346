namespace Orvane.Playset.MirabethsCastle;

/// <summary>A chandelier that tips over at a tap and circles back to rest.</summary>
public sealed class SwingingChandelier : TimedReaction
{
    public Transform chandelier = null!;
    public float duration = 2;

    /// <summary>Degrees at first, and radians a second of the circling.</summary>
    public float maxRotation = 30, speed = 4;

    int direction = 1;

    protected override float Seconds => duration;

    public override void OnTapped()
    {
        if (!IsRunning)
        {
            base.OnTapped();
        }
    }

    protected override void Begin() => direction = App.Random.NextSingle() < .5f ? -1 : 1;

    protected override void Show(float share)
    {
        float angle = share * duration * speed * direction, tilt = maxRotation * (1 - Ease.SmoothStep(share));
        chandelier.Rotation = new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle)) * tilt;
    }

    protected override void Rest() => chandelier.Rotation = Vector3.Zero;
}
