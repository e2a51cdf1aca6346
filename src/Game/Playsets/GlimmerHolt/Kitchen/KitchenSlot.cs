/*
 * Follows the sticker in one seat and animates it while dishes are eaten at the table. The slot's
 * events set or clear sticker, which is read through Diner. Munch and WatchEating start timed
 * routines that resize, tint and turn the guest; a good dish ends in CheerForAWhile, which sets
 * state so that OnTick runs the dance. When the guest leaves, its size and colour are restored and
 * the routines stopped.
 */
namespace Orvane.Playset.Glimmerholt;

/// <summary>
/// A place at the table: who sits there eats, turns to those who eat, and cheers.
/// It turns itself towards them, so it is an object of its own beside the slot.
/// </summary>
public sealed class KitchenSlot : Component
{
    public enum StickerState { IDLE, EATING, CHEERING }

    const float CheerSeconds = 3, DisgustSeconds = 1.4f;
    static readonly Color disgust = Color.Parse("#B5D67C");

    public SlotInteractable Slot = null!;

    /// <summary>Where a dish lands.</summary>
    public Transform dishSlot = null!;
    public Particles? confetti;
    public int slotIndex;

    /// <summary>Half as large again as those who sit here, for a playset with stickers of size 1.</summary>
    public Vector3 def_stickerScale = new(2, 2, 1);

    StickerController? sticker;
    StickerState state;
    GuestDance dance = null!;
    float maxSpinRotation;

    /// <summary>A dish waits here.</summary>
    public bool dishOccupied { get; set; }
    public bool stickerOccupied => Slot.IsOccupied;
    /// <summary>
    /// Also null once the sticker is destroyed without having been removed from the slot, so a
    /// routine can outlive its guest.
    /// </summary>
    public StickerController? Diner => sticker is { IsAlive: true } ? sticker : null;

    /// <summary>
    /// The default 2 gives 2 / 1.5 = 1.33 times the sticker scale.
    /// </summary>
    Vector3 SeatScale => def_stickerScale / 1.5f * StickerFactory.stickerScale;

    public void Munch(bool stinky) => StartRoutine(MunchRoutine(stinky));

    /// <summary>
    /// A guest that is eating itself is left alone, and both seats need a living guest.
    /// </summary>
    public void WatchEating(KitchenSlot eater, bool stinky)
    {
        if (state != StickerState.EATING && Diner is { } watcher && eater.Diner is { } eating)
        {
            StartRoutine(Watch(watcher, eater, eating, stinky));
        }
    }

    /// <summary>
    /// Only switches the state; OnTick does the dancing. The guest's rotation is left as it is, so
    /// CheerForAWhile straightens it afterwards.
    /// </summary>
    public void Cheer(bool enable)
    {
        state = enable ? StickerState.CHEERING : StickerState.IDLE;
        if (!enable)
        {
            confetti?.Stop();
        }
    }

    public void ClearStickerFX()
    {
        if (Diner is { } diner)
        {
            StartRoutine(Clear(diner.Object));
        }

        static IEnumerator Clear(SceneObject diner)
        {
            StopAll(diner);
            yield return Wait.Seconds(1);
            // Catches what was started during that second.
            StopAll(diner);
        }

        static void StopAll(SceneObject diner)
        {
            foreach (var effect in diner.GetAllBelow<Particles>())
            {
                effect.Stop();
            }
        }
    }

    protected override void OnCreate()
    {
        Slot.StickerPlaced.AddListener(OnStickerPlaced);
        Slot.StickerRemoved.AddListener(OnStickerRemoved);
        Slot.StickerLoadedInSlot.AddListener(OnStickerLoadedInSlot);
        Reset();
    }

    protected override void OnTick()
    {
        if (state == StickerState.CHEERING && Diner is { } diner)
        {
            dance.CheeringSticker(diner, maxSpinRotation, App.Clock.Delta, confetti);
        }
    }

    void OnStickerPlaced(StickerController placed)
    {
        sticker = placed;
        Reset();
    }

    void OnStickerLoadedInSlot(StickerController loaded) => OnStickerPlaced(loaded);

