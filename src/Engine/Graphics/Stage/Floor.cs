namespace Engine;

/// <summary>A painted part of the stage on which things stand. With it come their shadows, before any of these things is drawn.</summary>
/// <param name="usualMaterial">When the content names none.</param>
public abstract class Floor(string usualMaterial) : Renderer
{
    public Texture? Texture { get; set; }

    protected override Texture? Picture => Texture;

    protected internal override void OnCreate()
    {
        if (Materials.Length == 0 && App.Assets.Load<Material>(usualMaterial) is { } usual)
        {
            Materials = [usual];
        }
    }

    protected internal override void DrawSolid(Gpu gpu, Camera camera)
    {
        if (IsSolid)
        {
            DrawPicture(gpu.Quads, camera);
            gpu.Quads.Flush();
        }
    }

    /// <summary>Its picture, and the shadows that lie on it.</summary>
    internal override int Split(Camera camera) => 2;

    internal override void DrawPiece(Gpu gpu, Camera camera, int piece)
    {
        if (piece > 0)
        {
            DrawShadows(gpu, camera);
        }
        else if (gpu.Frame.HasSolid && IsSolid)
        {
            gpu.Quads.Flush();      // what still waits lies behind the floor, and would come before it with the next thing
        }
        else
        {
            DrawPicture(gpu.Quads, camera);
        }
    }

    private protected abstract void DrawPicture(QuadBatch quads, Camera camera);
    private protected abstract void DrawShadows(Gpu gpu, Camera camera);
}
