namespace Orvane.UI;

/// <summary>
/// The look of a dialog: the veil falls and a sign comes down on its cords. It is seen going up again when its view has already gone.
/// </summary>
public sealed class DialogSign : Component
{
    const float DownSeconds = .3f, UpSeconds = .2f, Above = 1080;

    static readonly Curve bounce = Curve.Parse("0 0; 0.7 1.025; 1 1");

    public CanvasGroup veil = null!;

    /// <summary>None: there is only the veil, with whatever lies on it.</summary>
    public RectTransform? sign;

    /// <summary>Seconds for which nothing is seen, though fingers are kept off already: a short wait is over before it is announced.</summary>
    public float delay;

    /// <summary>Steps out of its view and destroys itself when it is out of sight. Fingers reach the screen behind at once.</summary>
    public void Leave()
    {
        SystemSFX.UI_Button_Press.Play();
        Object.Get<Canvas>()!.CatchesPointers = false;
        Object.SetParent(Object.Parent!.Parent);
        App.Tweens.Kill(veil);
        veil.FadeTo(0, UpSeconds).Then(Object.Destroy);
        if (sign != null)
        {
            App.Tweens.Kill(sign);
            sign.SlideToY(Above, UpSeconds).With(Ease.InQuad);
        }
    }

    protected override void OnCreate()
    {
        veil.Alpha = 0;
        veil.FadeTo(1, UpSeconds).After(delay);
        if (sign != null)
        {
            float rest = sign.AnchoredPosition.Y;
            sign.AnchoredPosition = new(0, Above);
            sign.SlideToY(rest, DownSeconds).With(bounce);
        }
    }
}
