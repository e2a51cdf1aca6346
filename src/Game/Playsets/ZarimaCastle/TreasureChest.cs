using Orvane.Audio;

namespace Orvane.Playset.ZarimaCastle;

/// <summary>A chest out of which coins rain while it stands open.</summary>
public sealed class TreasureChest : TappableInteractable
{
    const string sfxCoinID = "sfx_treasure_coin", sfxChestTap = "sfx_chest_on_tap";

    public Particles ParticleSystemCoin = null!;

    string sfxCoinInstanceID = "";
    DoorContainer doorContainer = null!;
    AudioSourceAsset? audioSourceAsset;

    public override void OnTapped()
    {
        audioSourceAsset?.Play(sfxChestTap);
        base.OnTapped();
    }

    protected override void OnCreate() => (doorContainer, audioSourceAsset) = (Object.Get<DoorContainer>()!, Object.Get<AudioSourceAsset>());

    protected override void OnBegin()
    {
        doorContainer.Opening.AddListener(ChestOpening);
        doorContainer.Closing.AddListener(ChestClosing);
    }

    void ChestOpening()
    {
        sfxCoinInstanceID = audioSourceAsset?.Play(sfxCoinID) ?? "";
        ParticleSystemCoin.Play();
    }

    void ChestClosing()
    {
        audioSourceAsset?.Stop(sfxCoinInstanceID);
        ParticleSystemCoin.Stop();
    }
}
