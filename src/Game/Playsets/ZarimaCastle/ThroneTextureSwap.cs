/*
 * A tap starts two routines side by side: one crumbles the statue that stands there and builds up
 * its counterpart, the other moves a red circle over the renderers with roomTag. isEvil picks the
 * direction for both and turns over only when the room's routine ends. That routine also clears
 * isPlaying, which shuts out taps until then. The room wears a plain look at rest and the animated
 * one, whose radius SetRoom drives, during a change.
 */
namespace Orvane.Playset.ZarimaCastle;

/// <summary>
/// A throne with a stag beside it. A tap turns the stag into a heron, and red spreads from here over the room; the next one brings all back.
/// </summary>
public sealed class ThroneTextureSwap : TappableInteractable
{
    const string statueGoodSFX = "sfx_throne_statue_good", statueEvilSFX = "sfx_throne_statue_evil";
    const float MaxRadius = 70, Dissolved = 5;

    /// <summary>The red waits until the statue has begun to crumble.</summary>
    const float Delay = 1;

    /// <summary>How the red comes and goes.</summary>
    public sealed class SwapSettings
    {
        /// <summary>Shares of the greatest radius, on the way to red and back.</summary>
        public Curve curve = Curve.Smooth((0, 0), (1, 1)), outroCurve = Curve.Smooth((0, 1), (1, 0));
        public float initialRadius, outroRadius = MaxRadius, animationTime = 2, fadeOutTime = 2;
    }

    /// <summary>What is laid over the things of the room: nothing, red, and red inside a circle.</summary>
    public sealed class MaterialSettings
    {
        public Material roomNormalUnlit = null!, roomRedUnlit = null!, roomAnimated = null!;
    }

    public SceneObject stageStatue = null!, heronStatue = null!;

    /// <summary>The seat and the statues: whoever taps there means the throne.</summary>
    public TappableInteractable[] others = [];
    public string roomTag = "";

    /// <summary>Of each half of the statues' change.</summary>
    public float transitionTime = 1;
    public Particles explosionParticleSystem = null!;
    public Curve showCurve = Curve.Straight((0, 0), (1, 1));
    public SwapSettings swapSettings = new();
    public MaterialSettings materialSettings = new();

    /// <summary>
    /// The overrides of the tagged renderers, held only during a change: PrepareMaterials adds them
    /// and the end of the routine clears them, or the next change would add each a second time.
    /// </summary>
    readonly List<Properties> roomMaterials = [];
    Renderer[] taggedItems = [];
    bool isPlaying, isEvil;
    Card stagMat = null!, heronMat = null!;

    public override void OnTapped()
    {
        if (isPlaying)
        {
            return;
        }
        isPlaying = true;
        // The room's routine alone lets taps in again, so both halves of the statues' change have
        // to fit into its time: by default 2 seconds of 3.
        StartRoutine(isEvil ? DisplayStag() : DisplayHeron());
        StartRoutine(isEvil ? AnimateBGOutro() : AnimateBGIntro());
        base.OnTapped();
    }

    protected override void OnCreate()
    {
        (stagMat, heronMat) = (stageStatue.Get<Card>()!, heronStatue.Get<Card>()!);
        // Taps on these run the same OnTapped, so isPlaying holds them back too.
        others.AddTapListener(OnTapped);
    }

    protected override void OnBegin()
    {
        taggedItems = [.. ColorLightBase.TaggedRenderers(this, roomTag)];
        (stageStatue.ActiveSelf, heronStatue.ActiveSelf) = (true, false);
        Wear(materialSettings.roomNormalUnlit);
    }

