namespace Orvane;

/// <summary>The answer to a question.</summary>
public enum DialogResult { Yes, No, Ok, Cancel }
