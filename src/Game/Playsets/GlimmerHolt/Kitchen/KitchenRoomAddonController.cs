/*
 * Points the shared addon base at the kitchen's bundle, room template and collision layer, all set
 * before base.OnCreate() so that it finds them.
 */
namespace Orvane.Playset.Glimmerholt;

/// <summary>The door to the castle's kitchen.</summary>
public sealed class KitchenRoomAddonController : PlaysetAddonController<KitchenController>
{
    protected override void OnCreate()
    {
        bundleId = KitchenController.Bundle;
        templatePath = "IPs/glimmer_holt_kitchen/Pack1/Playsets/glimmer_holt_kitchen/KitchenRoom";
        CollisionLayerMask = (int)LayerMaskIds.LayerMask.CUSTOM_ACTIVITY;
        base.OnCreate();
    }
}
