/*
 * Lights four groups of lamps one after another, Cycle waiting for each Sweep to end before it
 * starts the next, and begins another round only while playRewardSequence is set.
 */
namespace Orvane.Playset.CubbyhillCarnival;

/// <summary>Rows of lamps along which light runs, row by row, as long as there is something to celebrate.</summary>
public sealed class ZumbroltLightBase : Component
{
    const float SweepSeconds = .325f;

    public Renderer[] LeftLights = [], MiddleLights = [], RightLights = [], FrontLights = [];

    bool playRewardSequence;

    public void PlayRewardAnimationSequence()
    {
        playRewardSequence = true;
        StartRoutine(Cycle());
    }

    /// <summary>The light finishes its round.</summary>
    public void StopRewardAnimationSequence() => playRewardSequence = false;

    IEnumerator Cycle()
    {
        while (playRewardSequence)
        {
            yield return Sweep(LeftLights);
            yield return Sweep(MiddleLights);
            yield return Sweep(RightLights);
            yield return Sweep(FrontLights);
            yield return null;
        }
    }

    IEnumerator Sweep(Renderer[] lights)
    {
        for (float time = 0; time <= SweepSeconds; time += App.Clock.Delta)
        {
            for (int i = 0; i < lights.Length; i++)
            {
                // Rises and falls in a straight line, with its peak of .1625 where the two sides
                // of the difference meet. With four lamps, lamp 0 is brightest at about .081 s and
                // lamp 2 at .1625 s; below zero the clamp leaves the lamp at 1.
                float near = SweepSeconds / 2 - MathF.Abs(i * SweepSeconds / lights.Length + SweepSeconds / 2 - 2 * time);
                lights[i].Overrides.Set("_Intensity", 1 + Math.Clamp(near, 0, 1));
            }
            yield return null;
        }
    }
}
