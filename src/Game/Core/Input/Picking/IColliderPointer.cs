namespace Orvane.Inputs;

/// <summary>Hears of fingers on its object's collider: when the first one presses, when the last one is released, or slides off before that.</summary>
public interface IColliderPointer
{
    void OnColliderPointerDown();
    void OnColliderPointerUp();
    void OnColliderPointerExit();
}
