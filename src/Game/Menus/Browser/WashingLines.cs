namespace Orvane.Menus;

/// <summary>
/// The gallery's lines with two pegs for each place, also for those that still wait for a picture.
/// They are drawn once and then only follow the grid: all lines look alike, so the list never needs more than a screenful.
/// </summary>
public sealed class WashingLines : Graphic
{
    /// <summary>From a line down to its sheets, and a peg's distance from the middle as a share of the sheet.</summary>
    const float AboveSheets = 20, PegApart = .27f;

    /// <summary>From the top of the line's picture to the ends of the cord.</summary>
    const float CordInPicture = 9;

    public HangingGrid grid = null!;
    public Texture? line;
    public List<Texture> pegs = [];

    (int Columns, Vector2 Cell) drawn;

    float LineDistance => grid.CellSize.Y + grid.Spacing.Y;

    protected override void OnLateTick()
    {
        float scrolled = grid.Object.Rect.AnchoredPosition.Y;
        Rect.AnchoredPosition = new Vector2(0, scrolled < 0 ? scrolled : scrolled % LineDistance);
        if (drawn != (grid.ConstraintCount, grid.CellSize))
        {
            drawn = (grid.ConstraintCount, grid.CellSize);
            Redraw();
        }
    }

    protected override void Draw(QuadList quads)
    {
        Area area = Rect.Area, whole = new(0, 0, 1, 1);
        for (float y = area.Max.Y - grid.Padding.Top + AboveSheets; line != null && y > area.Y - LineDistance; y -= LineDistance)
        {
            quads.Add(line, new Area(area.X, y + CordInPicture - line.Height, area.Width, line.Height), whole, Color.White);
            for (int i = 0; i < 2 * grid.ConstraintCount; i++)
            {
                var peg = pegs[(i + 1) / 2 % pegs.Count];
                float x = grid.ColumnX(i / 2) + (i % 2 * 2 - 1) * PegApart * grid.CellSize.X;
                var middle = new Vector2(x, y - grid.SagAt(x) - AboveSheets / 2);
                quads.Add(peg, Area.Between(middle - peg.Size / 2, middle + peg.Size / 2), whole, Color.White);
            }
        }
    }
}
