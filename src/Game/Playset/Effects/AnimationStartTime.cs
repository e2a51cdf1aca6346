namespace Orvane.Playset;

/// <summary>Begins an animation in its middle, so that copies of one thing don't move in step.</summary>
public sealed class AnimationStartTime : Component, IChecked
{
    public string animationName = "";

    /// <summary>Share of the animation, 0 to 1.</summary>
    public float startTime;

    public IEnumerable<string?> Problems(Assets content) => [Object.Get<Animator>()?.MissingState(animationName)];

    protected override void OnActivate() => Object.Get<Animator>()?.Play(animationName, startTime);
}
