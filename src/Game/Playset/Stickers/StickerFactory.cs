using System.Reactive.Linq;

namespace Orvane.Playset;

/// <summary>
/// The one place where placed stickers come and go; it keeps the open playset's save in step. What can't be made is logged and gives null.
/// </summary>
public static class StickerFactory
{
    const string unlitShaderID = "Orvane/PlainTexture", TemplatePath = "Templates/Base_Sticker_Template";

    /// <summary>The colour of bare card, shown until the picture has come.</summary>
    static readonly byte[] Blank = [0xFF, 0xF6, 0xE3, 0xFF];

    /// <summary>Stickers whose painting was asked for already.</summary>
    static readonly HashSet<string> cachedIds = [];

    /// <summary>Paintings on their way. Stickers of a kind that come back together show the same one: it is read, unpacked and held once.</summary>
    static readonly Dictionary<(string StickerID, StickerImageType Kind), (Texture Picture, Task<bool> IsPainted)> coming = [];

    /// <summary>The size of stickers in the open playset.</summary>
    public static float stickerScale { get; set; } = 1;

    static OrvaneDataService Data => OrvaneDataService.Instance;
    static PlaysetSaveManager Saves => PlaysetSaveManager.Instance;

    /// <summary>Brings back what was saved.</summary>
    /// <returns>A place for each entry. An entry that gives nothing stays in the save, unless its carrier is gone for good.</returns>
    public static StickerController?[] CreateStickers(PlaysetSaveUnit[] units, IReadOnlyList<(ISlotInteractable Slot, SceneObject Object)> slots)
    {
        coming.Clear();
        cachedIds.Clear();
        var stickers = new StickerController?[units.Length];
        foreach (var unit in SavedPlace.Mend(units))
        {
            var sticker = CreateUnhookedSticker(unit);
            sticker?.PutBack(slots);
            stickers[Array.IndexOf(units, unit)] = sticker;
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
        sticker?.PutBack();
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
        sticker?.PutBack();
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
        SetActiveTouchOnSticker(sticker, eventData);
        return sticker;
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

    static void SetActiveTouchOnSticker(StickerController sticker, PointerEvent eventData)
    {
        var touch = GetService<IInputGestureService>()!.GetInputService().CreateTouch(eventData.Id, eventData.Position);
        sticker.TouchController.ForceStartTouch(touch);
        GetService<IInputRaycastService>()?.ForceCurrentObject(sticker.Object, touch.index);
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

    /// <summary>It isn't in its place yet.</summary>
    static StickerController? CreateUnhookedSticker(PlaysetSaveUnit saveUnit)
    {
        string id = saveUnit.instanceID.stickerID;
        var outfit = Data.GetDressupSticker(id);
        if (RecordOf(id) is not { } record || (outfit != null ? DressStickerModel.BodyOf(outfit) : MeshOf(record)) is not { } mesh
            || !SavedPlace.IsCarrierHere(saveUnit))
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

    /// <summary>Takes it out of the scene only.</summary>
    internal static void Discard(StickerController sticker)
    {
        sticker.TouchController.LetGo();        // the side bar waits for all that are held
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
        if (!coming.TryGetValue((id, imageType), out var painting))
        {
            coming[(id, imageType)] = painting = LoadPainting(id, imageType);
        }
        mat.MainTexture = painting.Picture;
        if (!await painting.IsPainted)
        {
            mat.MainTexture = LoadDefaultImageForSticker(record, imageType) ?? painting.Picture;
        }
        coming.Remove((id, imageType));
        cachedIds.Add(id);
    }

    static Texture? LoadDefaultImageForSticker(IRuntimeStickerData record, StickerImageType imageType)
    {
        var assets = App.Current.Assets;
        return (imageType == StickerImageType.UserCompositeCustomMirrored ? assets.Load<Texture>(record.EmbeddedMirrorThumbnailPath) : null)
            ?? assets.Load<Texture>(record.EmbeddedThumbnailPath);
    }

    static (Texture Picture, Task<bool> IsPainted) LoadPainting(string id, StickerImageType imageType)
    {
        var texture = new Texture(1, 1, [.. Blank])
        {
            Filter = UserStickerQualitySettings.UseMipMaps ? TextureFilter.Mipmaps : TextureFilter.Linear,
            KeepPixels = false,
            Blur = -.35f,
        };
        return (texture, Load());

        async Task<bool> Load() => await Data.TryLoadSticker(id, imageType, texture, ignoreConflict: !cachedIds.Contains(id)) != null;
    }
}
