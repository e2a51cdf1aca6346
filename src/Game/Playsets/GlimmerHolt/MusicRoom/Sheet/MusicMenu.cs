namespace Orvane.Playset.Glimmerholt.MusicRoom;

/// <summary>The sheets that the room has.</summary>
public sealed class MusicMenu
{
    public MusicPage[] pages = [];

    public MusicPage? GetPage(int pageNumber) => Array.Find(pages, page => page.pageNumber == pageNumber);
}
