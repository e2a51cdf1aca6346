namespace Orvane.UI;

/// <summary>The little theatre behind a reward: its frames open when it appears, and the rays go round.</summary>
public sealed class RewardStage : Component
{
    const float SecondsPerTurn = 60, OpeningSeconds = .5f, Closed = 1.7f;

    public RectTransform rays { get; set; } = null!;

    /// <summary>Each has its pivot at the window's edge.</summary>
    public RectTransform[] frames { get; set; } = [];

    protected override void OnActivate()
    {
        foreach (var frame in frames)
        {
            App.Tweens.Kill(frame);
            frame.Scale = new Vector3(Closed, 1, 1);
            frame.ScaleTo(1, OpeningSeconds).With(Ease.OutCubic);
        }
    }

    protected override void OnTick() => rays.Rotation = new Vector3(0, 0, (float)(-360 * (App.Clock.Time / SecondsPerTurn % 1)));
}
