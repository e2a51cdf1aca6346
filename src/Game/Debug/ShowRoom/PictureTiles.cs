/*
 * Instantiates Count copies of one template under its object and gives each a picture from Folder,
 * leaving out paths that end in "chosen".
 */
namespace Orvane.Debugging;

/// <summary>Fills its object with tiles, each with a picture of a folder.</summary>
public sealed class PictureTiles : Component, IChecked
{
    public string Folder = "Pictures/Franchises";
    public int First, Count = 12;

    public IEnumerable<string?> Problems(Assets content) => [PicturesIn(content).Any() ? null : $"there are no pictures in '{Folder}'"];

    protected override void OnCreate()
    {
        var template = App.Assets.Load<Template>("Templates/Showroom/Parts/Tile")!;
        string[] pictures = [.. PicturesIn(App.Assets)];
        for (int i = 0; i < Count; i++)
        {
            // The remainder wraps round: with 5 pictures and First at 3, the tiles take 3, 4, 0, 1
            // and so on. An empty folder would divide by zero, which is what Problems reports.
            template.Instantiate(Object)
                .Find("Face/Picture")!.Get<Image>()!.Texture = App.Assets.Load<Texture>(pictures[(First + i) % pictures.Length]);
        }
    }

    IEnumerable<string> PicturesIn(Assets content) => content.PathsIn<Texture>(Folder).Where(path => !path.EndsWith("chosen"));
}
