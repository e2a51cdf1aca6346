namespace Orvane.Playset.Glimmerholt;

/// <summary>The arch over the gate. It greets with rockets and lamps, and does so again at a tap or for whoever steps onto its balcony.</summary>
public sealed class EntryArch : TriggerableObject
{
    public Animator animator = null!;
    public ExteriorFireworks fireworks = null!;
    public Particles[] archParticles = [];
    public SlotInteractable triggerslot = null!;
    public AudioSourceAsset audioSource = null!;

    public override void Trigger()
    {
        fireworks.Trigger();
        StartRoutine(DelayedArch());
    }

    protected override void OnBegin()
    {
        triggerslot.StickerPlaced.AddListener(OnStickerPlaced);
        Intro();
    }

    void OnStickerPlaced(StickerController sticker) => Trigger();

    void Intro()
    {
        StartRoutine(DelayedFireworks());
        StartRoutine(DelayedArch());
    }

    IEnumerator DelayedFireworks()
    {
        yield return Wait.Seconds(1.5f);
        audioSource.Play("bootup");
        fireworks.Trigger();
    }

    IEnumerator DelayedArch()
    {
        yield return Wait.Seconds(4.5f);
        foreach (var lamp in archParticles)
        {
            lamp.Play();
        }
        yield return Wait.Seconds(.1f);
        audioSource.Play("arc");
        animator.Play("Arch");
    }
}
