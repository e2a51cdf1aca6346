namespace Orvane.Painting;

/// <summary>Where the finger was on the page (0 to 1 both ways, from the lower left corner), and how hard it pressed.</summary>
public readonly record struct PointData(Vector2 tc, float pressure);
