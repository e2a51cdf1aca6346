namespace Orvane;

/// <summary>All classes that content may name. Each subsystem adds its own; the worlds' are found.</summary>
public static class GameTypes
{
    public static TypeRegistry Register(TypeRegistry types) => types
        .AddEngine()
        .AddCore()
        .AddServices()
        .AddCatalogue()
        .AddShowRoom()
        .AddTools()
        .AddColouring()
        .AddContent()
        .AddMenus()
        .AddOutreach()
        .AddPlayset()
        .AddPropKit()
        .AddDressUp()
        .AddWorlds()
        .AddStickerBook()
        .AddUi();
}
