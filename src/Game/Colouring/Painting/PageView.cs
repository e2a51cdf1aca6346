namespace Orvane.Painting;

/// <summary>How the page is seen: fitted to the window, zoomed and moved, and glittering where it should.</summary>
sealed class PageView(Camera camera, PageRenderer canvas)
{
    const float startZoomAmountPhone = 0.94f, maxZoomAmount = 4;

    /// <summary>What the two bags and the buttons below need on a narrow screen, of an interface that is so many units high.</summary>
    const float ToolsWidth = 270, ColoursWidth = 402, ButtonsHeight = 100, Rim = 12, InterfaceHeight = 1080;
    const float OverrideSeconds = 0.15f;

    /// <summary>Round a part of the page that is looked at alone, as a share of it.</summary>
    const float PartRim = 0.1f;

    /// <summary>Glitter twinkles every few steps only: more costs a laptop its battery and can't be seen.</summary>
    const int StepsPerTwinkle = 5;

    /// <summary>Half the height of what is seen: all of the page, and as near as it goes.</summary>
    public float minZoomMultiplier { get; private set; } = 1;
    public float maxZoomMultiplier { get; private set; } = 0.25f;

    /// <summary>1 when all of the page is seen.</summary>
    public float Zoom => minZoomMultiplier / camera.Size;

    /// <summary>What the tools leave free on a narrow screen; all of a wide one.</summary>
    Area free;

    /// <summary>Where the camera stands when all of the page is seen: it lies in the middle of what is free.</summary>
    Vector2 home;

    /// <summary>What is looked at in place of the whole page.</summary>
    (Vector2 Position, float Zoom, Area Part)? detail;

    static Vector2 Screen => App.Current.Screen.Size;

    public void SetCameraSize()
    {
        // on a wide screen the page is nearly as high as the window, and the tools have room beside it
        free = new Area(0, 0, Screen.X, Screen.Y);
        float side = MathF.Max(1, MathF.Min(Screen.X - Screen.Y / 2, Screen.Y)), startZoomAmount = startZoomAmountPhone;
        if (UIOrientationSetup.isTablet)
        {
            float unit = Screen.Y / InterfaceHeight;
            free = Area.Between(new Vector2(ToolsWidth, ButtonsHeight) * unit, Screen - new Vector2(ColoursWidth, Rim) * unit);
            (side, startZoomAmount) = (MathF.Max(1, MathF.Min(free.Width, free.Height)), 1);
        }
        float size = Screen.Y / 2 / side;
        (minZoomMultiplier, maxZoomMultiplier) = (size / startZoomAmount, size / maxZoomAmount);
        home = (Screen / 2 - free.Center) / side;
        camera.Size = minZoomMultiplier;
        MoveTo(camera.Transform.Position);
        if (detail is var (position, zoom, part))
        {
            camera.Transform.Position = ApproachDetail(position, zoom, part);
        }
    }

    /// <param name="part">Of the page, from its lower left corner: no tools lie on it, however near it was to be seen.</param>
    public void Place(Vector2 position, float zoom, Area part)
    {
        detail = (position, zoom, part);
        camera.Transform.MoveTo(ApproachDetail(position, zoom, part), OverrideSeconds);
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
    public void Sparkle(Area glitter) =>
        (canvas.Glitter, canvas.MovingPart) = (glitter, App.Current.Clock.Step % StepsPerTwinkle == 0 ? glitter : default);

    /// <returns>Where the camera has to stand.</returns>
    Vector3 ApproachDetail(Vector2 position, float zoom, Area part)
    {
        float nearest = MathF.Max(part.Width / free.Width, part.Height / free.Height) * (1 + PartRim) * Screen.Y / 2;
        camera.Size = Math.Clamp(MathF.Max(zoom, nearest), maxZoomMultiplier, minZoomMultiplier);
        return new Vector3(position + (Screen / 2 - free.Center) * 2 * camera.Size / Screen.Y, 0);
    }

    void MoveTo(Vector3 position)
    {
        float reach = minZoomMultiplier - camera.Size;
        camera.Transform.Position =
            new Vector3(Math.Clamp(position.X, home.X - reach, home.X + reach), Math.Clamp(position.Y, home.Y - reach, home.Y + reach), 0);
    }
}
