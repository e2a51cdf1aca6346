namespace Orvane.Outreach;

/// <summary>What content may name of the ways into the program and out of it.</summary>
public static class OutreachTypes
{
    public static TypeRegistry AddOutreach(this TypeRegistry types) => types.Add<GateLook>();
}
