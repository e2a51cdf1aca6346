namespace Orvane.Playset;

/// <summary>What the fingers are doing in a playset. They serve the camera or a sticker, never both.</summary>
public static class PlaysetInteraction
{
    public enum InteractionType { NONE, PANNING, PINCHING, STICKER_ACTION }

    public static InteractionType Type { get; set; }
}
