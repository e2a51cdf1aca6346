namespace Orvane.Playset.Kavuro;

/// <summary>A portrait of Tavik: a tap turns the grown-up into the foal, the next one turns him back.</summary>
public sealed class TavikPainting : RoutineReaction
{
    const string SwapAmountID = "_SwapAmount";
    const string sfxTavikChildID = "sfx_tavik_painting_child", sfxTavikAdultID = "sfx_tavik_painting_adult";

    public Renderer tavikPainting = null!;
    public Particles tavikPaintingTrail = null!;

    Properties Painting => tavikPainting.Own.Properties;

    protected override void OnBegin() => Painting.Set(SwapAmountID, 0);

    protected override IEnumerator Answer() => SwapTexture();

    IEnumerator SwapTexture()
    {
        bool toFoal = Painting.GetFloat(SwapAmountID) == 0;
        tavikPaintingTrail.Play();
        Object.Sounds?.Play(toFoal ? sfxTavikChildID : sfxTavikAdultID);
        return Utils.DoActionForDuration(1, share => Painting.Set(SwapAmountID, toFoal ? share : 1 - share));
    }
}
