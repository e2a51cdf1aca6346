namespace Wrenfield.Inputs;

/// <summary>
/// What one finger does, from down to up. The record is shared and belongs to the finger: its next touch starts it afresh.
/// Pixels from the bottom left, seconds since the program began.
/// </summary>
public sealed class TouchInfo
{
    public int index;
    public float startTime;
    public float endTime;

    /// <summary>The whole way, not the straight one.</summary>
    public float totalDistance;
    public TouchPhase phase;

    /// <summary>Made by the wheel or a further mouse button. It only pinches.</summary>
    public bool isUnseen;
    public Vector2 startPosition;
    public Vector2 endPosition;
    public Vector2 deltaPosition;
    public Vector2 currentPosition;

    /// <summary>Where it began, the samples of a drag, where it was lifted.</summary>
    public readonly List<Vector2> pathPositions = new(capacity: 1800);
}
