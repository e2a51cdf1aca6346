namespace Orvane.Playset.MirabethsCastle;

/// <summary>A room that is only bright while its lamp is on.</summary>
public sealed class DarkenedRoom : ColorLightBase
{
    /// <summary>The room while the lamp is off.</summary>
    public Color defaultRoomColor = Color.White;

    bool isLightActive, isShown;

    protected override void TriggerLightEffect(SceneObject tappedObject) => isLightActive = !isLightActive;

    protected override void OnTick()
    {
        float goal = isLightActive ? 1 : 0;
        if (roomLightT == goal && isShown)
        {
            return;
        }
        isShown = true;
        roomLightT = MoveTowards(roomLightT, goal, lightLerpSpeed * App.Clock.Delta);
        foreach (var renderer in roomMeshRenderers)
        {
            SetMaterialProperties(renderer, Color.Lerp(defaultRoomColor, roomColor, roomLightT), fakeShadowVector * roomLightT);
        }
    }
}