    void OnStickerRemoved()
    {
        // Size and tint go first because they reach the guest through Diner, which is null once
        // sticker is cleared. Stopping the routines keeps an unfinished munch from acting on the
        // next guest.
        Resize(SeatScale);
        Tint(Color.White);
        Cheer(false);
        Slot.ResetSlotHighlight();
        sticker = null;
        StopRoutines();
    }

    void Reset()
    {
        (dance, state) = (GuestDance.Cheering(), StickerState.IDLE);
        // 20 to 49, since the upper bound is exclusive.
        maxSpinRotation = App.Random.Next(20, 50);
        Diner?.TransformController.SetInteractableRotation(Vector3.Zero);
        Resize(SeatScale);
    }

    /// <summary>A sticker that looks the other way stays turned round.</summary>
    void Resize(Vector3 scale)
    {
        if (Diner is { } diner)
        {
            diner.Transform.Scale = Vector3.CopySign(scale, diner.Transform.Scale);
        }
    }

    /// <summary>It widens, bobs up once, chews and swallows.</summary>
    IEnumerator MunchRoutine(bool stinky)
    {
        state = StickerState.EATING;
        for (float time = 0; time < .5f; time += App.Clock.Delta)
        {
            var seat = SeatScale;
            // Time ends at .5, so the guest grows 10% wider, while the sine runs half a wave: up
            // by .1 at .25 seconds and back at .5.
            Resize(new Vector3(seat.X * (1 + .2f * time), seat.Y + .1f * MathF.Sin(2 * MathF.PI * time), seat.Z * (1 + .2f * time)));
            yield return null;
        }
        yield return Wait.Seconds(1.5f);
        Resize(SeatScale);
        // EATING ends here, so from now on WatchEating may turn this guest again, even during its
        // own reaction.
        state = StickerState.IDLE;
        yield return stinky ? PullFace() : CheerForAWhile();
    }

    /// <summary>It turns green and shakes itself.</summary>
    IEnumerator PullFace()
    {
        Tint(disgust);
        for (float time = 0; time < DisgustSeconds; time += App.Clock.Delta)
        {
            // The swing of 9 shrinks evenly to nothing: at .7 of the 1.4 seconds it is 4.5.
            Diner?.TransformController.SetInteractableRotation(new Vector3(0, 0, 9 * MathF.Sin(26 * time) * (1 - time / DisgustSeconds)));
            yield return null;
        }
        Diner?.TransformController.SetInteractableRotation(Vector3.Zero);
        Tint(Color.White);
    }

    void Tint(Color color) => Diner?.MeshRenderer.Overrides.Set("_Color", color);

    IEnumerator Watch(StickerController watcher, KitchenSlot eater, StickerController eating, bool stinky)
    {
        Log.Detail(eater.Object.Name);
        var startRot = watcher.Transform.WorldTurn;
        Transform.LookAt(eating.Transform.WorldPosition);
        var targetRot = Angles.Look(watcher.Transform.WorldPosition - eater.Transform.WorldPosition, Vector3.UnitY);
        for (float time = 0; time < .5f && watcher.IsAlive; time += App.Clock.Delta)
        {
            // The seconds serve as the share, so the turn stops halfway, at .5.
            watcher.Transform.WorldTurn = Quaternion.Lerp(startRot, targetRot, time);
            yield return null;
        }
        var turned = Quaternion.Lerp(startRot, targetRot, .5f);      // no further: guests are flat, and would be gone
        yield return Wait.Seconds(.5f);
        // Takes .2 seconds to pass from the turned pose into the sway of the dance, whose angle is
        // asked for anew in each frame.
        for (float share = 0; share < 1; share += App.Clock.Delta / .2f)
        {
            var sway = Angles.ToTurn(new Vector3(0, dance.Angle(maxSpinRotation), 0));
            Diner?.TransformController.SetInteractableRotation(Angles.FromTurn(Quaternion.Lerp(turned, sway, share)));
            yield return null;
        }
        Diner?.TransformController.SetInteractableRotation(Vector3.Zero);
        if (!stinky)
        {
            yield return CheerForAWhile();
        }
    }

    IEnumerator CheerForAWhile()
    {
        Cheer(true);
        confetti?.Play();
        yield return Wait.Seconds(CheerSeconds);
        Cheer(false);
        Diner?.TransformController.SetInteractableRotation(Vector3.Zero);
    }
}
