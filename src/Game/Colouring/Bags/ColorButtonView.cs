namespace Orvane.Painting;

/// <summary>A crayon, a shade or a swatch. Its button lies on the same object.</summary>
public sealed class ColorButtonView : Component
{
    /// <summary>The gold ring.</summary>
    public SceneObject SelectedImage = null!;
    public Image ColorImage = null!;

    public Listeners Clicked => Object.Get<Button>()!.Clicked;
}
