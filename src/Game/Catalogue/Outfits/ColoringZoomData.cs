namespace Orvane.Data;

/// <summary>Where the colouring camera stands for a thing that takes only a small part of its sheet.</summary>
public sealed class ColoringZoomData
{
    public Vector2 zoomPos;
    public float zoomScale;

    public bool IsSet => zoomPos.LengthSquared() >= 1e-10f || zoomScale != 0;
}
