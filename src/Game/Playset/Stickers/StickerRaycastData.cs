namespace Orvane.Playset;

/// <summary>Points all over a sticker's card, through which rays find out what would hide it.</summary>
public sealed class StickerRaycastData
{
    const float Spacing = .15f;

    /// <summary>From the foot, which is the first of them.</summary>
    readonly List<Vector2> wsRayOffsets = [Vector2.Zero];
    readonly List<Vector3> places = [];
    readonly List<Vector2> ssRayPositions = [];
    readonly Transform thisTransform;

    public StickerRaycastData(Collider shape)
    {
        thisTransform = shape.Transform;
        var size = shape.Bounds.Size;
        int rows = CountFor(size.Y), columns = CountFor(size.X);
        for (int row = 0; row < rows; row++)
        {
            for (int column = 0; column < columns; column++)
            {
                var offset = new Vector2(size.X * (column / (columns - 1f) - .5f), size.Y * row / (rows - 1f));
                if (shape.IsMetBy(new Ray(thisTransform.WorldPosition + new Vector3(offset, -1), Vector3.UnitZ), 10))
                {
                    wsRayOffsets.Add(offset);
                }
            }
        }

        static int CountFor(float length) => float.IsFinite(length) ? Math.Max(2, (int)MathF.Ceiling(length / Spacing)) : 2;
    }

    /// <summary>Where the points would be with the foot at this place. The list is used again by the next call.</summary>
    public List<Vector3> GetPlaces(Vector3 foot)
    {
        float side = MathF.CopySign(1, thisTransform.WorldScale.X);
        places.Clear();
        foreach (var offset in wsRayOffsets)
        {
            places.Add(foot + new Vector3(offset.X * side, offset.Y, 0));
        }
        return places;
    }

    /// <summary>The same on the screen.</summary>
    public List<Vector2> GetRaysPositionsBasedOnBottomCenter(Vector3 hitPoint)
    {
        var camera = Camera.Main!;
        ssRayPositions.Clear();
        foreach (var place in GetPlaces(hitPoint))
        {
            ssRayPositions.Add(camera.WorldToScreen(place).AsVector2());
        }
        return ssRayPositions;
    }
}
