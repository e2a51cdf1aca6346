namespace Wrenfield.Inputs;

/// <summary>Finds the scene object under a finger and gives it the gestures of that finger. What the interface covers is not picked.</summary>
public interface IInputRaycastService
{
    IEventRegister<SceneObject> RaycastPressed { get; }

    /// <summary>Brings null when the object was destroyed while it was held.</summary>
    IEventRegister<SceneObject?> RaycastReleased { get; }
    IEventRegister<SceneObject> RaycastTapped { get; }
    IEventRegister<SceneObject?> RaycastLongPressed { get; }
    IEventRegister<SceneObject, TouchInfo> RaycastDragBegan { get; }

    /// <summary>From now on everything that this camera shows can be picked.</summary>
    void SetCamera(Camera? camera);
    Ray GetRayFromScreenPosition(Vector3 screenPosition);

    /// <summary>The finger holds this object as if it had pressed it.</summary>
    void ForceCurrentObject(SceneObject sceneObject, int touchIndex);
}
