namespace Orvane.Data;

/// <summary>The component of a placed item that knows what is stored of it.</summary>
public interface IPlacedSticker
{
    PlaysetSaveUnit? SaveData { get; }
}
