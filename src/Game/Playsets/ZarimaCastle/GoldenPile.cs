namespace Orvane.Playset.ZarimaCastle;

/// <summary>Piles of gold that spray a few coins where they are pressed. It stands on the coins' emitter.</summary>
public sealed class GoldenPile : Component
{
    const string sfxPileID = "sfx_golden_pile_tap", sfxCoinID = "sfx_treasure_coin";
    const int MostCoins = 4;

    public List<TappableInteractable> goldenPiles = [];

    Particles coinParticleSystem = null!;

    protected override void OnCreate()
    {
        coinParticleSystem = Object.Get<Particles>()!;
        goldenPiles.ForEach(pile => pile.Pressed.AddListener(OnPressed));
    }

    void OnPressed(SceneObject tappedObject, RayHit hit)
    {
        Object.Sounds?.Play(sfxPileID);
        Transform.WorldPosition = hit.Point;
        Transform.LookAt(hit.Point + hit.Normal);
        coinParticleSystem.Emit(App.Random.Next(1, MostCoins + 1));
        Object.Sounds?.Play(sfxCoinID);
    }
}
