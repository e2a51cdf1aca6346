namespace Orvane;

/// <summary>A program as a store inside of the program knows it, and who has recommended it.</summary>
public sealed record StoreProductData(string identifier, string campaign, string provider, string mediaType);
