namespace Orvane.Playset;

/// <summary>One way in which a prop can stand, and what happens when it turns there.</summary>
public sealed class RotationState
{
    /// <summary>Degrees, as seen from its parent.</summary>
    public Vector3 eulerAngles;
    public TriggerableObject[] triggerables = [];
}
