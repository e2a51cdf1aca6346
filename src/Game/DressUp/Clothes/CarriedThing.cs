namespace Orvane.DressUp;

/// <summary>The thing that a finger carries from its card to the character.</summary>
public sealed class CarriedThing : Component
{
    /// <summary>From the finger to the thing's middle, so that the finger doesn't hide it.</summary>
    static readonly Vector2 besideFinger = new(55, 25);

    SceneObject? sheet;

    public void Take(DressUpCharacterVariantView card)
    {
        sheet?.Destroy();
        sheet = card._componentRect.Object.Clone(Object);
        Object.ActiveSelf = true;
    }

    public void MoveTo(Vector2 pixel)
    {
        if (Object.Parent!.Rect.TryFromScreen(pixel, out var finger))
        {
            Object.Rect.AnchoredPosition = finger + besideFinger;
        }
    }
}