    IEnumerator DisplayHeron()
    {
        Object.Sounds?.Play(statueEvilSFX);
        yield return Utils.DoActionForDuration(transitionTime, share =>
        {
            float gone = showCurve.Evaluate(share);
            Slice(stagMat, Dissolved * gone);
            stagMat.Overrides.Set("_AlphaBlend", gone);
        });
        (stageStatue.ActiveSelf, heronStatue.ActiveSelf) = (false, true);
        // The heron has not been sliced before the first change, so without this it would stand
        // there whole before it builds up.
        Slice(heronMat, Dissolved);
        explosionParticleSystem.Play();
        yield return null;
        yield return Utils.DoActionForDuration(transitionTime, share => Slice(heronMat, Dissolved * (1 - showCurve.Evaluate(share))));
    }

    IEnumerator DisplayStag()
    {
        Object.Sounds?.Play(statueGoodSFX);
        yield return Utils.DoActionForDuration(transitionTime, share => Slice(heronMat, Dissolved * showCurve.Evaluate(share)));
        (heronStatue.ActiveSelf, stageStatue.ActiveSelf) = (false, true);
        yield return null;
        explosionParticleSystem.Play();
        for (float time = 0; time < transitionTime; time += App.Clock.Delta)
        {
            Slice(stagMat, Dissolved * (1 - showCurve.Evaluate(time / transitionTime)));
            stagMat.Overrides.Set("_AlphaBlend", Dissolved - time);
            yield return null;
        }
        // The loop ends without a step at exactly transitionTime, so the last values are set here;
        // a slice of 0 gives the stag its edge and whole shadow back.
        stagMat.Overrides.Set("_AlphaBlend", 1);
        Slice(stagMat, 0);
    }

    IEnumerator AnimateBGIntro()
    {
        PrepareMaterials();
        yield return Wait.Seconds(Delay);
        yield return Utils.DoActionForDuration(swapSettings.animationTime, share => SetRoom(swapSettings.curve.Evaluate(share) * MaxRadius));
        // With the circle at its full size, the plain red look takes over and needs no radius any
        // more.
        Wear(materialSettings.roomRedUnlit);
        roomMaterials.Clear();
        (isPlaying, isEvil) = (false, true);
    }

    IEnumerator AnimateBGOutro()
    {
        PrepareMaterials();
        yield return Wait.Seconds(Delay);
        yield return Utils.DoActionForDuration(swapSettings.fadeOutTime, time =>
        {
            // The curve itself runs from 1 down to 0, so the circle shrinks while time grows: a
            // share of .5 makes a radius of 35.
            float share = swapSettings.outroCurve.Evaluate(time);
            SetRoom(share * swapSettings.outroRadius);
            stagMat.Overrides.Set("_AlphaBlend", share);
        });
        Wear(materialSettings.roomNormalUnlit);
        roomMaterials.Clear();
        (isPlaying, isEvil) = (false, false);
    }

    void PrepareMaterials()
    {
        Wear(materialSettings.roomAnimated);
        roomMaterials.AddRange(taggedItems.Select(item => item.Overrides));
        // The look just copied may bring a radius of its own, and Delay passes before the first
        // step, so the start is set here. isEvil still tells the old state: all red before the way
        // back, no red before the way there.
        SetRoom(isEvil ? MaxRadius : 0);
    }

    void SetRoom(float radius)
    {
        // The circle spreads from the throne's parent, so the throne needs one.
        var position = new Vector4(Object.Parent!.Transform.WorldPosition, 0);
        foreach (var material in roomMaterials)
        {
            material.Set("_Position", position);
            material.Set("_Percentage", 1);
            material.Set("_Radius", radius);
        }
    }

    void Wear(Material look) => Array.ForEach(taggedItems, item => look.Properties.CopyTo(item.Overrides));

    /// <summary>What crumbles has neither thickness nor a whole shadow.</summary>
    static void Slice(Card statue, float amount)
    {
        // The shadow fades in step with the slice, while the edge goes at once: an amount of 2.5
        // leaves half the shadow and no edge.
        statue.Overrides.Set("_SliceAmount", amount);
        (statue.HasEdge, statue.ShadowShare) = (amount <= 0, 1 - Math.Clamp(amount / Dissolved, 0, 1));
    }
}
