namespace Orvane.Menus;

/// <summary>Lends a piece of a playset's stage to a menu: the image on this object shows it flat.</summary>
public sealed class CardPicture : Component
{
    public CardArt? art;

    protected override void OnCreate() => Object.Get<Image>()!.Texture = art?.Picture;
}
