namespace Orvane.Playset.SennetsCastle;

/// <summary>Lanterns of different colours. One at a time is lit, and the room and the other lanterns take on its colour.</summary>
public sealed class ColorLightSennetsRoom : ColorLightBase
{
    const string onSfxName = LightOn, offSfxName = LightOff;

    /// <summary>How much brighter than its colour the lit one is.</summary>
    public float activeLightBrightness = 1;

    /// <summary>For each lamp, in the same order.</summary>
    public List<ColorLightData> lightColors = [];

    Color[] currentLightColors = [];
    Color currentRoomColor = Color.White, shine = Color.White;
    Vector3 shinesFrom;
    float fakeShadowT;
    int currentSelection = -1;

    /// <summary>What happens while one lamp is lit.</summary>
    public sealed class ColorLightData
    {
        /// <summary>Colour of that lamp.</summary>
        public Color light = Color.White;

        /// <summary>Colour of the room and of the other lamps.</summary>
        public Color room = Color.White;

        /// <summary>The light that it throws, on only then.</summary>
        public SceneObject? glow;
    }

    protected override void TriggerLightEffect(SceneObject tappedObject)
    {
        int tapped = Array.FindIndex(lights, light => light.trigger?.Object == tappedObject);
        if (tapped < 0)
        {
            return;
        }
        bool isOn = tapped == currentSelection;
        Object.Sounds?.Play(isOn ? offSfxName : onSfxName);
        currentSelection = isOn ? -1 : tapped;
        for (int i = 0; i < lightColors.Count; i++)
        {
            lightColors[i].glow?.ActiveSelf = i == currentSelection;
        }
    }

    protected override void OnCreate()
    {
        currentLightColors = new Color[lights.Length];
        Array.Fill(currentLightColors, Color.White);
    }

    /// <summary>Round the lit lamp things keep their own colours, however dark the rest of the room is.</summary>
    void Shine(ColorLightData? selected, float share)
    {
        if (selected != null && lights[currentSelection].renderer is { } lamp)
        {
            var place = lamp.Transform.WorldPosition;
            (shinesFrom, shine) = fakeShadowT == 0 ? (place, selected.light)
                : (Vector3.Lerp(shinesFrom, place, share), Color.Lerp(shine, selected.light, share));
        }
        foreach (var renderer in roomMeshRenderers)
        {
            renderer.Overrides.Set("_LightPosition", shinesFrom);
            renderer.Overrides.Set("_LightColor", shine);
            renderer.Overrides.Set("_LightLevel", fakeShadowT);
        }
    }

    protected override void OnTick()
    {
        float step = lightLerpSpeed * App.Clock.Delta, share = Math.Clamp(step, 0, 1);
        var selected = currentSelection < 0 ? null : lightColors[currentSelection];
        fakeShadowT = MoveTowards(fakeShadowT, selected == null ? 0 : 1, step);
        var fakeShadow = fakeShadowVector * fakeShadowT;

        currentRoomColor = Color.Lerp(currentRoomColor, selected?.room ?? Color.White, share);
        roomMeshRenderers.ForEach(renderer => SetMaterialProperties(renderer, currentRoomColor, fakeShadow));
        Shine(selected, share);
        for (int i = 0; i < lights.Length; i++)
        {
            var goal = selected == null ? Color.White
                : i == currentSelection ? selected.light * new Color(activeLightBrightness, activeLightBrightness, activeLightBrightness)
                : selected.room * lightColor;
            currentLightColors[i] = Color.Lerp(currentLightColors[i], goal, share);
            if (lights[i].renderer is { } lamp)
            {
                SetMaterialProperties(lamp, currentLightColors[i], fakeShadow);
            }
        }
    }
}
