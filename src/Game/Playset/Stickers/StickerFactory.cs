using System.Reactive.Linq;

namespace Orvane.Playset;

/// <summary>
/// The one place where placed stickers come and go; it keeps the open playset's save in step. What can't be made is logged and gives null.
/// </summary>
public static class StickerFactory
{
    const string unlitShaderID = "Orvane/PlainTexture", TemplatePath = "Templates/Base_Sticker_Template";

    /// <summary>No finger leaves a sticker further than this from the ground, or from the foot of its carrier.</summary>
    const float Reach = 8;
    const float SameFloor = .1f;

    /// <summary>The colour of bare card, shown until the picture has come.</summary>
    static readonly byte[] Blank = [0xFF, 0xF6, 0xE3, 0xFF];

    /// <summary>Stickers whose painting was asked for already.</summary>
    static readonly HashSet<string> cachedIds = [];

    /// <summary>The size of stickers in the open playset.</summary>
    public static float stickerScale { get; set; } = 1;

    static OrvaneDataService Data => OrvaneDataService.Instance;
    static PlaysetSaveManager Saves => PlaysetSaveManager.Instance;

    /// <summary>Brings back what was saved. All are made before any is put on its carrier, which may come later in the list.</summary>
    /// <returns>A place for each entry. An entry that gives nothing stays in the save, unless its carrier is gone for good.</returns>
    public static StickerController?[] CreateStickers(PlaysetSaveUnit[] units, IReadOnlyList<(ISlotInteractable Slot, SceneObject Object)> slots)
    {
        cachedIds.Clear();
        var kept = ForgetOrphans(units);
        foreach (var damaged in kept.Where(unit => !IsPlace(unit)))
        {
            damaged.position = null;
        }
        var floating = kept.Where(IsOffTheGround).ToHashSet();
        var stickers = Array.ConvertAll(units, unit => kept.Contains(unit) ? CreateUnhookedSticker(unit) : null);
        var made = stickers.OfType<StickerController>().ToList();

        // carriers first: a rider's place is known only when its carrier stands
        foreach (var sticker in made.OrderBy(s => CarriersOf(s.SaveData, kept).Count()))
        {
            var unit = sticker.SaveData;
            if (unit.parentInstanceID != null && !HookParentSticker(unit, sticker))
            {
                Discard(sticker);
                stickers[Array.IndexOf(stickers, sticker)] = null;
            }
            else if (slots.FirstOrDefault(pair => pair.Slot.GetSlotID() == unit.slotID).Object is { } slot)
            {
                sticker.InteractableController.LoadInInteractable(slot);
                sticker.TransformController.UpdateTransform();
            }
            else if (unit is { position: null, parentInstanceID: null } || floating.Contains(unit))
            {
                PutInView(sticker);
            }
        }
        return stickers;
    }

    /// <summary>From an entry of the save, on its carrier when it names one.</summary>
    public static StickerController? CreateSticker(PlaysetSaveUnit saveUnit)
    {
        var sticker = CreateUnhookedSticker(saveUnit);
        if (sticker == null)
        {
            Log.Error($"Failed to create Sticker for: [{saveUnit.instanceID.stickerID}]");
        }
        else if (saveUnit.parentInstanceID != null)
        {
            HookParentSticker(saveUnit, sticker);
        }
        return sticker;
    }

    /// <summary>A new one, with a new entry. The caller gives it a place.</summary>
    /// <param name="stickerID">Or the key of an outfit, here and wherever stickers are named in a playset.</param>
    public static StickerController? CreateSticker(string stickerID)
    {
        if (RecordOf(stickerID) is not { } record || Saves.AddStickerToCurrent(stickerID, record.StickerType == StickerType.Prop) is not { } unit)
        {
            return null;
        }
        var sticker = CreateUnhookedSticker(unit);
        if (sticker == null)
        {
            Saves.RemoveStickerFromCurrent(unit);
        }
        return sticker;
    }

    /// <summary>A new one, which the finger that drags it out of the side bar carries on.</summary>
    public static StickerController? CreateSticker(string stickerID, PointerEvent eventData)
    {
        if (CreateSticker(stickerID) is not { } sticker)
        {
            Log.Error($"Failed to create Sticker for: [{stickerID}]");
            return null;
        }
        var touch = GetService<IInputGestureService>()!.GetInputService().CreateTouch(eventData.Id, eventData.Position);
        sticker.TouchController.ForceStartTouch(touch);
        GetService<IInputRaycastService>()?.ForceCurrentObject(sticker.Object, touch.index);
        return sticker;
    }

