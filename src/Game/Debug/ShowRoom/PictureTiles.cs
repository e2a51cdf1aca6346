namespace Orvane.Debugging;

/// <summary>Fills its object with tiles, each with a picture of a folder.</summary>
public sealed class PictureTiles : Component
{
    public string Folder = "Pictures/Franchises";
    public int First, Count = 12;

    protected override void OnCreate()
    {
        var template = App.Assets.Load<Template>("Templates/Showroom/Parts/Tile")!;
        string[] pictures = [.. App.Assets.PathsIn<Texture>(Folder).Where(path => !path.EndsWith("chosen"))];
        for (int i = 0; i < Count; i++)
        {
            template.Instantiate(Object).Find("Face/Picture")!.Get<Image>()!.Texture = App.Assets.Load<Texture>(pictures[(First + i) % pictures.Length]);
        }
    }
}
