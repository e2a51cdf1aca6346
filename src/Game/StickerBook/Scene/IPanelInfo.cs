namespace Orvane.UI.StickerBook;

/// <summary>What one panel hands to the next.</summary>
public interface IPanelInfo;
