namespace StickerBook;

/// <summary>A look through the window of a room, and the way in. Small children tap the picture, not only the button on it.</summary>
public sealed class CloseupView : Component, IPointerClick
{
    const float OpeningSeconds = .3f, FirstSize = .8f;

    public Button m_playButton = null!;
    public Image m_roomImage = null!;

    public void SetPlayAction(Action play) => m_playButton.Clicked.Add(play);

    public void OnPointerClick(PointerEvent pointer) => m_playButton.Clicked.Call();

    public void Show(Texture? sprite)
    {
        m_roomImage.Texture = sprite;
        Object.ActiveSelf = true;
        App.Tweens.Kill(Transform);
        Transform.Scale = new Vector3(FirstSize);
        Transform.ScaleTo(1, OpeningSeconds).With(Ease.OutBack);
    }

    public void Hide() => Object.ActiveSelf = false;
}
