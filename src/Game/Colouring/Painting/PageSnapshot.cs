/*
 * Keeps copies of the page's paint and glitter, which UndoHistory restores before it draws later
 * layers again. The copies' textures come from the shared spare list and go back there on Dispose,
 * which doesn't free them.
 */
namespace Orvane.Painting;

/// <summary>Paint and glitter as they were when this was made.</summary>
sealed class PageSnapshot(RenderTexture canvas, Sparkles sparkles, List<RenderTexture> spare) : IDisposable
{
    readonly TextureCopy paint = new(canvas, spare);

    /// <summary>Most pages have none.</summary>
    readonly TextureCopy? glitter = sparkles.Glitter.Width > 0 ? new(sparkles.Texture, spare) : null;
    readonly Area glittering = sparkles.Glitter;

    public void Restore(RenderTexture canvas, Sparkles sparkles)
    {
        canvas.Copy(paint.Picture);
        if (glitter != null)
        {
            sparkles.Texture.Copy(glitter.Picture);
            // The texture alone doesn't tell where its marks lie, so their area is restored with
            // it.
            sparkles.Glitter = glittering;
        }
        else if (sparkles.Glitter.Width > 0)
        {
            // There was no glitter then, so whatever was marked since is wiped.
            sparkles.Clear();
        }
    }

    public void PutAway()
    {
        paint.PutAway();
        glitter?.PutAway();
    }

    public void BringBack()
    {
        paint.BringBack();
        glitter?.BringBack();
    }

    public void Dispose()
    {
        paint.Dispose();
        glitter?.Dispose();
    }
}
