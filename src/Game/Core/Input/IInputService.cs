namespace Wrenfield.Inputs;

/// <summary>Keeps a record of every finger.</summary>
public interface IInputService
{
    /// <summary>All touches that are not over, in the order in which their fingers were first seen.</summary>
    TouchInfo[] ActiveTouches { get; }

    /// <summary>Throws when the finger was never seen; <see cref="TouchHelpers.TryGetTouch"/> doesn't.</summary>
    TouchInfo GetTouch(int index);

    /// <summary>Follows a finger that was busy in the interface until now, as if it touched down here.</summary>
    TouchInfo CreateTouch(int pointerId, Vector2 position);

    /// <summary>Forgets all records. Fingers that are still down are not heard again until they touch down anew.</summary>
    void ClearTouches();
}
