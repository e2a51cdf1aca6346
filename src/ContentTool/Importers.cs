using ContentTool.Sounds;

namespace ContentTool;

/// <summary>All that is made from drawings and recipes. What no line here claims goes into the pack as it is.</summary>
static class Importers
{
    public static readonly Importer[] All =
    [
        new("pictures/packs/*.svg", FilterPicture.Below("Sprites/buttons/category/category_button_")),
        new("pictures/franchises/*.svg", FilterPicture.Below("Sprites/buttons/ip/")),
        new("pictures/brands/*.svg", FilterPicture.Below("Sprites/buttons/brand/")),
        new("pictures/*.svg", source => InterfacePicture.Make(source, "Pictures")),
        new("textures/*.svg", source => InterfacePicture.Make(source, "Textures")),
        new("core/ips/*/textures/*.svg", source => InterfacePicture.Make(source, "Core")),
        new("content/orvane/ips/*/textures/*.svg", source => InterfacePicture.Make(source, "Content")),
        new("painting/*.svg", PaintingPicture.Make),
        new("pages/*.mirror.svg", MirrorMask.Make) { With = MirrorMask.DrawingsOf },
        new("pages/*.svg", PageFiles.Make) { With = PageFiles.StickerOf },
        new("pages/*", VoiceLine.Make) { With = VoiceLine.RecordingsOf },
        new("props/*.svg", StickerPictures.Make),
        new("printed/*.txt", PrintedPage.Make) { With = printed => [PrintedPage.PageOf(printed)] },
        new("stage/*.svg", StageCard.Make),
        new("stickers/*.svg", StickerPictures.Make),
        new("sounds/*.txt", source => SoundFiles.Make(source, "Audio")) { With = _ => [SoundFiles.Instruments] },
        new("content/orvane/ips/*/audio/*.txt", source => SoundFiles.Make(source, "Content")) { With = _ => [SoundFiles.Instruments] },
        new("terms/*.txt", Translation.Make) { With = _ => [Translation.English] },
        new("wardrobe/*.svg", WardrobeDrawing.Make),
        new("wardrobe/*", VoiceLine.Make) { With = VoiceLine.RecordingsOf },
        new("data/*/theme.xml", Wardrobe.Make) { With = Wardrobe.DrawingsOf },
        new("catalogue.xml", CatalogueFiles.Make) { With = _ => CatalogueFiles.Drawings },
        new("tutorialcontent/photograph", _ => []),      // takes the pictures beside it, and stays there
        new("voice/*", VoiceLine.Make) { With = VoiceLine.RecordingsOf },
    ];

    /// <summary>What the build only warns of.</summary>
    public static readonly Importer[] Warnings =
    [
        new("terms/*.txt", Translation.Check) { With = _ => [Translation.English] },
    ];

    /// <summary>What "content check" looks at; kept like everything else, so that only what has changed is looked at again.</summary>
    public static readonly Importer[] Checks =
    [
        .. Warnings,
        new("pages/*.mirror.svg", _ => []),
        new("pages/*.svg", PageCheck.Make),
        new("wardrobe/*.svg", PageCheck.Make),
    ];
}
