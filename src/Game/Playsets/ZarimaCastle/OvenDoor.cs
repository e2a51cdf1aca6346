/*
 * Ties fire and sound to the door's own events, not to the tap. OnBegin subscribes to the
 * container's Opening and Closing, and each handler switches flames and torch sound together, so
 * the two stay in step.
 */
namespace Orvane.Playset.ZarimaCastle;

/// <summary>An oven whose fire burns while its door stands open.</summary>
public sealed class OvenDoor : TappableInteractable
{
    const string sfxTorch = "sfx_oven_torch";

    public Particles flameSystem = null!;
    public DoorContainer doorContainer = null!;

    protected override void OnBegin()
    {
        doorContainer.Opening.AddListener(DoorOpening);
        doorContainer.Closing.AddListener(DoorClosing);
    }

    void DoorOpening()
    {
        flameSystem.Play();
        doorContainer.Object.Sounds?.Toggle(sfxTorch, true);
    }

    void DoorClosing()
    {
        flameSystem.Stop();
        doorContainer.Object.Sounds?.Toggle(sfxTorch, false);
    }
}
