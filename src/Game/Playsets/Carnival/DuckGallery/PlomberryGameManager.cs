/*
 * Passes water on to whatever it meets and runs the feast. Each pistol's OnHit leads to the OnHit
 * here, which looks up the duck or prize that owns the collider. The ducks keep their own
 * IsKnockedOver; OnTick only watches those flags, and Celebrate clears them as its last step,
 * which opens the next round.
 */
namespace Orvane.Playset.CubbyhillCarnival;

/// <summary>Tells ducks, prizes and stickers when water meets them. When all ducks lie there is a feast, and they stand up again.</summary>
public sealed class PlomberryGameManager : Component, IInteractable
{
    const string sfxIdGameWin = "GameWin", sfxIdGameReset = "GameReset";
    const int SignFlashes = 5;
    const float SignSeconds = .25f;

    public PlomberryDuck[] ducks = [];
    public PlomberryPrize[] prizes = [];
    public PlomberryWaterPistol[] waterPistols = [];
    public Particles[] streamerParticles = [];

    /// <summary>The ducks lie until the last scrap of it has gone.</summary>
    public Particles confettiParticleSystem = null!;
    public Renderer signGlow = null!;
    public PlomberryLights flashingLights = null!;
    public int numTimesToFlashLights = 8;

    Routine? winAnimationRoutine;

    public void OnStart()
    {
        foreach (var pistol in waterPistols)
        {
            pistol.OnHit.AddListener(OnHit);
        }
    }

    protected override void OnTick()
    {
        // The flags stay set during the whole feast, so without the look at the running routine
        // every tick would start another.
        if (winAnimationRoutine is not { IsRunning: true } && Array.TrueForAll(ducks, static duck => duck.IsKnockedOver))
        {
            winAnimationRoutine = StartRoutine(Celebrate());
        }
    }

    void OnHit(Collider collider)
    {
        foreach (var duck in ducks)
        {
            if (duck.Collider == collider)
            {
                duck.OnHit();
                break;
            }
        }
        foreach (var prize in prizes)
        {
            if (prize.Colliders.Contains(collider))
            {
                prize.OnHit();
                break;
            }
        }
        collider.Object.Get<StickerController>()?.TransformController.WobbleSubtle();
    }

    IEnumerator Celebrate()
    {
        yield return Wait.Seconds(.3f);
        flashingLights.Flash(numTimesToFlashLights);
        Object.Sounds?.Play(sfxIdGameWin);
        confettiParticleSystem.Play();
        // Runs beside this routine and is not waited for: five times .25 s dark and .25 s lit make
        // 2.5 s.
        StartRoutine(FlashSign());
        yield return Wait.Seconds(.7f);
        foreach (var streamer in streamerParticles)
        {
            streamer.Play();
        }
        // Ends at the first look that finds no particles, so it has to come after Play.
        yield return Wait.While(() => confettiParticleSystem.HasParticles);
        Object.Sounds?.Play(sfxIdGameReset);
        foreach (var duck in ducks)
        {
            // The duck's own tick does the rest: its push drains from 1.5 at 1.3 a second, so it
            // lies still for about .4 s more and is upright after about 1.15 s.
            duck.IsKnockedOver = false;
        }
    }

    IEnumerator FlashSign()
    {
        for (int i = 0; i < SignFlashes; i++)
        {
            yield return Wait.Seconds(SignSeconds);
            signGlow.Enabled = true;
            yield return Wait.Seconds(SignSeconds);
            signGlow.Enabled = false;
        }
    }
}
