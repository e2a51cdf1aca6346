/*
 * Adds the dress-up components to the registry one after another and hands the registry back, so
 * that GameTypes can chain the next subsystem; a new component that scenes are to name needs its
 * own Add here.
 */
namespace Orvane.DressUp;

/// <summary>The classes of dress-up that scenes and templates may name.</summary>
public static class DressUpTypes
{
    public static TypeRegistry AddDressUp(this TypeRegistry types) => types
        .Add<ClothesMenuController>().Add<ClothesMenu_Foreground>().Add<DressKindToggle>()
        .Add<ClothesMenu_CharacterGroup>().Add<CharacterNode>().Add<CharacterPartRecycle>().Add<PaintedPart>().Add<MirrorImage>()
        .Add<DressUpCharacterVariantView>().Add<CarriedThing>().Add<DressUpDropArea>().Add<DressUpDropAreaBlocker>()
        .Add<DressUpSelectMenuController>().Add<DressUpThemeView>().Add<DressUpCharactersView>()
        .Add<CharacterVariantMenuController>().Add<DressUpPortalButton>();
}
