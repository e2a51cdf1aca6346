namespace Orvane;

/// <summary>The buttons of a question.</summary>
public enum DialogButtonOptions { YesNo, NoYes, OkCancel, Ok }
