/*
 * Shows the first pose at the start, then moves on whenever poseTime reaches animationSpeed,
 * keeping the index that ShowOnly returns as the base for the next step.
 */
namespace Orvane.Playset.MirabethsCastle;

/// <summary>A flip-book: one pose after another.</summary>
public sealed class AnimatedPose : Component
{
    public SceneObject[] poses = [];

    /// <summary>Seconds a pose.</summary>
    public float animationSpeed = .1f;

    int poseIdx;
    float poseTime;

    protected override void OnBegin() => poses.ShowOnly(0);

    protected override void OnTick()
    {
        poseTime += App.Clock.Delta;
        if (poseTime >= animationSpeed)
        {
            (poseIdx, poseTime) = (poses.ShowOnly(poseIdx + 1), 0);
        }
    }
}
