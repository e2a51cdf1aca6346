/*
 * Tests how rows, columns, grids and size fitters place and size their children. Open builds a
 * scene around a piece of XML and takes one step, so that the layout has run before Place reads a
 * child's position and size as text. Places are measured from the parent's top left with y going
 * down.
 */
using System.Numerics;

namespace EngineTests;

public class LayoutTests
{
    /// <summary>
    /// Children of 100 × 50 and 60 × 80 in a group of 400 × 200; their places are read from the group's top left: x y width height.
    /// </summary>
    [Theory]
    [InlineData("""<Row />""", "0 0 100 50", "100 0 60 80")]
    [InlineData("""<Row Padding="10 0 5 0" Spacing="20" />""", "10 5 100 50", "130 5 60 80")]
    [InlineData("""<Row Alignment="Middle" />""", "120 75 100 50", "220 60 60 80")]
    [InlineData("""<Row Alignment="BottomRight" Spacing="10" Padding="20" />""", "210 130 100 50", "320 100 60 80")]
    [InlineData("""<Column Alignment="Right" Spacing="-10" />""", "300 40 100 50", "340 80 60 80")]
    [InlineData("""<Row ControlsWidth="true" />""", "0 0 30 50", "30 0 370 80")]
    [InlineData("""<Column ControlsWidth="true" ControlsHeight="true" />""", "0 0 30 0", "0 0 400 0")]
    [InlineData("""<Grid CellSize="90 40" Spacing="10 5" Constraint="FixedColumns" ConstraintCount="1" />""", "0 0 90 40", "0 45 90 40")]
    [InlineData("""<Grid CellSize="90 40" Spacing="10 5" Constraint="FixedRows" ConstraintCount="1" Alignment="Bottom" />""", "105 160 90 40", "205 160 90 40")]
    [InlineData("""<Grid CellSize="90 40" StartsRight="true" StartsBottom="true" Constraint="FixedColumns" ConstraintCount="2" />""", "90 0 90 40", "0 0 90 40")]
    [InlineData("""<Grid CellSize="250 40" />""", "0 0 250 40", "0 40 250 40")]
    [InlineData("""<Grid CellSize="90 40" FillsColumnsFirst="true" />""", "0 0 90 40", "0 40 90 40")]
    public void Children_are_placed(string group, string first, string second)
    {
        // Off is inactive and Free ignores the layout, so neither may take room or add a gap.
        // Padding reads left, right, top, bottom: in the second case A starts at 10 and B at 10 +
        // 100 + 20 = 130. Where the row controls widths, A gets its preferred 30 and the flexible
        // B the remaining 370.
        using var test = Open($"""
            <Rect Name="Group" SizeDelta="400 200" Pivot="0.3 0.8">{group}
              <Rect Name="A" SizeDelta="100 50" Pivot="0 1"><LayoutElement PreferredWidth="30" /></Rect>
              <Rect Name="Off" Active="false" />
              <Rect Name="Free"><LayoutElement IgnoresLayout="true" /></Rect>
              <Rect Name="B" SizeDelta="60 80"><LayoutElement FlexibleWidth="1" /></Rect>
            </Rect>
            """);
        Assert.Equal([first, second], [Place(test, "A"), Place(test, "B")]);
    }

    [Fact]
    public void A_list_grows_with_its_contents_and_rests_when_nothing_changes()
    {
        using var test = Open("""
            <Rect Name="Group" SizeDelta="300 0" Pivot="0 1"><Column Spacing="10" Padding="5" /><SizeFitter FitsHeight="true" />
              <Rect Name="A" SizeDelta="300 0" Pivot="0 1"><Row Spacing="10" /><SizeFitter FitsHeight="true" />
                <Rect Name="Inner" SizeDelta="20 70" />
              </Rect>
              <Rect Name="B" SizeDelta="60 80" />
            </Rect>
            """);
        var group = test.App.Scenes.FindObject("Group")!.Rect;
        // Padding, A, spacing, B and padding: 5 + 70 + 10 + 80 + 5 = 170. A takes its 70 from
        // Inner, so the height has to travel up through two fitters.
        Assert.Equal(170, group.Size.Y);

        test.App.Scenes.FindObject("Inner")!.Rect.SizeDelta = new Vector2(20, 100);
        test.Step();
        Assert.Equal(200, group.Size.Y);
        Assert.Equal("5 115 60 80", Place(test, "B"));

        test.App.Scenes.FindObject("A")!.ActiveSelf = false;
        // Rebuild has to take effect at once, without a step: 5 + 80 + 5 = 90.
        group.Object.Get<Column>()!.Rebuild();
        Assert.Equal((90, "5 5 60 80"), (group.Size.Y, Place(test, "B")));

        test.Step();
        // A layout that kept writing its own results would raise the version in each step.
        int version = group.Version;
        test.Step(10);
        Assert.Equal(version, group.Version);
        Assert.Empty(test.Complaints);
    }

    static TestApp Open(string content)
    {
        // The zero reference keeps the canvas at scale 1, so world distances can be read as layout
        // units.
        var test = new TestApp(content: [("Scenes/Layout.xml", $"<Scene><Rect Name=\"Sheet\"><Canvas Reference=\"0 0\" />{content}</Rect></Scene>")]);
        test.Open("Layout");
        test.Step();
        return test;
    }

    static string Place(TestApp test, string name)
    {
        var item = test.App.Scenes.FindObject(name)!.Rect;
        // Corner 1 is the top left. World y points up, hence group minus own for a distance
        // downwards.
        Span<Vector3> own = stackalloc Vector3[4], group = stackalloc Vector3[4];
        item.GetWorldCorners(own);
        item.Object.Parent!.Rect.GetWorldCorners(group);
        return string.Create(System.Globalization.CultureInfo.InvariantCulture,
            $"{own[1].X - group[1].X:0.#} {group[1].Y - own[1].Y:0.#} {item.Size.X:0.#} {item.Size.Y:0.#}");
    }
}
