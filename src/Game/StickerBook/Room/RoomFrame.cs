using System.Numerics;
using Orvane.Playset;

namespace StickerBook;

/// <summary>The part of the window beside the sticker bar, and in its middle the frame with the room. When the bar is away both grow.</summary>
public sealed class RoomFrame : Component
{
    const float GrowSeconds = .25f, Largest = 1.133f;

    /// <summary>Units that stay free at the sides of the frame, for the buttons there.</summary>
    const float BesideOpenBar = 82, BesideClosedBar = 340;

    public SideBarPanel bar = null!;
    public RectTransform frame = null!;

    bool madeWay;

    protected override void OnActivate()
    {
        App.Screen.Resized += Fit;
        Fit();
    }

    protected override void OnDeactivate() => App.Screen.Resized -= Fit;

    protected override void OnTick()
    {
        if (madeWay != bar.IsOpen)
        {
            Fit(GrowSeconds);
        }
    }

    void Fit() => Fit(0);

    void Fit(float seconds)
    {
        madeWay = bar.IsOpen;
        float covered = madeWay ? bar.Object.Rect.Size.X : 0, width = Object.Parent!.Rect.Size.X - covered - (madeWay ? BesideOpenBar : BesideClosedBar);
        float size = MathF.Min(width / frame.Size.X, madeWay ? 1 : Largest);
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
