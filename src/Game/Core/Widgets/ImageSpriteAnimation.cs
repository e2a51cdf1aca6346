namespace Orvane.UI;

/// <summary>A flip book: shows its pictures one after the other, round and round.</summary>
public sealed class ImageSpriteAnimation : Component
{
    public Image? image;
    public Texture[] sprites = [];

    /// <summary>Pictures a second, at most.</summary>
    public float frameRate = 12;
    public int currentFrame;

    double lastUpdate;

    protected override void OnBegin() => Show(currentFrame);

    protected override void OnTick()
    {
        if (App.Clock.Time - lastUpdate > 1 / frameRate)
        {
            Show(currentFrame + 1);
        }
    }

    void Show(int frame)
    {
        lastUpdate = App.Clock.Time;
        if (sprites.Length > 0)
        {
            currentFrame = frame % sprites.Length;
            image?.Texture = sprites[currentFrame];
        }
    }
}
