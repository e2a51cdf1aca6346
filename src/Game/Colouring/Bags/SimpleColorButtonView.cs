namespace Orvane.Painting;

/// <summary>The magic colour's button, which lies on the same object.</summary>
public sealed class SimpleColorButtonView : Component
{
    /// <summary>The gold ring.</summary>
    public SceneObject SelectedImage = null!;

    public Listeners Clicked => Object.Get<Button>()!.Clicked;
}
