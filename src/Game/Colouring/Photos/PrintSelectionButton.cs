namespace Orvane.Painting.UI;

/// <summary>A page among those to print. Its button lies on the same object.</summary>
public sealed class PrintSelectionButton : Component
{
    public Image Thumbnail = null!;

    public Listeners Clicked => Object.Get<Button>()!.Clicked;
}
