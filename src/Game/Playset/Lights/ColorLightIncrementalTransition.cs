namespace Orvane.Playset;

/// <summary>Each lamp has a switch of its own, and the room is lit by the share of those that are on.</summary>
public sealed class ColorLightIncrementalTransition : ColorLightBase
{
    LightStateData[] lightProperties = [];

    struct LightStateData
    {
        public bool isEnabled;
        public float lightT;
    }

    /// <summary>A lamp that comes on plays "light_off", and the other way round: content gives its clips the names to suit.</summary>
    protected override void TriggerLightEffect(SceneObject tappedObject)
    {
        int lamp = Array.FindIndex(lights, light => light.trigger?.Object == tappedObject);
        if (lamp >= 0)
        {
            bool on = lightProperties[lamp].isEnabled = !lightProperties[lamp].isEnabled;
            Object.Sounds?.Play(on ? LightOff : LightOn);
        }
    }

    protected override void OnCreate() => lightProperties = new LightStateData[lights.Length];

    protected override void OnTick()
    {
        float step = lightLerpSpeed * App.Clock.Delta;
        int enabled = 0;
        for (int i = 0; i < lights.Length; i++)
        {
            ref var lamp = ref lightProperties[i];
            enabled += lamp.isEnabled ? 1 : 0;
            lamp.lightT = MoveTowards(lamp.lightT, lamp.isEnabled ? 1 : 0, step);
            Tint(lights[i].renderer, lightColor, lamp.lightT);
        }
        int count = Math.Max(lights.Length, 1);
        roomLightT = MoveTowards(roomLightT, (float)enabled / count, step / count);
        roomMeshRenderers.ForEach(renderer => Tint(renderer, roomColor, roomLightT));
    }
}
