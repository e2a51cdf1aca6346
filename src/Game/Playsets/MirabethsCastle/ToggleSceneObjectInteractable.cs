/*
 * Applies isActive at creation, then flips that flag at each tap and copies it to the object,
 * whatever the object's own state is by then.
 */
namespace Orvane.Playset.MirabethsCastle;

/// <summary>Shows and hides something.</summary>
public sealed class ToggleSceneObjectInteractable : Component
{
    public SceneObject togglingObject = null!;
    public bool isActive;
    public TappableInteractable trigger = null!;

    protected override void OnCreate() => togglingObject.ActiveSelf = isActive;
    protected override void OnBegin() => trigger.Tapped.AddListener(OnTapped);

    void OnTapped(SceneObject tapped) => togglingObject.ActiveSelf = isActive = !isActive;
}
