namespace Orvane.UI.Common;

/// <summary>Notices when a list runs over one of its ends: once, and again only after it has come back.</summary>
sealed class EdgeBounce
{
    const float OffsetTolerance = .5f;

    /// <summary>For each axis, its two ends.</summary>
    readonly bool[,] bounceTriggered = new bool[2, 2];

    /// <summary>Ask once a step.</summary>
    public bool HasBounced(ScrollView list)
    {
        var offset = list.Overscroll;
        bool bounced = false;
        for (int axis = 0; axis < 2; axis++)
        {
            bounced |= Check(ref bounceTriggered[axis, 0], offset[axis], -list.Velocity[axis])
                | Check(ref bounceTriggered[axis, 1], -offset[axis], list.Velocity[axis]);
        }
        return bounced;
    }

    static bool Check(ref bool triggered, float over, float outwardSpeed)
    {
        if (over > OffsetTolerance && outwardSpeed > 0 && !triggered)
        {
            return triggered = true;
        }
        triggered &= over > OffsetTolerance || outwardSpeed > 0;
        return false;
    }
}
