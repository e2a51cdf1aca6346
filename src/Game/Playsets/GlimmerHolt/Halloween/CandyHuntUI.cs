namespace Orvane.Playset.Glimmerholt;

/// <summary>Counts the candies that were found, by showing them.</summary>
public sealed class CandyHuntUI : Component
{
    const string Pictures = "Content/Orvane/IPs/glimmer_holt_halloween/Pack1/Playsets/glimmer_holt_halloween/Textures/UI/GLH_candy_counter_";

    /// <summary>Filled from the top.</summary>
    public Image[] candySprites = [];
    public int collectedIndex;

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

    /// <summary>Nobody looks for candies in the kitchen.</summary>
    protected override void OnTick() => plate.Alpha = PlaysetAddonService.Current?.GetCurrentAddonController() == null ? 1 : 0;

    public static Texture? GetCandySprite(string colorName) => Cauldron.LoadPicture(Pictures + colorName);
}
