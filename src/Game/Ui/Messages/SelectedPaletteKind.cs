namespace Orvane.UI;

/// <summary>Where the colour in use comes from.</summary>
public enum SelectedPaletteKind { Palette, Dropper, Magic }
