using System.Numerics;

namespace Engine;

public enum FingerPhase { Began, Moved, Stationary, Ended, Canceled }

/// <summary>One finger, pen or mouse button on the window, as it is in this step. Pixels from the bottom left.</summary>
public readonly record struct Finger(int Id, FingerPhase Phase, Vector2 Position, Vector2 Delta, float Pressure, float MaximumPressure)
{
    /// <summary>One of the pairs that the wheel and the further mouse buttons make: what it happens to land on isn't meant.</summary>
    public bool IsUnseen { get; init; }

    /// <summary>Lifted or cancelled in this step.</summary>
    public bool IsOver => Phase is FingerPhase.Ended or FingerPhase.Canceled;
}
