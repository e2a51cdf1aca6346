namespace Orvane.Playset;

/// <summary>How a sticker swells and squashes: its breath and its wobbles, as factors of its width and height.</summary>
sealed class StickerWobble
{
    const float minSize = .5f, maxSize = 2.5f;
    const float bigWobbleSpeed = 2.5f, smallWobbleSpeed = 3.5f, minBreatheSpeed = .45f, maxBreatheSpeed = .55f;
    const int bigNumWobbles = 3, smallNumWobbles = 2;

    readonly float breatheSpeed;
    readonly Vector2 breatheMagnitude, smallWobbleMagnitude;
    Vector2 breatheScale = Vector2.One, wobbleScale = Vector2.One, currentWobbleMagnitude;
    float breatheT, wobbleT, totalWobbleT, currentWobbleSpeed;
    int wobbleCounter, currentNumWobbles;

    /// <param name="size">A large sticker moves further than a small one, but by a smaller share of itself.</param>
    public StickerWobble(Vector2 size, Random random)
    {
        breatheSpeed = float.Lerp(minBreatheSpeed, maxBreatheSpeed, random.NextSingle());
        breatheMagnitude = Between(new(.007f, .0005f), new(.01f, .007f));
        smallWobbleMagnitude = Between(new(.0125f, -.0125f), new(.025f, -.025f));
        bigWobbleMagnitude = Between(new(.07f, -.07f), new(.1f, -.1f));

        Vector2 Between(Vector2 min, Vector2 max) => (min + (size - new Vector2(minSize)) / (maxSize - minSize) * (max - min)) / size;
    }

    public Vector2 bigWobbleMagnitude { get; }
    public bool wobbling { get; private set; }
    public Vector2 Scale => breatheScale * wobbleScale;

    public void StartBig() => Start(bigWobbleMagnitude, bigWobbleSpeed, bigNumWobbles);
    public void StartSmall() => Start(smallWobbleMagnitude, smallWobbleSpeed, smallNumWobbles);

    public void UpdateBreathing(float seconds)
    {
        breatheT = (breatheT + seconds * breatheSpeed) % 1;
        breatheScale = Vector2.One + breatheMagnitude * (1 + MathF.Sin(MathF.Tau * breatheT));
    }

    public void Wobble(float seconds)
    {
        wobbleT += seconds * currentWobbleSpeed;
        totalWobbleT += seconds * currentWobbleSpeed;
        if (wobbleT > 1)
        {
            wobbleT -= 1;
            if (++wobbleCounter >= currentNumWobbles)
            {
                (wobbling, wobbleCounter, totalWobbleT) = (false, 0, currentNumWobbles);
            }
        }
        float fade = 1 - totalWobbleT / currentNumWobbles;
        wobbleScale = Vector2.One + currentWobbleMagnitude * fade * MathF.Sin(MathF.Tau * wobbleT);
    }

    /// <summary>A wobble that is running hands on its count of cycles, so quick taps don't prolong it for ever.</summary>
    void Start(Vector2 magnitude, float speed, int cycles) =>
        (currentWobbleMagnitude, currentWobbleSpeed, currentNumWobbles, wobbleT, totalWobbleT, wobbling) = (magnitude, speed, cycles, 0, 0, true);
}
