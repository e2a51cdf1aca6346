namespace Orvane.Menus;

/// <summary>A tab at the edge of the hub. The chosen one has a light face and stands further out.</summary>
public sealed class SideTab : Component
{
    const float ButtonUnSelectedX = 0, ButtonSelectedX = -15, ButtonInactivityX = -20, ButtonHiddenX = 120;

    public SceneObject chosenFace = null!;

    /// <summary>What the edge of the screen looks like while this tab is the chosen one.</summary>
    public Texture? strip;

    float RestX => chosenFace.ActiveSelf ? ButtonSelectedX : ButtonUnSelectedX;

    public void Choose(bool chosen)
    {
        chosenFace.ActiveSelf = chosen;
        App.Tweens.Kill(Object.Rect);
        Object.Rect.SlideToX(RestX, .1f);
    }

    public void AppearAfter(float seconds)
    {
        App.Tweens.Kill(Object.Rect);
        Object.Rect.AnchoredPosition = Object.Rect.AnchoredPosition with { X = ButtonHiddenX };
        Object.Rect.SlideToX(RestX, .25f).After(seconds);
    }

    public void NudgeAfter(float seconds) =>
        new TweenSequence(Object.Rect).Wait(seconds).Append(Object.Rect.SlideToX(ButtonInactivityX, .25f)).Append(Object.Rect.SlideToX(RestX, .25f));
}
