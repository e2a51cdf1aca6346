/*
 * Enters the types of this area in a TypeRegistry, in one chain of Add calls. GateLook is among
 * them, while the link components DeepLinksManager and DeepLinkingContentBroadcaster aren't.
 */
namespace Orvane.Outreach;

/// <summary>What content may name of the ways into the program and out of it.</summary>
public static class OutreachTypes
{
    /// <summary>
    /// Hands back the registry, so that a caller can go on with the chain. A new component that
    /// content should name by way of this list needs its own Add here.
    /// </summary>
    public static TypeRegistry AddOutreach(this TypeRegistry types) => types
        .Add<AlternateIconsDemo>()
        .Add<AnnouncementPanelElement>()
        .Add<AnnouncementServiceBuilder>()
        .Add<AnnouncementsPanel>()
        .Add<AnnouncementsSidePanel>()
        .Add<AnnouncementsSkin>()
        .Add<AnnouncementsViewController>()
        .Add<AppIconCatalog>()
        .Add<AppIconSet>()
        .Add<CTAButton>()
        .Add<CrossPromoBuilder>()
        .Add<CrossPromoCTADisplay>()
        .Add<CrossPromoCanvas>()
        .Add<CrossPromoPanel>()
        .Add<CrosspromoProductView>()
        .Add<CrosspromoProductViewAltered>()
        .Add<DeactivateParentOnEnd>()
        .Add<DisplaySlot>()
        .Add<GateLook>()
        .Add<GridLayoutResizer>()
        .Add<LandingCanvas>()
        .Add<ScrollableList>();
}
