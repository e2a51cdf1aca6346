using ContentTool.Sounds;

namespace ContentTool;

/// <summary>All that is made from drawings and recipes. What no line here claims goes into the pack as it is.</summary>
static class Importers
{
    public static readonly Importer[] All =
    [
        new("pictures/packs/*.svg", Version: 1, FilterPicture.Below("Sprites/buttons/category/category_button_")),
        new("pictures/franchises/*.svg", Version: 1, FilterPicture.Below("Sprites/buttons/ip/")),
        new("pictures/brands/*.svg", Version: 1, FilterPicture.Below("Sprites/buttons/brand/")),
        new("pictures/*.svg", Version: 2, source => InterfacePicture.Make(source, "Pictures")),
        new("textures/*.svg", Version: 1, source => InterfacePicture.Make(source, "Textures")),
        new("painting/*.svg", Version: 1, PaintingPicture.Make),
        new("pages/*.mirror.svg", Version: 2, MirrorMask.Make) { With = MirrorMask.DrawingsOf },
        new("pages/*.svg", Version: 5, PageFiles.Make) { With = PageFiles.StickerOf },
        new("pages/*", Version: 1, VoiceLine.Make) { With = VoiceLine.RecordingsOf },
        new("props/*.svg", Version: 5, StickerPictures.Make),
        new("printed/*.txt", Version: 1, PrintedPage.Make) { With = printed => [PrintedPage.PageOf(printed)] },
        new("stage/*.svg", Version: 4, StageCard.Make),
        new("stickers/*.svg", Version: 4, StickerPictures.Make),
        new("sounds/*.txt", Version: 1, SoundFiles.Make) { With = _ => [SoundFiles.Instruments] },
        new("terms/*.txt", Version: 1, Translation.Make) { With = _ => [Translation.English] },
        new("wardrobe/*.svg", Version: 2, WardrobeDrawing.Make),
        new("data/*/theme.xml", Version: 4, Wardrobe.Make) { With = Wardrobe.DrawingsOf },
        new("catalogue.xml", Version: 5, CatalogueFiles.Make) { With = _ => CatalogueFiles.Drawings },
        new("tutorialcontent/photograph", Version: 1, _ => []),      // takes the pictures beside it, and stays there
        new("voice/*", Version: 3, VoiceLine.Make) { With = VoiceLine.RecordingsOf },
    ];

    /// <summary>What "content check" looks at; kept like everything else, so that only what has changed is looked at again.</summary>
    public static readonly Importer[] Checks =
    [
        new("pages/*.mirror.svg", Version: 1, _ => []),
        new("pages/*.svg", Version: 5, PageCheck.Make),
        new("wardrobe/*.svg", Version: 101, PageCheck.Make),
    ];
}
