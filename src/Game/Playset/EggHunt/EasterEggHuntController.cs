namespace Orvane.Playset;

/// <summary>
/// Eggs hidden among the props of a playset. Each one found sounds a step higher, and
/// the last turns golden. Nothing of it is saved: who comes back finds them again.
/// </summary>
public sealed class EasterEggHuntController : Component
{
    const string collectedEggSFX = "orvane-egg-0", lastEggSFX = "orvane-egg-final-collection";
    const float GoldenSeconds = .3f;

    /// <summary>Those below its object, unless the scene names others.</summary>
    public EasterEgg[] easterEggs = [];

    /// <summary>One for each egg at least; chance decides which.</summary>
    public List<Texture> eggTextures = [];
    public Particles[] collectedEggParticles = [], lastEggParticles = [];
    public AudioSourceAsset? audioAsset;

    int pickUpCount;

    public void CollectEgg(EasterEgg egg)
    {
        bool isLast = ++pickUpCount == easterEggs.Length;
        if (isLast)
        {
            egg.SetGolden(GoldenSeconds);
        }
        audioAsset?.Play(isLast ? lastEggSFX : collectedEggSFX + pickUpCount);
        foreach (var effect in isLast ? lastEggParticles : collectedEggParticles)
        {
            effect.Transform.WorldPosition = egg.Transform.WorldPosition;
            effect.Play();
        }
        egg.CollectedAnimation();
    }

    protected override void OnBegin()
    {
        if (easterEggs.Length == 0)
        {
            easterEggs = [.. Object.GetAllBelow<EasterEgg>()];
        }
        var textures = eggTextures.ToArray();
        App.Random.Shuffle(textures);
        for (int i = 0; i < easterEggs.Length; i++)
        {
            var egg = easterEggs[i];
            if (textures.Length > 0)
            {
                egg.SetTexture(textures[i % textures.Length]);
            }
            egg.Tapped.AddListener(() => CollectEgg(egg));
        }
    }
}
