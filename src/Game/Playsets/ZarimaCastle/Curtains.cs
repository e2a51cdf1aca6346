namespace Orvane.Playset.ZarimaCastle;

/// <summary>Curtains that let the day into a room, or keep it out.</summary>
public sealed class Curtains : Component
{
    const string curtainOpen = "sfx_curtains_open", curtainClose = "sfx_curtains_close";
    const float duration = 1;

    public TappableInteractable[] tappableInteractables = [];

    /// <summary>They hang from their outer edges, and are pushed aside there.</summary>
    public Transform[] cloths = [];

    /// <summary>Share of their width that stays when they are open.</summary>
    public float gathered = .3f;
    public string roomTag = "";

    /// <summary>The room's colours with closed and with open curtains.</summary>
    public Color unlitRoomColor = Color.White, lightColor = Color.White;

    /// <summary>The way the light comes in.</summary>
    public Vector3 fakeShadowVector;

    readonly List<Renderer> roomMeshRenderers = [];
    float currentTime = duration, startWidth = 1, width = 1;
    Color startColor, endColor, currentColor;
    bool isOn;

    protected override void OnBegin()
    {
        tappableInteractables.AddTapListener(OnTapped);
        roomMeshRenderers.AddRange(ColorLightBase.TaggedRenderers(this, roomTag));
        startColor = endColor = currentColor = unlitRoomColor;
    }

    protected override void OnTick()
    {
        if (currentTime > duration)
        {
            return;
        }
        float share = Math.Clamp(currentTime / duration, 0, 1);
        currentColor = Color.Lerp(startColor, endColor, share);
        roomMeshRenderers.ForEach(renderer => ColorLightBase.SetMaterialProperties(renderer, currentColor, fakeShadowVector));
        width = float.Lerp(startWidth, isOn ? gathered : 1, Ease.SmoothStep(share));
        Array.ForEach(cloths, cloth => cloth.Scale = cloth.Scale with { X = width });
        currentTime += App.Clock.Delta;
    }

    void OnTapped()
    {
        isOn = !isOn;
        Object.Sounds?.Play(isOn ? curtainOpen : curtainClose);
        (currentTime, startColor, startWidth) = (0, currentColor, width);
        endColor = isOn ? lightColor : unlitRoomColor;
    }
}
