using Orvane.Core;
using Orvane.Data;
using Orvane.Menus;
using Orvane.Outreach;
using Orvane.Playset;
using Orvane.Debugging;
using Orvane.DressUp;
using Orvane.Services;
using Orvane.UI;
using StickerBook;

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
