/*
 * Runs one fade to the full colour and back for each accepted tap; a tap during the flash is
 * dropped and uses up no colour.
 */
namespace Orvane.Playset.Rumbleden;

/// <summary>Dips the arena into a colour for a moment, each time into the next.</summary>
public sealed class RumbledenLighting : ArenaLighting
{
    public Color[] cyclingLightColors = [];

    int lightIndex;

    protected override void TriggerLightEffect()
    {
        if (!isLighting)
        {
            var color = cyclingLightColors[lightIndex];
            // Needs at least one colour; with three the index goes 0, 1, 2, 0.
            lightIndex = (lightIndex + 1) % cyclingLightColors.Length;
            StartRoutine(Flash(color));
        }
    }

    IEnumerator Flash(Color color)
    {
        isLighting = true;
        Object.Sounds?.Play(SFXLightOnId);
        yield return Fade(color, goesOut: false);
        yield return Fade(color, goesOut: true);
        SetLighting(color, 0);
        Object.Sounds?.Play(SFXLightOffId);
        isLighting = false;
    }
}
