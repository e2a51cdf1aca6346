namespace Orvane.Playset.Kavuro;

/// <summary>A portrait of Tavik: a tap turns the grown-up into the foal, the next one turns him back.</summary>
public sealed class TavikPainting : TappableInteractable
{
    const string SwapAmountID = "_SwapAmount";
    const string sfxTavikChildID = "sfx_tavik_painting_child", sfxTavikAdultID = "sfx_tavik_painting_adult";

    public Renderer tavikPainting = null!;
    public Particles tavikPaintingTrail = null!;

    bool isPlaying;

    Properties Painting => tavikPainting.Own.Properties;

    public override void OnTapped()
    {
        base.OnTapped();
        if (!isPlaying)
        {
            StartRoutine(SwapTexture());
        }
    }

    protected override void OnBegin() => Painting.Set(SwapAmountID, 0);

    IEnumerator SwapTexture()
    {
        isPlaying = true;
        bool toFoal = Painting.GetFloat(SwapAmountID) == 0;
        tavikPaintingTrail.Play();
        Object.Sounds?.Play(toFoal ? sfxTavikChildID : sfxTavikAdultID);
        yield return Utils.DoActionForDuration(1, share => Painting.Set(SwapAmountID, toFoal ? share : 1 - share));
        isPlaying = false;
    }
}
