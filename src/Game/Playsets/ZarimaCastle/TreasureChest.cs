/*
 * Plays a sound of its own for each tap, but leaves the coins to the door's events: they and their
 * sound start at Opening and stop at Closing. The container is fetched in OnCreate because OnBegin
 * subscribes to it.
 */
namespace Orvane.Playset.ZarimaCastle;

/// <summary>A chest out of which coins rain while it stands open.</summary>
public sealed class TreasureChest : TappableInteractable
{
    const string sfxCoinID = "sfx_treasure_coin", sfxChestTap = "sfx_chest_on_tap";

    public Particles ParticleSystemCoin = null!;

    string sfxCoinInstanceID = "";
    DoorContainer doorContainer = null!;

    public override void OnTapped()
    {
        Object.Sounds?.Play(sfxChestTap);
        base.OnTapped();
    }

    protected override void OnCreate() => doorContainer = Object.Get<DoorContainer>()!;

    protected override void OnBegin()
    {
        doorContainer.Opening.AddListener(ChestOpening);
        doorContainer.Closing.AddListener(ChestClosing);
    }

    void ChestOpening()
    {
        // Kept for ChestClosing, which stops this one playing by the ID that Play gave back.
        sfxCoinInstanceID = Object.Sounds?.Play(sfxCoinID) ?? "";
        ParticleSystemCoin.Play();
    }

    void ChestClosing()
    {
        Object.Sounds?.Stop(sfxCoinInstanceID);
        ParticleSystemCoin.Stop();
    }
}
