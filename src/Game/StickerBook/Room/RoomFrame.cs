namespace StickerBook;

/// <summary>The part of the window beside the sticker bar, and in its middle the frame with the room. When the bar is away both grow; in a wide window the frame is large anyway.</summary>
public sealed class RoomFrame : Component
{
    const float GrowSeconds = .25f, Largest = 1.133f;

    /// <summary>Units that stay free at the sides of the frame, for the buttons there.</summary>
    const float BesideOpenBar = 82, BesideClosedBar = 340;

    public SideBarPanel bar = null!;
    public RectTransform frame = null!;

    /// <summary>What the frame was fitted to: whether the bar is open, its width and the window's.</summary>
    (bool IsOpen, float BarWidth, float Width) seen;

    (bool IsOpen, float BarWidth, float Width) Room => (bar.IsOpen, bar.Object.Rect.Size.X, Object.Parent!.Rect.Size.X);

    protected override void OnActivate() => Fit(0);

    protected override void OnTick()
    {
        if (seen != Room)
        {
            Fit(seen.IsOpen != bar.IsOpen ? GrowSeconds : 0);
        }
    }

    void Fit(float seconds)
    {
        seen = Room;
        float covered = seen.IsOpen ? seen.BarWidth : 0, free = seen.Width - covered;
        float size = MathF.Min((free - BesideClosedBar) / frame.Size.X, Largest);
        if (seen.IsOpen)
        {
            size = MathF.Max(size, MathF.Min((free - BesideOpenBar) / frame.Size.X, 1));
        }
        App.Tweens.Kill(Object.Rect);
        App.Tweens.Kill(frame);
        if (seconds == 0)
        {
            Object.Rect.OffsetMax = new Vector2(-covered, 0);
            frame.Scale = new Vector3(size, size, 1);
            return;
        }
        Tween.To(Object.Rect, () => Object.Rect.OffsetMax, offset => Object.Rect.OffsetMax = offset, new Vector2(-covered, 0), seconds);
        frame.ScaleTo(new Vector3(size, size, 1), seconds);
    }
}
