namespace Orvane.Playset.Glimmerholt;

/// <summary>A point of the way down the carpet, and what is danced there.</summary>
public sealed class CarpetWayPoint : Component
{
    public enum WayPointType { PIVOT = 0, STEP = 1, TWIRL = 2 }

    public WayPointType Type;
}
