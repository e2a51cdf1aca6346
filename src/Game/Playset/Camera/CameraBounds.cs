namespace Orvane.Playset;

/// <summary>
/// Where the camera may be: its view never leaves a rectangle in the plane z = 0 of this object. The camera is a child and stands at negative z;
/// all positions here are its local ones.
/// </summary>
public sealed class CameraBounds : Component
{
    public Vector2 rectSize;

    /// <summary>Vertical field of view at the nearest distance.</summary>
    public float fovMin;
    public float nearOffset;

    /// <summary>Vertical field of view at the farthest distance.</summary>
    public float fovMax;

    /// <summary>As far as the scene allows; a wide window has to stay nearer.</summary>
    public float farOffset;

    /// <summary>Degrees by which the camera looks down.</summary>
    public float cameraTilt;

    /// <summary>What lies behind it counts as unseen: the view may go so much further that all of the scene can be seen beside it.</summary>
    public SideBarPanel? SideBar { get; set; }

    public float FovMinHorizontal => VerticalToHorizontalFov(fovMin);
    public float FovMaxHorizontal => VerticalToHorizontalFov(fovMax);
    public Matrix4x4 LocalToWorldMatrix => Transform.World;
    public Matrix4x4 WorldToLocalMatrix => Matrix4x4.Invert(Transform.World, out var inverse) ? inverse : Matrix4x4.Identity;

    /// <summary>
    /// What is seen whole from afar, whatever the window's shape; the stage has to
    /// reach beyond the rectangle then. 0: the view stays within the rectangle.
    /// </summary>
    public Vector2 wholeSize;

    /// <summary>
    /// No further than where the widest view spans the rectangle, or shows the whole. Asked anew each time, for a window changes its shape.
    /// </summary>
    float Farthest => MathF.Max(MathF.Min(farOffset, wholeSize == Vector2.Zero ? rectSize.X / 2 / Tan(FovMaxHorizontal / 2)
        : MathF.Max(wholeSize.X / 2 / Tan(FovMaxHorizontal / 2), wholeSize.Y / 2 / Tan(fovMax / 2))), nearOffset + .01f);

    public float VerticalToHorizontalFov(float verticalFov) =>
        2 * float.RadiansToDegrees(MathF.Atan(Tan(verticalFov / 2) * App.Screen.Size.X / MathF.Max(App.Screen.Size.Y, 1)));

    /// <summary>1 at the near limit, 0 at the far one, and more or less beyond them.</summary>
    public float GetZoomAmount(Vector3 position) => 1 - (-position.Z - nearOffset) / (Farthest - nearOffset);

    public float GetFovForPosition(Vector3 position) => float.Lerp(fovMax, fovMin, Math.Clamp(GetZoomAmount(position), 0, 1));

    /// <summary>Where the camera may be at the depth of this position.</summary>
    public CameraPlane GetPlaneForPosition(Vector3 position)
    {
        float distance = -position.Z, fov = GetFovForPosition(position);
        float side = rectSize.X / 2 - distance * Tan(VerticalToHorizontalFov(fov) / 2);
        float bottom = distance * Tan(cameraTilt + fov / 2) - rectSize.Y / 2, top = rectSize.Y / 2 - distance * Tan(fov / 2 - cameraTilt);
        return new CameraPlane(tr: new Vector3(side, top, position.Z), bl: new Vector3(-side, bottom, position.Z));
    }

    public Vector3 GetClosestInternalPosition(Vector3 position)
    {
        position.Z = Math.Clamp(position.Z, -Farthest, -nearOffset);
        var (tr, bl) = GetPlaneForPosition(position);
        float left = Clamp(position.X, bl.X, tr.X), beside = tr.X + BehindSideBar(position);
        return new Vector3(beside > left ? Math.Clamp(position.X, left, beside) : left, Clamp(position.Y, bl.Y, tr.Y), position.Z);

        // where there is no room the camera stands in the middle: choosing a limit would make it jump from one to the other in every step
        static float Clamp(float value, float low, float high) => low > high ? (low + high) / 2 : Math.Clamp(value, low, high);
    }

    /// <summary>Whether the view can go so far to the side that a sticker at this place is seen. In a narrow window it goes further.</summary>
    public bool Reaches(Vector3 place)
    {
        const float halfSticker = 1;
        var local = Transform.ToLocal(place);
        return Sees(nearOffset) || Sees(Farthest);

        bool Sees(float distance)
        {
            var eye = GetClosestInternalPosition(local with { Z = -distance });
            return MathF.Abs(local.X - eye.X) < (local.Z + distance) * Tan(VerticalToHorizontalFov(GetFovForPosition(eye)) / 2) + halfSticker;
        }
    }

    /// <summary>The width of what it hides, in units of the rectangle.</summary>
    float BehindSideBar(Vector3 position) => SideBar is { IsActive: true }
        ? SideBar.KeptWidth / App.Screen.Size.X * 2 * -position.Z * Tan(VerticalToHorizontalFov(GetFovForPosition(position)) / 2) : 0;

    static float Tan(float degrees) => MathF.Tan(float.DegreesToRadians(degrees));

    /// <summary>The top right and bottom left corner of where the camera may be at one depth.</summary>
    public readonly record struct CameraPlane(Vector3 tr, Vector3 bl)
    {
        public Vector3 BottomLeft => bl;
        public Vector3 BottomRight => bl with { X = tr.X };
        public Vector3 TopRight => tr;
        public Vector3 TopLeft => tr with { X = bl.X };
    }
}
