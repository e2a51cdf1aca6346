namespace Orvane.Playset;

/// <summary>Begins an animation in its middle, so that copies of one thing don't move in step.</summary>
public sealed class AnimationStartTime : Component
{
    public string animationName = "";

    /// <summary>Share of the animation, 0 to 1.</summary>
    public float startTime;

    protected override void OnActivate() => Object.Get<Animator>()?.Play(animationName, startTime);
}
