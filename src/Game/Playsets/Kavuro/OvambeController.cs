/*
 * Carries a sticker through the cycle Idle, Lift, Descend. The slot's events lead to RaiseSticker,
 * which starts effects, sounds and animation, and OnTick eases the slot's tilt for as long as the
 * state is Lift. Removal starts the DescendSticker routine, which ends the effects, waits, puts
 * the slot back and only then returns to Idle.
 */
namespace Orvane.Playset.Kavuro;

/// <summary>The old shoebill lifts whoever stands on his tray, with rays of light and birds, and lowers the tray when the guest has gone.</summary>
public sealed class OvambeController : Component, IInteractable
{
    const string ovambeLiftSfxID = "sfx_kvr_OvambeLift", ovambeGodraySfxID = "sfx_kvr_OvambeGodray", ovambeBirdsSfxID = "sfx_kvr_Birds";
    const string ovambeLiftAnimParam = "Lifting";
    const float TiltSpeed = 2;

    public Animator ovambeAnimator = null!;
    public Particles ovambeGodray = null!;

    /// <summary>Stands at 0 below what the animation moves.</summary>
    public SlotInteractable slotInteractable = null!;
    public Particles birds = null!;
    public Vector3 stickerTiltOnLift = Vector3.One;
    public AudioSourceAsset audioSourceAsset = null!;

    State state;

    public enum State { Idle = 0, Lift = 1, Descend = 2 }

    public void OnStart()
    {
        // A loaded sticker goes straight to RaiseSticker, whatever the state; a placed one passes
        // OnStickerPlaced, which lets it through from Idle alone.
        slotInteractable.StickerLoadedInSlot.AddListener(RaiseSticker);
        slotInteractable.StickerPlaced.AddListener(OnStickerPlaced);
        slotInteractable.StickerRemoved.AddListener(OnStickerRemoved);
    }

    protected override void OnTick()
    {
        if (state == State.Lift)
        {
            var slot = slotInteractable.Transform;
            // Slerp starts from the present turn, so a Delta of .02 closes 4% of the angle still
            // left: quick at first, slower near the goal.
            slot.Turn = Quaternion.Slerp(slot.Turn, Angles.ToTurn(stickerTiltOnLift), TiltSpeed * App.Clock.Delta);
        }
    }

    void OnStickerPlaced()
    {
        if (state == State.Idle)
        {
            RaiseSticker();
        }
    }

    void OnStickerRemoved() => StartRoutine(DescendSticker());

    void RaiseSticker()
    {
        state = State.Lift;
        ovambeGodray.Play();
        birds.Play();
        audioSourceAsset.Play(ovambeLiftSfxID);
        audioSourceAsset.Play(ovambeBirdsSfxID);
        audioSourceAsset.Play(ovambeGodraySfxID);
        ovambeAnimator.SetBool(ovambeLiftAnimParam, true);
    }

    /// <summary>Nobody can step on the tray on its way down.</summary>
    IEnumerator DescendSticker()
    {
        // Leaving Lift at once keeps OnTick from tilting the slot further during the descent.
        state = State.Descend;
        slotInteractable.CollisionMesh?.Enabled = false;
        ovambeAnimator.SetBool(ovambeLiftAnimParam, false);
        ovambeGodray.Stop();
        birds.Stop();
        yield return Wait.Seconds(ovambeAnimator.StateLength);
        var slot = slotInteractable.Transform;
        (slot.Position, slot.Turn, slot.Scale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
        state = State.Idle;
        slotInteractable.CollisionMesh?.Enabled = true;
    }
}
