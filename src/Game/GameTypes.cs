using Engine;
using Orvane.Data;

namespace Orvane;

/// <summary>All classes that content may name. Each subsystem adds its own.</summary>
public static class GameTypes
{
    public static TypeRegistry Register(TypeRegistry types) => types.AddEngine().AddCatalogue();
}
