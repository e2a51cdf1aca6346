namespace Orvane.Painting;

/// <summary>
/// What one gesture paints. It keeps the finger's points, so that it can be drawn again when what lies below it has changed.
/// Drawing comes in pairs: first onto the masking texture, a copy of the page that may be smeared, then onto the page itself.
/// Only layers that keep within lines need the first.
/// </summary>
public interface ILayer
{
    /// <summary>The part of the page that it has touched so far.</summary>
    Area Covered { get; }

    /// <summary>It was painted under the same finger as the one before it, and is a part of that stroke for everybody who sees it.</summary>
    bool IsContinuation => false;

    void AddPoint(PointData point);

    void AddPoints(List<PointData> points)
    {
        foreach (var point in points)
        {
            AddPoint(point);
        }
    }

    /// <summary>What is new, onto the masking texture.</summary>
    void PredrawLayerUpdates() { }

    /// <summary>What is new, onto the page.</summary>
    void DrawLayerUpdates();

    /// <summary>All of it, onto the masking texture.</summary>
    void PredrawLayer() { }

    /// <summary>All of it, onto the page or a snapshot.</summary>
    void RedrawLayer();

    /// <summary>What a replay costs: five dabs are 1.</summary>
    int GetRedrawCost();

    /// <returns>A new layer that goes on where this one ends, with the same paint in the same region; null for what is put down whole.</returns>
    ILayer? Continue() => null;
}
