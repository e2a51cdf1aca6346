namespace Orvane.Playset;

/// <summary>Narrows what a finger can pick in its scene.</summary>
public sealed class InteractableLayersSetup : Component
{
    public LayerMask interactiveLayers = LayerMask.All;

    protected override void OnBegin() => StartRoutine(SetLayers());

    IEnumerator SetLayers()
    {
        yield return null;      // the camera is bound in this step, and that resets the mask
        (GetService<IInputRaycastService>() as Orvane_InputRaycastService)?.SetLayerMask(interactiveLayers);
    }
}
