/*
 * Tells a TypeRegistry which classes the catalogue's files may be made of. The two text manifests
 * come with a function that wraps the file's bytes in a stream and parses them, while the others
 * are registered by their type alone.
 */
namespace Orvane.Data;

/// <summary>The records of which the catalogue's files are made.</summary>
public static class CatalogueTypes
{
    /// <summary>
    /// Lists hold records of further types, so those are registered beside their holder, as
    /// ColoringPack is after ColoringPackSO. The registry is returned so that calls can be chained.
    /// </summary>
    public static TypeRegistry AddCatalogue(this TypeRegistry types) => types
        .AddText("ColorManifest", file => ColorManifest.Parse(new MemoryStream(file)))
        .AddText("StickerManifest", file => StickerManifest.Parse(new MemoryStream(file)))
        .Add<StickerManifestSO>().Add<StickerAssetData>()
        .Add<ColoringPackSO>().Add<ColoringPack>()
        .Add<ColoringPageSO>().Add<ColoringPage>()
        .Add<IpDataSO>().Add<IpData>()
        .Add<BrandDataSO>().Add<BrandData>()
        .Add<PurchasablesContentCount>().Add<PurchasablesContentCount.PurchasableContentCount>()
        .Add<PlaysetManifestSO>().Add<PlaysetAssetData>()
        .Add<StickerBookManifestSO>().Add<StickerBookRawData>().Add<StickerRoomRawData>().Add<StickerPair>()
        .Add<DressUpMenuManifestSO>().Add<DressUpMenuAssetData>()
        .Add<DressUpTemplateGroups>().Add<DressUpTemplateData>().Add<DressUpTemplates>().Add<DressUpCharacter>().Add<DressUpCharacterVariant>()
        .Add<DressUpImage>().Add<DressUpImageEx>().Add<ColoringZoomData>()
        .Add<DressUpCategoriesSpritesSO>().Add<DressUpCategorySpriteData>()
        .Add<ManualStickerUnlocker>().Add<ManualStickerUnlocker.StickerTextureData>();
}
