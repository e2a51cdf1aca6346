namespace Orvane.Playset.CubbyhillCarnival;

/// <summary>A prize at the dart gallery: it wobbles for a finger and for a dart, each in its own way.</summary>
public sealed class BaseZumbroltPrize : WobbleOnTapInteractable
{
    const string Dart = "BlasterDart";

    public string audioId = "";
    public AudioSourceAsset audioAsset = null!;

    public override void OnAwake()
    {
        base.OnAwake();
        scaleOffset = float.Lerp(.25f, .75f, App.Random.NextSingle());
        wobbleSpeed = float.Lerp(1.5f, 3, App.Random.NextSingle());
    }

    public override void OnTapped()
    {
        base.OnTapped();
        audioAsset.Play(audioId);
    }

    protected override void OnContactEnter(Contact contact)
    {
        if (contact.Object.Name.Contains(Dart))
        {
            OnTapped();
        }
    }
}
