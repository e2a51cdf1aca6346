namespace Orvane.Menus;

/// <summary>A sparkle that flares up a few times when it appears, and then lets the screen rest.</summary>
public sealed class Twinkle : Component
{
    const int Times = 4;

    public float delay;

    protected override void OnActivate() => Transform.PunchScale(new Vector3(.9f), 1.4f, perSecond: 2, elasticity: .6f).After(delay).Repeated(Times);
    protected override void OnDeactivate() => App.Tweens.Kill(Transform, complete: true);
}
