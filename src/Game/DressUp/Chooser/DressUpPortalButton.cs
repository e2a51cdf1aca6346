namespace Orvane.DressUp;

/// <summary>A picture that leads on: the door to a theme, or the portrait of a character.</summary>
public sealed class DressUpPortalButton : Component
{
    public Image ThemeImage = null!;

    /// <summary>What it stands in. Neighbours have different ones.</summary>
    public Image House = null!;
    public Texture[] houses = [];

    Action? themeAction;

    public void Init(Texture? themeSprite, Action buttonAction) => (ThemeImage.Texture, themeAction) = (themeSprite, buttonAction);

    protected override void OnCreate()
    {
        House.Texture = houses[Object.SiblingIndex % houses.Length];
        Object.Get<Button>()!.Clicked.Add(() => themeAction?.Invoke());
    }
}
