namespace Orvane.Playset.Glimmerholt;

/// <summary>Counts the candies that were found, by showing them.</summary>
public sealed class CandyHuntUI : Component
{
    const string Pictures = "Content/Orvane/IPs/glimmer_holt_halloween/Pack1/Playsets/glimmer_holt_halloween/Textures/UI/GLH_candy_counter_";
    const float FadeSeconds = .4f;

    /// <summary>Filled from the top.</summary>
    public Image[] candySprites = [];
    public int collectedIndex;

    /// <summary>They have left the counter for the cauldron.</summary>
    public bool AreServed { get; set; }

    /// <summary>Fades all of it.</summary>
    public CanvasGroup plate = null!;

    public void AcquireCandy(HalloweenCandy candy)
    {
        if (collectedIndex < candySprites.Length)
        {
            var place = candySprites[collectedIndex++];
            place.Texture = GetCandySprite(candy.colorName());
            place.Transform.PunchScale(new System.Numerics.Vector3(.5f), .6f, perSecond: 3, elasticity: .3f);
        }
    }

    /// <summary>Nobody looks for candies in the kitchen, nor when all of them hang over the cauldron: some would hang behind the counter.</summary>
    protected override void OnTick()
    {
        float goal = AreServed || PlaysetAddonService.Current?.GetCurrentAddonController() != null ? 0 : 1, step = App.Clock.Delta / FadeSeconds;
        plate.Alpha += Math.Clamp(goal - plate.Alpha, -step, step);
    }

    public static Texture? GetCandySprite(string colorName) => Cauldron.LoadPicture(Pictures + colorName);
}
