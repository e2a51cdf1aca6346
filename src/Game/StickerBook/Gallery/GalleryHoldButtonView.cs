namespace StickerBook;

/// <summary>
/// Grows while it is held, so that a finger doesn't hide it, and the picture goes into it bit by bit.
/// Whoever lets go too soon is shown that it has to be held.
/// </summary>
public sealed class GalleryHoldButtonView : Component
{
    const float Seconds = .15f;

    public float holdingScale = 3;

    /// <summary>Moves the picture.</summary>
    public Animator picture = null!;

    public void OnStartHolding()
    {
        Transform.ScaleTo(holdingScale, Seconds);
        picture.SetTrigger("Hold");
    }

    public void OnLetGoTooSoon()
    {
        Transform.ScaleTo(1, Seconds);
        picture.SetTrigger("LetGo");
    }

    public void OntEndHolding()
    {
        Transform.ScaleTo(1, Seconds);
        picture.Rebind();
    }
}
