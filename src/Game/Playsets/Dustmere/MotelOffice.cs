namespace Orvane.Playset.Dustmere;

/// <summary>Gives the motel's sign its sound.</summary>
public sealed class MotelOffice : Component
{
    const string motelSignAudioID = "motel_sign_sfx";

    public AudioSourceAsset audioSourceAsset = null!;

    public void PlayMotelSignSFX() => audioSourceAsset.Play(motelSignAudioID);
}
