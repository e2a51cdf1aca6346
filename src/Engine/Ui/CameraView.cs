namespace Engine;

/// <summary>
/// Lets a camera draw in the midst of a canvas: over what comes before this, under what comes after. The camera's picture is the whole
/// window as always, and the rectangle is the part of it that is seen. No texture lies between them.
/// </summary>
public sealed class CameraView : Graphic
{
    Camera? camera;

    /// <summary>Draws here, and nowhere else.</summary>
    public Camera? Camera
    {
        get => camera;
        set
        {
            camera?.IsInset = false;
            camera = value;
            camera?.IsInset = true;
            Redraw();
        }
    }

    /// <summary>The camera knows what there is to see.</summary>
    protected override void Draw(QuadList quads) { }

    internal override void Show(QuadList quads, QuadBatch batch, Color tint)
    {
        if (camera is { IsActive: true })
        {
            App.SceneRenderer.DrawInset(App.Gpu, camera, batch.Clip.Intersect(Seen));
        }
    }
}
