namespace Orvane.Painting;

/// <summary>A layer's own chance. It can be started again, so a stroke that is drawn anew gets the same dabs.</summary>
public sealed class RandomInstance
{
    static int randomSeedAccumulator;

    readonly int randomSeed = ++randomSeedAccumulator;
    Random random;

    public RandomInstance() => random = new Random(randomSeed);

    public void Reset() => random = new Random(randomSeed);
    public int Range(int min, int max) => random.Next(min, max);
    public int Next() => random.Next();
}
