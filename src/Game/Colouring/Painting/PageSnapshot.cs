namespace Orvane.Painting;

/// <summary>Paint and glitter as they were when this was made.</summary>
sealed class PageSnapshot : IDisposable
{
    readonly RenderTexture paint, glitter;
    readonly Area glittering;

    public PageSnapshot(RenderTexture canvas, Sparkles sparkles) =>
        (paint, glitter, glittering) = (CopyOf(canvas), CopyOf(sparkles.Texture), sparkles.Glitter);

    public void Restore(RenderTexture canvas, Sparkles sparkles)
    {
        canvas.Copy(paint);
        sparkles.Texture.Copy(glitter);
        sparkles.Glitter = glittering;
    }

    public void Dispose()
    {
        paint.Dispose();
        glitter.Dispose();
    }

    static RenderTexture CopyOf(RenderTexture source)
    {
        var copy = new RenderTexture(App.Current.Gpu, source.Width, source.Height);
        copy.Copy(source);
        return copy;
    }
}
