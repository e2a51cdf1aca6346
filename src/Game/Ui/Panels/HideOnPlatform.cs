namespace Orvane.UI;

/// <summary>Leaves its object out of the editions of some stores. This is the one of store A: only its field counts.</summary>
public sealed class HideOnPlatform : Component
{
    public bool hideOnPellimor, hideOnStoreA, hideOnStoreB, hideOnStoreC, hideOnStoreD;

    protected override void OnCreate() => Object.ActiveSelf = !hideOnStoreA;
}
