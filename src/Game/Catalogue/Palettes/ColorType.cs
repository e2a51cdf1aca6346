namespace Orvane.Data;

/// <summary>The palettes. Stored under these names.</summary>
public enum ColorType { None, Classic, Skin, Dralinna, Nature, BlackAndWhite }
