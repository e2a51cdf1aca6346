namespace Orvane.Playset.Rumbleden;

/// <summary>Flood lights that a tap on any of them turns to their next colour.</summary>
public sealed class FloodLightInteractable : Component
{
    public TappableInteractable[] tappableInteractables = [];
    public SceneObject[] swapObjects = [];

    int currentSceneObjectIndex;

    protected override void OnCreate()
    {
        tappableInteractables.AddTapListener(OnTap);
        swapObjects.ShowOnly(0);
    }

    void OnTap() => currentSceneObjectIndex = swapObjects.ShowOnly(currentSceneObjectIndex + 1);
}
