/*
 * Fades between rest and lightColor, one way for each accepted tap, through the base class's Fade.
 * isLighting turns taps away while a fade runs.
 */
namespace Orvane.Playset.Rumbleden;

/// <summary>Lights the arena in its colour until the next tap. Meanwhile its switches are gone.</summary>
public sealed class RumbledenLightToggle : ArenaLighting
{
    public Color lightColor = Color.White;

    bool isLightLit;

    protected override void TriggerLightEffect()
    {
        if (!isLighting)
        {
            StartRoutine(Toggle());
        }
    }

    IEnumerator Toggle()
    {
        ShowTriggers(false);
        isLighting = true;
        Object.Sounds?.Play(SFXLightOnId);
        // isLightLit still holds the old state here: false runs the light from 0 to 1, true from 1
        // to 0.
        yield return Fade(lightColor, goesOut: isLightLit);
        Object.Sounds?.Play(SFXLightOffId);
        (isLighting, isLightLit) = (false, !isLightLit);
        yield return Wait.PhysicsStep;
        ShowTriggers(true);
    }

    void ShowTriggers(bool show)
    {
        foreach (var trigger in triggers)
        {
            trigger.Object.ActiveSelf = show;
        }
    }
}