    /// <summary>
    /// For scenery that wasn't there when they were put down: whoever is gone behind it stands before it today, unless that leads out of a room.
    /// The saved place is good again when it has left.
    /// </summary>
    public static void KeepInSight(ICollection<Collider> scenery)
    {
        if (Camera.Main is not { } camera)
        {
            return;
        }
        foreach (var sticker in App.Current.Scenes.FindAll<StickerController>())
        {
            Vector3 foot = sticker.Transform.WorldPosition, eye = foot - camera.Transform.Forward * PlacementSearch.RayLength;
            if (sticker is { Carrier: null, Room: null, InteractableController.IsInInteractable: false, TouchController.IsHeld: false }
                && PlacementSearch.ThingBefore(sticker, foot, eye) is { } thing && scenery.Contains(thing.Collider)
                && PlacementSearch.InSight(sticker, foot, eye, eye) is var seen && MathF.Abs(seen.Y - foot.Y) < SameFloor)
            {
                sticker.TransformController.StandAt(seen);
            }
        }
    }

    /// <summary>Takes it out of the scene and the save, with all that rides on it.</summary>
    public static void RemoveSticker(string stickerID, SceneObject obj)
    {
        if (obj.Get<StickerController>() == null)
        {
            Log.Error("Failed to remove sticker: " + stickerID);
            return;
        }
        foreach (var withRiders in obj.GetAllBelow<StickerController>(inactive: true))
        {
            Saves.RemoveStickerFromCurrent(withRiders.SaveData);
            Discard(withRiders);
        }
        SystemSFX.StickerBook_Remove_Sticker.Play();
    }

    /// <summary>Of an outfit, the record of its body.</summary>
    static IRuntimeStickerData? RecordOf(string stickerID)
    {
        var record = Data.GetStickerData(Data.GetDressupSticker(stickerID)?.StickerID ?? stickerID);
        if (record == null)
        {
            Log.Error($"Failed to get Sticker Data for: [{stickerID}]");
        }
        return record;
    }

    static StickerController? CreateUnhookedSticker(PlaysetSaveUnit saveUnit)
    {
        string id = saveUnit.instanceID.stickerID;
        var outfit = Data.GetDressupSticker(id);
        if (RecordOf(id) is not { } record || (outfit != null ? DressStickerModel.BodyOf(outfit) : MeshOf(record)) is not { } mesh)
        {
            return null;
        }
        var root = App.Current.Assets.Load<Template>(TemplatePath)!.Instantiate();
        root.Transform.Scale = new Vector3(stickerScale, stickerScale, 1);
        root.Children[0].Get<MeshRenderer>()!.Mesh = mesh;
        root.Add(new MeshCollider { Mesh = mesh });
        var sticker = outfit != null || record.StickerType == StickerType.Sticker ? root.Add<StickerController>() : root.Add<PropController>();
        sticker.Init(record, saveUnit, FaceOf(id, record, StickerImageType.UserComposite),
            record.HasMirrorMask ? FaceOf(id, record, StickerImageType.UserCompositeCustomMirrored) : null);
        sticker.FlipController.SetFacingDirection(saveUnit.facingDirection == StickerFacing.Invalid ? record.Facing : saveUnit.facingDirection);
        if (saveUnit is { parentInstanceID: null, position: { } position })
        {
            sticker.TransformController.StandAt(position);
        }
        Saves.RegisterSceneObject(id, root);
        if (outfit != null)
        {
            TakeCard(root, DressStickerModel.CardOf(outfit));
        }
        return sticker;
    }

    static async void TakeCard(SceneObject sticker, Task<Mesh?> cutting)
    {
        if (await cutting is { } card && sticker.IsAlive)
        {
            sticker.Children[0].Get<MeshRenderer>()!.Mesh = sticker.Get<MeshCollider>()!.Mesh = card;
        }
    }

    static Mesh? MeshOf(IRuntimeStickerData record)
    {
        if (!StickerData.IsAssetBundleAvailable(record))
        {
            Log.Error("StickerFactory::CreateUnhookedSticker - Cannot create sticker. Sticker Asset is not downloaded from bundle "
                + record.AssetBundleName);
            return null;
        }
        Log.Detail("StickerFactory::CreateUnhookedSticker - Loading Sticker bundle from "
            + (record.IsAssetBundle ? "bundle " + record.AssetBundleName : "resources"));
        var mesh = record.Load<Mesh>(record.meshPath);
        if (mesh == null)
        {
            Log.Error($"StickerFactory::CreateUnhookedSticker - There is no card '{record.meshPath}'");
        }
        return mesh;
    }

    /// <returns>false when the carrier isn't in the scene.</returns>
    static bool HookParentSticker(PlaysetSaveUnit saveUnit, StickerController sticker)
    {
        if (Saves.GetSceneObject(saveUnit.parentInstanceID!) is not { } carrier)
        {
            return false;
        }
        sticker.Transform.WorldPosition =
            carrier.Transform.ToWorld((saveUnit.position ?? default) * carrier.Get<StickerController>()!.TransformController.CardScale);
        sticker.TransformController.SetScaleCorrectParent(carrier);
        return true;
    }

