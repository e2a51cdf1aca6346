namespace Orvane.Playset;

/// <summary>Rockets that rise by chance one after the other, each with its bang.</summary>
public static class RocketVolley
{
    const string missileExplosionKey = "sfx_firework_background";
    const float LongestDelay = 1.25f, SecondsToBurst = 1.25f;

    /// <param name="owner">Ends it when it goes. Its object has the sounds.</param>
    /// <returns>Steps at whose end all rockets are on their way.</returns>
    public static IEnumerator PlayFireworks(Component owner, Particles[] rockets, float shortestWait, float longestWait)
    {
        var random = App.Current.Random;
        yield return Wait.Seconds(float.Lerp(shortestWait, longestWait, random.NextSingle()));
        foreach (var rocket in rockets)
        {
            float delay = LongestDelay * random.NextSingle();
            rocket.PlayAfter(delay);
            owner.CallLater(() => owner.Object.Sounds?.Play(missileExplosionKey), delay + SecondsToBurst);
        }
    }
}
