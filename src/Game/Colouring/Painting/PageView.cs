using System.Numerics;
using Orvane.UI;

namespace Orvane.Painting;

/// <summary>How the page is seen: fitted to the window, zoomed and moved, and glittering where it should.</summary>
sealed class PageView(Camera camera, PageRenderer canvas)
{
    const float startZoomAmountPhone = 0.94f, startZoomAmountTablet = 1, maxZoomAmount = 4;
    const float OverrideSeconds = 0.15f;

    /// <summary>Glitter twinkles every few steps only: more costs a laptop its battery and can't be seen.</summary>
    const int StepsPerTwinkle = 5;

    /// <summary>Half the height of what is seen: all of the page, and as near as it goes.</summary>
    public float minZoomMultiplier { get; private set; } = 1;
    public float maxZoomMultiplier { get; private set; } = 0.25f;

    static Vector2 Screen => App.Current.Screen.Size;

    public void Fit()
    {
        // the page is at most as high as the window and leaves half of that height beside it for the tools
        float side = MathF.Max(1, MathF.Min(Screen.X - Screen.Y / 2, Screen.Y));
        float size = Screen.Y / 2 / side;
        minZoomMultiplier = size / (UIOrientationSetup.isTablet ? startZoomAmountTablet : startZoomAmountPhone);
        maxZoomMultiplier = size / maxZoomAmount;
        camera.Size = minZoomMultiplier;
        MoveTo(camera.Transform.Position);
    }

    public void Place(Vector2 position, float zoom)
    {
        camera.Size = Math.Clamp(zoom, maxZoomMultiplier, minZoomMultiplier);
        camera.Transform.MoveTo(new Vector3(position, 0), OverrideSeconds);
    }

    /// <summary>0, 0 is the page's lower left corner; beside the page the numbers go on.</summary>
    public Vector2 ScreenToCanvas(Vector2 position)
    {
        var middle = canvas.Transform.WorldPosition;
        var point = camera.ScreenToWorld(new Vector3(position, middle.Z - camera.Transform.WorldPosition.Z)) - middle;
        return new Vector2(point.X + 0.5f, point.Y + 0.5f);
    }

    /// <summary>Follows two fingers: apart is nearer, and the spot between them stays between them.</summary>
    public void Pinch(Vector2 center, Vector2 moved, float spread)
    {
        const float zoomSensitivity = 2.2f;
        var held = ScreenToCanvas(center - moved);
        camera.Size = Math.Clamp(camera.Size * MathF.Exp(-zoomSensitivity * spread / Screen.X), maxZoomMultiplier, minZoomMultiplier);
        MoveTo(camera.Transform.Position + new Vector3(held - ScreenToCanvas(center), 0));
    }

    /// <summary>Lets the part of the page twinkle that has glitter on it, and nothing else.</summary>
    public void Sparkle(Area glitter) => (canvas.Glitter, canvas.MovingPart) = (glitter, App.Current.Clock.Step % StepsPerTwinkle == 0 ? glitter : default);

    void MoveTo(Vector3 position)
    {
        float reach = minZoomMultiplier - camera.Size;
        camera.Transform.Position = new Vector3(Math.Clamp(position.X, -reach, reach), Math.Clamp(position.Y, -reach, reach), 0);
    }
}
