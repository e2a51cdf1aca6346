namespace Orvane.Playset;

/// <summary>Plays an effect now and then.</summary>
public sealed class RandomPlayParticle : Component
{
    /// <summary>The shortest and the longest rest, in seconds.</summary>
    public Vector2 randomDelayRange = new(1, 3);

    Particles? effect;

    protected override void OnCreate() => effect = Object.Get<Particles>();
    protected override void OnActivate() => StartRoutine(PlayNowAndThen());

    IEnumerator PlayNowAndThen()
    {
        while (true)
        {
            yield return Wait.Seconds(float.Lerp(randomDelayRange.X, randomDelayRange.Y, App.Random.NextSingle()));
            if (effect is { IsPlaying: false })
            {
                effect.Play();
            }
        }
    }
}
