namespace Engine;

/// <summary>Shows what lies below it only within its own rectangle; fingers can't reach the rest either.</summary>
public sealed class Mask : Component
{
    int seenPlace = -1;
    Area own;
    internal Mask? Above;

    /// <summary>The part of the screen that it leaves free.</summary>
    internal Area Opening { get; private set; }

    internal void Refresh(Area screen)
    {
        if (seenPlace != Transform.Version)
        {
            seenPlace = Transform.Version;
            own = Flat.Bounds(Canvas.PlaceOf(Object.Rect), Object.Rect.Area);
        }
        Opening = own.Intersect(Above?.Opening ?? screen);
    }
}
