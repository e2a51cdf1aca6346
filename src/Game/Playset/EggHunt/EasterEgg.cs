namespace Orvane.Playset;

/// <summary>A painted egg that waits to be found. It needs a collider on its own object.</summary>
public sealed class EasterEgg : Component, IOrvaneRaycastTarget
{
    const string CollectedState = "anim_EasterEgg-Collected";

    public Animator animator = null!;
    public Renderer eggRenderer = null!;

    /// <summary>The look of the last one.</summary>
    public Material goldenMaterial = null!;

    readonly EventSlot<SceneObject> tapped = new();

    public IEventRegister<SceneObject> Tapped => tapped;
    public IEventRegister<SceneObject, RayHit> Pressed { get; } = new EventSlot<SceneObject, RayHit>();
    public IEventRegister<SceneObject> Released { get; } = new EventSlot<SceneObject>();
    public IEventRegister<TouchInfo> Drag { get; } = new EventSlot<TouchInfo>();

    /// <summary>Once: two fingers may have pressed it.</summary>
    public void OnTapped()
    {
        if (Object.Get<Collider>() is not { Enabled: false })
        {
            tapped.Trigger(Object);
        }
    }

    public void OnPressed(RayHit hit) { }
    public void OnReleased() { }
    public void OnDrag(TouchInfo touchInfo) { }

    public void SetTexture(Texture texture) => eggRenderer.OwnAt(FaceSlot).MainTexture = texture;

    /// <summary>It goes, and no finger finds it any more.</summary>
    public void CollectedAnimation()
    {
        animator.Play(CollectedState);
        Object.Get<Collider>()?.Enabled = false;
    }

    public void SetGolden(float transitionTime) => StartRoutine(GoldenEggTransition(transitionTime));

    int FaceSlot => eggRenderer.Materials.Length - 1;       // a card has its edge before it

    IEnumerator GoldenEggTransition(float transitionTime)
    {
        var source = eggRenderer.OwnAt(FaceSlot);
        var turning = source.Copy();
        eggRenderer.Replace(turning, FaceSlot);
        return Utils.DoActionForDuration(transitionTime,
            share => turning.Properties.Blend(source.Properties, goldenMaterial.Properties, share),
            () => eggRenderer.Replace(goldenMaterial, FaceSlot));
    }
}
