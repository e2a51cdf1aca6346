namespace Orvane.Inputs;

/// <summary>Hears a finger on its object's collider: its press, its release, and when it slides off before that.</summary>
public interface IColliderPointer
{
    void OnColliderPointerDown();
    void OnColliderPointerUp();
    void OnColliderPointerExit();
}
