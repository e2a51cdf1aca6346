namespace Orvane.UI;

/// <summary>Leaves its object out of the editions of some stores. Only store A has an edition of its own so far.</summary>
public sealed class HideOnPlatform : Component
{
    public bool hideOnPellimor, hideOnStoreA, hideOnStoreB, hideOnStoreC, hideOnStoreD;

    protected override void OnCreate() => Object.ActiveSelf = !hideOnStoreA;
}
