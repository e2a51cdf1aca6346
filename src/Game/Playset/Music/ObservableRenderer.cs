namespace Orvane.Playset;

/// <summary>Tells when its renderer comes into a camera's view and when it has left all of them.</summary>
public sealed class ObservableRenderer : Component
{
    readonly EventSlot<Renderer> becameVisible = new(), becameInvisible = new();

    public IEventRegister<Renderer> BecameVisible => becameVisible;
    public IEventRegister<Renderer> BecameInvisible => becameInvisible;
    public Renderer TargetRenderer { get; private set; } = null!;

    protected override void OnCreate() => TargetRenderer = Object.Get<Renderer>()!;
    protected override void OnCameraVisible() => becameVisible.Trigger(TargetRenderer);
    protected override void OnCameraInvisible() => becameInvisible.Trigger(TargetRenderer);
}
