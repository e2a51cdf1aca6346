/*
 * Colours the renderers found under roomTag from a gradient as a timed run goes on. OnBegin
 * collects them once, Show paints them for a given share, and Rest leaves them at the gradient's
 * end.
 */
namespace Orvane.Playset.MirabethsCastle;

/// <summary>Takes a room through a gradient of light, once for each tap.</summary>
public sealed class GradientLightFlash : TimedReaction
{
    public string roomTag = "";
    public Gradient lightGradient = new((0, Color.White));
    public float duration = 1;

    readonly List<Renderer> roomMeshRenderers = [];

    protected override float Seconds => duration;

    public override void OnTapped()
    {
        // A tap during a run is dropped, base reaction included.
        if (!IsRunning)
        {
            base.OnTapped();
        }
    }

    protected override void OnBegin() => roomMeshRenderers.AddRange(ColorLightBase.TaggedRenderers(this, roomTag));

    protected override void Show(float share) =>
        roomMeshRenderers.ForEach(renderer => renderer.Overrides.Set("_Color", lightGradient.Evaluate(share)));

    protected override void Rest() => Show(1);
}
