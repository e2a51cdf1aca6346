namespace Orvane.Playset.ZarimaCastle;

/// <summary>A bolt that writhes along its line and thins out.</summary>
public sealed class ForkLightning : Component
{
    /// <summary>How far it swings out along the way, and how thick it is by the share of time that is left.</summary>
    public Curve widthAlongCurve = Curve.Straight((0, 1), (1, 1)), sizeOverTime = Curve.Straight((0, 0), (1, 1));
    public float horizontalMagnitude = .5f, duration = 1;

    /// <summary>Waves along it, and a second.</summary>
    public float phaseMod = 1, phaseSpeed = 4;

    /// <summary>Share of its width by which it flickers.</summary>
    public float effectIntensityVariation = .1f;

    LineRenderer lineRenderer = null!;
    Routine? effectRoutine;
    float phase;

    /// <summary>Begins anew when it is still flashing.</summary>
    public void Play()
    {
        StopRoutine(effectRoutine);
        effectRoutine = StartRoutine(Flash());
    }

    protected override void OnCreate()
    {
        lineRenderer = Object.Get<LineRenderer>()!;
        lineRenderer.Enabled = false;
        phase = MathF.Tau * App.Random.NextSingle();
    }

    IEnumerator Flash()
    {
        lineRenderer.Enabled = true;
        for (float left = duration; left > 0;)
        {
            left = MathF.Max(left - App.Clock.Delta, 0);
            phase = (phase + phaseSpeed * MathF.Tau * App.Clock.Delta * App.Random.NextSingle()) % MathF.Tau;
            int count = lineRenderer.PointCount;
            for (int i = 0; i < count; i++)
            {
                float along = phaseMod / count * i;
                lineRenderer[i] =
                    lineRenderer[i] with { X = widthAlongCurve.Evaluate(along) * horizontalMagnitude * MathF.Sin(MathF.Tau * along + phase) };
            }
            float size = sizeOverTime.Evaluate(left / duration);
            lineRenderer.Width = size + MathF.Cos(phase) * size * effectIntensityVariation;
            yield return null;
        }
        lineRenderer.Enabled = false;
        effectRoutine = null;
    }
}
