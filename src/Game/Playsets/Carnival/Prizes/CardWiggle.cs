namespace Orvane.Playset.CubbyhillCarnival;

/// <summary>Lets a card sway like a thing in the sea: stronger and stronger, then calmer and calmer.</summary>
static class CardWiggle
{
    public static IEnumerator Wiggle(this Renderer card, float maxAmplitude, float rampUpTime, float rampDownTime)
    {
        float time = 0;
        yield return Utils.DoActionForDuration(rampUpTime, share => Bend(share));
        yield return Utils.DoActionForDuration(rampDownTime, share => Bend(1 - share));

        void Bend(float strength)
        {
            card.Overrides.Set("_Amplitude", maxAmplitude * strength);
            card.Overrides.Set("_InputTime", time);
            time += App.Current.Clock.Delta;
        }
    }
}
