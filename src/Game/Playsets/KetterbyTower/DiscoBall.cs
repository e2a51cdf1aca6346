namespace Orvane.Playset.KetterbyTower;

/// <summary>A ball of mirrors that a tap sets turning, and the next one stops.</summary>
public sealed class DiscoBall : TappableInteractable
{
    const string BallSoundId = "disco_ball";

    /// <summary>Degrees a second.</summary>
    public float rotationSpeed = 50;
    public Transform viewTransform = null!;
    public Particles particles = null!;

    bool isPlaying;

    public override void OnTapped()
    {
        base.OnTapped();
        Object.Sounds?.Play(BallSoundId);
        isPlaying = !isPlaying;
        particles.Toggle(isPlaying);
    }

    protected override void OnTick()
    {
        if (isPlaying)
        {
            viewTransform.Turn =
                Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(-rotationSpeed * App.Clock.Delta)) * viewTransform.Turn;
        }
    }
}
