namespace Orvane.Painting;

/// <summary>
/// Shows the page, a unit wide and high. Without a GPU a pixel pays for every line of its shader, needed or not; so there are three
/// materials, each dearer than the one before: for plain paper, for where the mat shines through, and for glitter.
/// </summary>
public sealed class PageRenderer : SpriteRenderer
{
    const int Plain = 0, Cut = 1, Glittering = 2;

    /// <summary>Marks of glitter are coarser than the page, and blur beyond their dabs.</summary>
    const float GlitterBlur = .004f;

    static readonly Area Whole = new(0, 0, 1, 1);
    static readonly Vector2 Middle = new(.5f);

    /// <summary>All glitter lies in this part of the page.</summary>
    public Area Glitter { get; set; }

    bool IsCutOut => Overrides.Has("_Mask");
    bool IsTilted => Transform.World.M12 != 0;

    protected override bool Hides(Camera camera, Area area) => !IsCutOut && !IsTilted
        && Area.Between(camera.WorldToScreen(Bounds.Min).AsVector2(), camera.WorldToScreen(Bounds.Max).AsVector2()).Grow(-1) is var paper
        && paper.Contains(area.Min) && paper.Contains(area.Max);

    /// <summary>
    /// A grid with the glitter in its middle. Its outermost cells fade out within a pixel, and smooth the edges of a page that is tilted.
    /// </summary>
    protected override void Draw(Gpu gpu, Camera camera)
    {
        float rim = IsTilted ? 2 * camera.Size / camera.PictureSize.Y / Transform.WorldScale.Y : 0;
        var glitter = Glitter.Width > 0 ? Glitter.Grow(GlitterBlur).Intersect(Whole) : default;
        Span<float> x = [-rim, 0, glitter.X, glitter.Max.X, 1, 1 + rim], y = [-rim, 0, glitter.Y, glitter.Max.Y, 1, 1 + rim];
        for (int row = 0; row < 5; row++)
        {
            for (int column = 0; column < 5; column++)
            {
                if (x[column] < x[column + 1] && y[row] < y[row + 1])
                {
                    int slot = row == 2 && column == 2 ? Glittering : IsCutOut || row is 0 or 4 || column is 0 or 4 ? Cut : Plain;
                    var corners = gpu.Quads.Add(Materials[slot], Texture, 1, Overrides);
                    (corners[0], corners[1]) = (Corner(x[column], y[row]), Corner(x[column], y[row + 1]));
                    (corners[2], corners[3]) = (Corner(x[column + 1], y[row + 1]), Corner(x[column + 1], y[row]));
                }
            }
        }
    }

    QuadVertex Corner(float x, float y) => new(Vector3.Transform(new Vector3(new Vector2(x, y) - Middle, 0), Transform.World), new Vector2(x, y),
        x is < 0 or > 1 || y is < 0 or > 1 ? 0 : uint.MaxValue);
}
