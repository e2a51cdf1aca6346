namespace Orvane.DressUp;

/// <summary>A picture that leads on: the door to a theme, or the portrait of a character.</summary>
public sealed class DressUpPortalButton : Component
{
    public Image ThemeImage = null!;

    Action? themeAction;

    public void Init(Texture? themeSprite, Action buttonAction) => (ThemeImage.Texture, themeAction) = (themeSprite, buttonAction);

    protected override void OnCreate() => Object.Get<Button>()!.Clicked.Add(() => themeAction?.Invoke());
}
