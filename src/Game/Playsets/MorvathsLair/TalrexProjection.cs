namespace Orvane.Playset.MorvathsLair;

/// <summary>A stalactite that throws a sign onto the wall, and wobbles while the sign comes and goes.</summary>
public sealed class TalrexProjection : TriggerableRoutine
{
    const string AudioId = "TalrexFade";

    public Transform stalactite = null!;

    /// <summary>The sign: a card that lies on the wall.</summary>
    public Renderer textProjector = null!;
    public float fadeTime = 1;

    /// <summary>How it fades and how the stalactite wobbles, over the whole time.</summary>
    public Curve fadeCurve = Curve.Straight((0, 0), (1, 1)), wobbleCurve = Curve.Straight((0, 0), (1, 0));
    public float wobbleMultiplier = 1;

    Properties ProjectionMaterial => textProjector.Overrides;

    protected override void OnBegin()
    {
        ProjectionMaterial.Set("_Alpha", 1);
        textProjector.Object.ActiveSelf = true;
    }

    protected override IEnumerator Answer() => FadeProjection();

    IEnumerator FadeProjection()
    {
        Object.Sounds?.Play(AudioId);
        textProjector.Object.ActiveSelf = true;
        bool comes = ProjectionMaterial.GetFloat("_Alpha") == 0;
        var turn = stalactite.Turn;
        yield return Utils.DoActionForDuration(fadeTime, share =>
        {
            float shown = fadeCurve.Evaluate(share);
            ProjectionMaterial.Set("_Alpha", comes ? shown : 1 - shown);
            stalactite.Turn = Quaternion.Normalize(turn with { Z = turn.Z + wobbleCurve.Evaluate(share) * wobbleMultiplier });
        });
        ProjectionMaterial.Set("_Alpha", comes ? 1 : 0);
        stalactite.Turn = turn;
        textProjector.Object.ActiveSelf = comes;
    }
}
