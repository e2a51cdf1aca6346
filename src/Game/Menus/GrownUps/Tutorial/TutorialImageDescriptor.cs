namespace Orvane.Menus;

/// <summary>The pages that explain the program, in their order.</summary>
public sealed class TutorialImageDescriptor
{
    public List<TutorialImage> tutorialImages = [];
}

/// <summary>A photograph of the program, and what the mouse does on it.</summary>
public sealed class TutorialImage
{
    public Texture Picture = null!;

    /// <summary>Pixels of the photograph, from its top left. The mouse clicks at each place, or it drags from the first to the last.</summary>
    public List<Vector2> Places = [];
    public bool IsDrag;
}
