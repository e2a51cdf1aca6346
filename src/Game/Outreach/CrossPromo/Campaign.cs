namespace Wrenfield.Crosspromo;

/// <param name="CtaCampaign">The programs of the badge; it has none of its own.</param>
public sealed record Campaign(int Id, IReadOnlyList<IProduct> Products, Campaign? CtaCampaign);
