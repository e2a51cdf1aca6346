namespace Orvane.Playset.CubbyhillCarnival;

/// <summary>Chains of bulbs that share one material, and so flash together.</summary>
public sealed class PlomberryLights : Component, IInteractable
{
    const string FlashAmount = "_FlashAmount";

    /// <summary>Seconds from dark to light, and back.</summary>
    public float flashTime = .2f;

    Material lightsMaterial = null!;
    Routine? flashing;

    public void OnAwake() => lightsMaterial = Object.Get<Renderer>()!.Materials[^1];

    /// <summary>They end alight, and so the next flashes begin by going out. Nothing happens while they flash.</summary>
    public void Flash(int numTimes)
    {
        if (flashing is not { IsRunning: true })
        {
            flashing = StartRoutine(DoFlash(numTimes));
        }
    }

    IEnumerator DoFlash(int numFlashes)
    {
        for (int count = 0; count < numFlashes;)
        {
            bool rises = lightsMaterial.Properties.GetFloat(FlashAmount) == 0;
            yield return Utils.DoActionForDuration(flashTime, share => lightsMaterial.Properties.Set(FlashAmount, rises ? share : 1 - share));
            count += rises ? 1 : 0;
        }
    }
}
