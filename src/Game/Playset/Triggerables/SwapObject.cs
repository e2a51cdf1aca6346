namespace Orvane.Playset;

/// <summary>Shows the next of its objects in place of the last one.</summary>
public sealed class SwapObject : TriggerableObject
{
    public SceneObject[] objects = [];
    public int objectIndex;

    public override void Trigger() => objectIndex = objects.ShowOnly(objectIndex + 1);

    protected override void OnBegin() => objects.ShowOnly(objectIndex);
}
