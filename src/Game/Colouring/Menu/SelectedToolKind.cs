namespace Orvane.Painting;

/// <summary>What the colour bag offers for a tool: colours for a pen, swatches for the next ones, nothing for the eraser.</summary>
public enum SelectedToolKind { Pen, Pattern, Stamp, Eraser, Glitter }
