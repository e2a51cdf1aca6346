namespace Orvane.Playset;

/// <summary>Any lamp switches all of them, and the room with them.</summary>
public sealed class ColorLightSingleTransition : ColorLightBase
{
    bool isLightActive;

    /// <summary>Light that comes on plays "light_off", and the other way round: content gives its clips the names to suit.</summary>
    protected override void TriggerLightEffect(SceneObject tappedObject)
    {
        isLightActive = !isLightActive;
        Object.Sounds?.Play(isLightActive ? LightOff : LightOn);
    }

    protected override void OnTick()
    {
        roomLightT = MoveTowards(roomLightT, isLightActive ? 1 : 0, lightLerpSpeed * App.Clock.Delta);
        roomMeshRenderers.ForEach(renderer => Tint(renderer, roomColor, roomLightT));
        foreach (var light in lights)
        {
            Tint(light.renderer, lightColor, roomLightT);
        }
    }
}
