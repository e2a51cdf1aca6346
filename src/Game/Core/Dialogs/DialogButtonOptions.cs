namespace Orvane;

/// <summary>The buttons of a question. Yes stands at the right whichever is named first: who can't read knows it by its place.</summary>
public enum DialogButtonOptions { YesNo, NoYes, OkCancel, Ok }
