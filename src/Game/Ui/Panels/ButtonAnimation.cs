namespace Orvane.UI;

/// <summary>Makes a button beat, so that it is noticed. A stop lets the running beat end.</summary>
public sealed class ButtonAnimation : Component
{
    public enum ButtonAnimationType { INVALID = -1, ANIMATION_TYPE_NONE, ANIMATION_TYPE_BOB, ANIMATION_TYPE_PULSE }

    public ButtonAnimationType animationType;

    /// <summary>Beats a second.</summary>
    public float animationSpeed = 1;
    public Vector3 pulseMagnitude = new(.2f, .2f, 0);

    bool animating, endAnimationLatched;

    /// <summary>The share of the beat that is over.</summary>
    float animationT;

    public void StartAnimation()
    {
        animationT = 0;
        animating = true;
    }

    public void StopAnimation() => endAnimationLatched = true;

    protected override void OnTick()
    {
        if (!animating)
        {
            return;
        }
        animationT += App.Clock.Delta * animationSpeed;
        if (animationT >= 1)
        {
            animationT = endAnimationLatched ? 0 : animationT - 1;
            animating = !endAnimationLatched;
            endAnimationLatched = false;
        }
        if (animationType == ButtonAnimationType.ANIMATION_TYPE_PULSE)
        {
            Transform.Scale = Vector3.One + pulseMagnitude * MathF.Sin(2 * MathF.PI * animationT);
        }
    }
}
