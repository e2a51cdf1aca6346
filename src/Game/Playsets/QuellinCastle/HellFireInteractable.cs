/*
 * Ties a slot to fire, sounds, ghosts and a change of the throne room's material. A placed sticker
 * starts the whole show; a loaded one gets just the floor and the fire. DissolveFloor grows
 * _Radius, OnLateTick turns it into _InvRadius round the guest, and ResetFloor closes the hole
 * when the guest leaves and puts the default material back. Both floor routines go through Change.
 * hellFireState says which stage is on, and OnStart has to store the default material before the
 * first change.
 */
namespace Orvane.Playset.QuellinCastle;

/// <summary>
/// The spot over the chilli stove. Who stands there is wrapped in hot steam, burnt toast rises as ghosts, and the floor of the throne room
/// melts away round him. When he leaves, all is whole again.
/// </summary>
public sealed class HellFireInteractable : Component, IInteractable
{
    public enum HellFireState { None, Idle, Intro, Outro }

    const string ScrollAmountID = "_ScrollAmount", RadiusID = "_Radius", TransformPositionID = "_TransformPosition", InvRadiusID = "_InvRadius";
    const string ThroneRoomKey = "quellin_castle_1_throne_room";
    const string sfxHellFireSpawnKey = "sfx_hellfire_spawn", sfxHellFireMarkKey = "sfx_hellfire_mark", sfxHellFireLoopKey = "sfx_hellfire_loop";
    const float radiusAmount = 10, SmallestRadius = .001f, ClosedInvRadius = 40, DissolveSeconds = 1.8f, ResetSeconds = .2f, GhostSeconds = 2.5f;

    public SlotInteractable slot = null!;
    public Particles spawnEffect = null!, hellFireEffect = null!, spawnDissolveEffect = null!;

    /// <summary>Marks the empty spot.</summary>
    public Particles slotPlacementEffect = null!;

    /// <summary>How far the ghosts have risen, and how much of the floor is gone: 0 to 1.</summary>
    public Curve ghostCurve = Curve.Smooth((0, 0), (1, 1)), radiusCurve = Curve.Smooth((0, 0), (1, 1));
    public Renderer[] ghostRenderer = [];
    public Material dissolveMaterial = null!;
    public AudioSourceAsset audioSourceAsset = null!;

    Renderer throneRoom = null!;
    Material throneRoomDefaultMat = null!;
    Transform? stickerTransform;
    string markLoopId = "", effectLoopId = "";
    HellFireState hellFireState;

    /// <summary>The floor melts or closes, never both.</summary>
    Routine? dissolveRoutine;
    Routine? ghosts;

    public void OnStart()
    {
        // At least one object with this tag is needed; the first one found is used.
        throneRoom = App.Scenes.FindTagged(ThroneRoomKey)[0].Get<Renderer>()!;
        throneRoomDefaultMat = throneRoom.Own;
        slot.StickerPlaced.AddListener(OnStickerPlaced);
        slot.StickerLoadedInSlot.AddListener(OnStickerLoaded);
        slot.StickerRemoved.AddListener(OnStickerRemoved);
    }

    /// <summary>The hole stays round whoever stands in it.</summary>
    protected override void OnLateTick()
    {
        // Once the floor has melted the state is Idle, and the hole is no longer moved. Once the
        // guest has left, stickerTransform is null, and _InvRadius is left to ResetFloor.
        if (stickerTransform is { Object.IsAlive: true } && hellFireState is HellFireState.Intro or HellFireState.Outro)
        {
            var floor = throneRoom.Own.Properties;
            floor.Set(TransformPositionID, stickerTransform!.WorldPosition);
            // A radius of 10 gives .1. The lower bound keeps a radius of 0, as at the start of the
            // melting, from being divided by; it gives 1000.
            floor.Set(InvRadiusID, 1 / MathF.Max(floor.GetFloat(RadiusID), SmallestRadius));
        }
    }

    void OnStickerPlaced(StickerController sticker)
    {
        audioSourceAsset.Stop(markLoopId);
        slotPlacementEffect.Stop(clear: true);
        stickerTransform = sticker.Transform;
        if (hellFireState is HellFireState.Intro or HellFireState.Outro)
        {
            return;
        }
        audioSourceAsset.Play(sfxHellFireSpawnKey);
        effectLoopId = audioSourceAsset.Play(sfxHellFireLoopKey);
        hellFireState = HellFireState.Intro;
        StopRoutine(ghosts);        // the last guest's would take them away
        ghosts = StartRoutine(RaiseGhosts());
        Change(DissolveFloor());
        spawnEffect.Play();
    }

    /// <summary>
    /// No spawn sounds or ghosts here: the fire starts at once, whereas for a placed guest
    /// RaiseGhosts starts it after a yield.
    /// </summary>
    void OnStickerLoaded(StickerController sticker)
    {
        (hellFireState, stickerTransform) = (HellFireState.Intro, sticker.Transform);
        slotPlacementEffect.Stop(clear: true);
        Change(DissolveFloor());
        hellFireEffect.Play();
    }

    void OnStickerRemoved()
    {
        audioSourceAsset.Stop(effectLoopId);
        hellFireState = HellFireState.Outro;
        hellFireEffect.Stop(clear: true);
        spawnEffect.Stop(children: false);
        spawnDissolveEffect.Play();
        Change(ResetFloor());
        stickerTransform = null;
        markLoopId = audioSourceAsset.Play(sfxHellFireMarkKey);
        slotPlacementEffect.Play();
    }

    void Change(IEnumerator floor)
    {
        // A DissolveFloor stopped here never gets to set Idle, so it cannot overwrite the state
        // that a leaving guest has set.
        StopRoutine(dissolveRoutine);
        dissolveRoutine = StartRoutine(floor);
    }

    IEnumerator DissolveFloor()
    {
        throneRoom.Replace(dissolveMaterial);
        var floor = throneRoom.Own.Properties;
        yield return Utils.DoActionForDuration(DissolveSeconds, share => floor.Set(RadiusID, radiusCurve.Evaluate(share) * radiusAmount));
        hellFireState = HellFireState.Idle;
    }

    IEnumerator ResetFloor()
    {
        hellFireState = HellFireState.None;
        var floor = throneRoom.Own.Properties;
        yield return null;
        if (!floor.Has(InvRadiusID))
        {
            yield break;
        }
        // Starts from the hole as it stands, so one that is still opening closes without a jump.
        float from = floor.GetFloat(InvRadiusID);
        // It is the inverse that is blended, so the hole shrinks fastest at first: from .1 towards
        // 40 it is 4.09 after a tenth of the time, a radius of about .24 instead of 10.
        yield return Utils.DoActionForDuration(ResetSeconds, share => floor.Set(InvRadiusID, float.Lerp(from, ClosedInvRadius, share)));
        // Comes last, since the closing is drawn with the dissolve material.
        throneRoom.Replace(throneRoomDefaultMat);
    }

    IEnumerator RaiseGhosts()
    {
        ShowGhosts(true);
        Scroll(0);
        yield return null;
        hellFireEffect.Play();
        yield return Utils.DoActionForDuration(GhostSeconds, share => Scroll(ghostCurve.Evaluate(share)));
        ShowGhosts(false);
    }

    void Scroll(float amount) => Array.ForEach(ghostRenderer, ghost => ghost.Overrides.Set(ScrollAmountID, amount));
    void ShowGhosts(bool on) => Array.ForEach(ghostRenderer, ghost => ghost.Object.ActiveSelf = on);
}
