/*
 * Crossfades two songs by the X position of the camera. OnAwake prepares the slots and puts both
 * sources into one mixer group, OnBegin chooses the starting side without a fade, and OnTick moves
 * crossfadeT towards the current side. The slots receive the same value and multiply it into their
 * own loudness.
 */
namespace Orvane.Playset.Kavuro;

/// <summary>The grasslands and the fossil garden have a song each; the one that the camera looks at is heard.</summary>
public sealed class CemetaryMusicController : Component, IInteractable
{
    public CemetaryMusicSlot[] musicSlots = [];
    public AudioSource cemetaryAudioSource = null!, grasslandsAudioSource = null!;
    public LatchSettings latchSettings = null!;

    Transform cameraTransform = null!;
    bool isFadingRight;

    /// <summary>1 in the fossil garden, 0 in the grasslands.</summary>
    float crossfadeT;

    public void OnAwake()
    {
        foreach (var slot in musicSlots)
        {
            // Init finds the components that the slot's own tick uses, so it has to come before
            // that.
            slot.Init();
        }
        cemetaryAudioSource.Group = grasslandsAudioSource.Group =
            App.Assets.Load<AudioMixer>("Audio/MainMixer")?.Find("BackgroundMusic").FirstOrDefault();
    }

    protected override void OnBegin()
    {
        cameraTransform = GetService<CameraController>()!.Transform;
        isFadingRight = cameraTransform.WorldPosition.X > latchSettings.xPosition;
        crossfadeT = isFadingRight ? 1 : 0;
    }

    protected override void OnTick()
    {
        // The border shifts away from the side the camera is on: with xPosition 10 and width 2 the
        // garden is entered above 12 and left at 8, so small movements between them don't switch
        // the song.
        float threshold = latchSettings.xPosition + (isFadingRight ? -latchSettings.width : latchSettings.width);
        isFadingRight = cameraTransform.WorldPosition.X > threshold;
        // A whole fade takes one second, and turning back halfway goes on from the share reached.
        crossfadeT = Math.Clamp(crossfadeT + (isFadingRight ? App.Clock.Delta : -App.Clock.Delta), 0, 1);
        cemetaryAudioSource.Volume = crossfadeT;
        grasslandsAudioSource.Volume = 1 - crossfadeT;
        foreach (var slot in musicSlots)
        {
            slot.PositionVolume = crossfadeT;
        }
    }
}
