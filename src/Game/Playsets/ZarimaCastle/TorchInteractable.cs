/*
 * Each tap turns the flame over and fades _TorchLight of the tagged renderers from where it is now
 * to 1 or .5. OnBegin gathers these and sets them all to dark, so Fade can take the first one's
 * value for all.
 */
namespace Orvane.Playset.ZarimaCastle;

/// <summary>A torch without which its room lies half in the dark.</summary>
public sealed class TorchInteractable : TappableInteractable
{
    const string sfxTorch = "sfx_vozek_torch";
    const float duration = 1, Dark = .5f, Lit = 1;

    public Particles fireTorchSystem = null!;
    public string roomTag = "";

    readonly List<Renderer> renderers = [];
    bool isPlaying;

    public override void OnTapped()
    {
        StopRoutines();
        isPlaying = !isPlaying;
        fireTorchSystem.Toggle(isPlaying);
        StartRoutine(Fade(isPlaying ? Lit : Dark));
        Object.Sounds?.Toggle(sfxTorch, isPlaying);
        base.OnTapped();
    }

    protected override void OnBegin()
    {
        renderers.AddRange(ColorLightBase.TaggedRenderers(this, roomTag));
        Show(Dark);
    }

    IEnumerator Fade(float to)
    {
        float light = renderers[0].Overrides.GetFloat("_TorchLight");
        // Each step covers its share of what is left, not of the whole way, so the light runs
        // ahead of a straight blend: from .5 to 1, shares .25 and .5 give .625 and .8125, and
        // share 1 gets there.
        return Utils.DoActionForDuration(duration, share => Show(light += share * (to - light)));
    }

    void Show(float light) => renderers.ForEach(renderer => renderer.Overrides.Set("_TorchLight", light));
}
