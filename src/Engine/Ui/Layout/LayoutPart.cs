namespace Engine;

/// <summary>What takes part in arranging an object: late in a step, and only when something has changed.</summary>
public abstract class LayoutPart : Component
{
    /// <summary>To be arranged again before the next drawing.</summary>
    internal bool Stale = true;

    /// <summary>Arranges now, for code that needs the new places in this very step.</summary>
    public void Rebuild()
    {
        Invalidate();
        App.Ui.Arrange();
    }

    protected void Invalidate()
    {
        if (Object != null)
        {
            App.Ui.Layouts.Invalidate(Object);
        }
    }

    protected void Change<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            Invalidate();
        }
    }
}
