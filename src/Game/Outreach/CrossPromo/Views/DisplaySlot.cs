namespace Wrenfield.CrossPromoUI;

/// <summary>One of the two frames that take turns in the badge.</summary>
public sealed class DisplaySlot : Component
{
    public Image image = null!;
    public Text moreFromText = null!;

    public float X { set => Object.Rect.AnchoredPosition = new Vector2(value, Object.Rect.AnchoredPosition.Y); }

    /// <param name="moreFrom">Words over the picture; empty for none.</param>
    public void Show(Texture picture, string moreFrom)
    {
        image.Texture = picture;
        moreFromText.Value = moreFrom;
        moreFromText.Object.ActiveSelf = moreFrom != "";
    }
}
