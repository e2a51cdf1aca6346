namespace Orvane.Playset;

/// <summary>Each tap shows the next pose.</summary>
public class PoseCycleInteractable : TappableInteractable
{
    public List<SceneObject> sceneObjects = [];

    /// <summary>The pose that is shown.</summary>
    protected int currentSceneObjectIndex { get; private set; }

    public override void OnTapped()
    {
        base.OnTapped();
        currentSceneObjectIndex = sceneObjects.ShowOnly(currentSceneObjectIndex + 1);
    }

    protected override void OnBegin() => sceneObjects.ShowOnly(0);
}
