namespace Orvane.Playset.Glimmerholt.MusicRoom;

/// <summary>A dot for each page; that of the open one is larger.</summary>
public sealed class PageIndicator : Component
{
    const float Distance = 100;

    public SceneObject bigDot = null!, smallDot = null!;

    /// <summary>By the number of the page, counted from 1.</summary>
    readonly Dictionary<int, SceneObject> dots = [];

    public void InitializePages(int currentPage, int pageCount)
    {
        foreach (var dot in dots.Values)
        {
            dot.Destroy();
        }
        dots.Clear();
        bigDot.ActiveSelf = smallDot.ActiveSelf = true;
        var first = bigDot.Rect.AnchoredPosition - new Vector2(pageCount / 2f * Distance, 0);
        for (int i = 0; i < pageCount; i++)
        {
            var dot = dots[i + 1] = (i == currentPage ? bigDot : smallDot).Clone(Object);
            dot.Rect.AnchoredPosition = first + new Vector2(i * Distance, 0);
        }
        bigDot.ActiveSelf = smallDot.ActiveSelf = false;
    }
}