    /// <summary>Takes out of the save what rides on something that isn't in it.</summary>
    /// <returns>The other entries.</returns>
    static List<PlaysetSaveUnit> ForgetOrphans(PlaysetSaveUnit[] units)
    {
        foreach (var unit in units.Where(u => !string.IsNullOrEmpty(u.slotID) && u.parentInstanceID != null))
        {
            (unit.parentInstanceID, unit.position) = (null, null);      // the slot came later
        }
        var grounded = units.ToLookup(unit => CarriersOf(unit, units).Prepend(unit).Last().parentInstanceID == null);
        foreach (var orphan in grounded[false])
        {
            Saves.RemoveStickerFromCurrent(orphan);
        }
        return [.. grounded[true]];
    }

    /// <summary>Its carrier, that one's carrier and so on. Ends also where a damaged save leads round in a circle.</summary>
    internal static IEnumerable<PlaysetSaveUnit> CarriersOf(PlaysetSaveUnit unit, IReadOnlyList<PlaysetSaveUnit> units)
    {
        for (int i = 0; i < units.Count && units.FirstOrDefault(u => u.instanceID == unit.parentInstanceID) is { } carrier; i++)
        {
            yield return unit = carrier;
        }
    }

    /// <summary>Not so only in a damaged save: a rider is never far from its carrier.</summary>
    static bool IsPlace(PlaysetSaveUnit unit)
    {
        Vector3 place = unit.position ?? default;
        return unit.parentInstanceID == null ? float.IsFinite(place.Length()) : place.Length() < Reach;
    }

    /// <summary>Left there, it would count against the playset's limit and could never be put into the bin.</summary>
    static bool IsOffTheGround(PlaysetSaveUnit unit) => unit is { parentInstanceID: null, position: { } place }
        && !App.Current.Physics.OverlapBoxAny(place, new Vector3(Reach), Quaternion.Identity, (int)LayerMaskIds.LayerMask.PLACEMENT_MESH);

    /// <summary>
    /// For one without a place: its slot is no longer there, or it was never put down. It stands before all else in what the child sees after the flight.
    /// </summary>
    static void PutInView(StickerController sticker)
    {
        if (Camera.Main is not { } camera)
        {
            return;
        }
        var pixel = App.Current.Screen.Size * new Vector2(float.Lerp(.25f, .6f, App.Current.Random.NextSingle()), .05f);
        var ray = camera.ScreenRay(pixel);
        ray = ray with { Origin = ray.Origin + (App.Current.Scenes.Find<CameraIntroAnimation>()?.WayAhead ?? default) };
        if (App.Current.Physics.Raycast(ray, PlacementSearch.RayLength, (int)LayerMaskIds.LayerMask.PLACEMENT_MESH, out var ground))
        {
            sticker.TransformController.StandAt(ground.Point);
            if (sticker.SaveData.position == null)
            {
                sticker.SavePlace();        // a place that only lacks its ground today is good again tomorrow
            }
        }
    }

    /// <summary>Takes it out of the scene only.</summary>
    internal static void Discard(StickerController sticker)
    {
        Saves.UnregisterSceneObject(sticker.SaveData.instanceID.stickerID, sticker.Object);
        sticker.Object.Destroy();
    }

    static Material FaceOf(string id, IRuntimeStickerData record, StickerImageType imageType)
    {
        var face = new Material(App.Current.Assets.Load<Shader>("Shaders/" + unlitShaderID)!);
        LoadImageForSticker(face, id, record, imageType);
        return face;
    }

    /// <summary>The child's painting, or the built-in picture while there is none. Making a sticker never waits for the disk.</summary>
    static async void LoadImageForSticker(Material mat, string id, IRuntimeStickerData record, StickerImageType imageType)
    {
        var texture = mat.MainTexture = new Texture(1, 1, [.. Blank])
        {
            Filter = UserStickerQualitySettings.UseMipMaps ? TextureFilter.Mipmaps : TextureFilter.Linear,
            KeepPixels = false,
            Blur = -.35f,
        };
        if (await Data.TryLoadSticker(id, imageType, texture, ignoreConflict: !cachedIds.Contains(id)) == null)
        {
            var assets = App.Current.Assets;
            mat.MainTexture = (imageType == StickerImageType.UserCompositeCustomMirrored
                ? assets.Load<Texture>(record.EmbeddedMirrorThumbnailPath) : null)
                ?? assets.Load<Texture>(record.EmbeddedThumbnailPath) ?? texture;
        }
        cachedIds.Add(id);
    }
}
