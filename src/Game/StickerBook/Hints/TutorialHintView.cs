namespace StickerBook;

/// <summary>A picture that shows what to do, until the child puts it away.</summary>
public sealed class TutorialHintView : Component
{
    public Image m_image = null!;

    public void SetImage(Texture? sprite) => m_image.Texture = sprite;

    public void Show() => Object.ActiveSelf = true;

    public void Hide()
    {
        SystemSFX.UI_Button_Press.Play();
        Object.ActiveSelf = false;
    }
}
