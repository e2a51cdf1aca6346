using System.Numerics;

namespace Orvane.UI.Layout;

/// <summary>Gives its rectangle another place and scale on nearly square screens; on wide ones it stands as it was authored.</summary>
public sealed class TabletPlacement : Component
{
    /// <summary>Where in the parent it is tied, and how far from there.</summary>
    public Vector2 Anchor, Position;
    public float Scale = 1;

    (Vector2 Anchor, Vector2 Position, Vector3 Scale) wide;

    protected override void OnCreate() => wide = (Object.Rect.AnchorMin, Object.Rect.AnchoredPosition, Transform.Scale);

    protected override void OnActivate()
    {
        App.Screen.Resized += Place;
        Place();
    }

    protected override void OnDeactivate() => App.Screen.Resized -= Place;

    void Place()
    {
        var rect = Object.Rect;
        (rect.AnchorMin, rect.AnchoredPosition, rect.Scale) = UIOrientationSetup.isTablet ? (Anchor, Position, new Vector3(Scale)) : wide;
        rect.AnchorMax = rect.AnchorMin;
    }
}
