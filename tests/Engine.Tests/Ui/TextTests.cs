/*
 * Tests text from characters to pixels: the direction of mixed scripts, line breaks, shrinking and
 * cutting, the letters of the typeface and the sharpness of what is drawn. Arrange shapes a string
 * and lays it out in a box; Read turns the placed glyphs back into characters, so that layouts can
 * be compared as plain strings. The app is made anew for each test case, because the test runner
 * creates an instance for each.
 */
using System.Numerics;

namespace EngineTests;

public sealed class TextTests : IDisposable
{
    readonly TestApp test = new(content: ("Data/Letters.xml", Letters));

    static string Letters => new System.IO.StreamReader(typeof(TextTests).Assembly.GetManifestResourceStream("Letters")!).ReadToEnd();

    public void Dispose() => test.Dispose();

    [Theory]
    [InlineData("abc 12", "000000")]
    [InlineData("אבג 12, abc.", "111122112221")]        // a Hebrew sentence with a number and a foreign word
    [InlineData("abc אבג 12!", "00001111220")]          // the number belongs to the Hebrew words before it
    [InlineData("ابج 12/5", "11112222")]                // a date in Arabic
    [InlineData("אב (ab) ג", "111122111")]
    [InlineData("ab (אב) 5%", "0000110022")]
    public void Characters_run_the_way_of_their_script(string text, string levels)
    {
        // One level per character: even runs left to right, odd right to left. In a Hebrew
        // sentence the letters are 1, and numbers and foreign words inside it 2.
        var found = new byte[text.Length];
        Bidi.Resolve(text, found);
        Assert.Equal(levels, string.Concat(found));
    }

    /// <summary>
    /// The expected strings show what the eye sees from left to right, with | between lines, so
    /// Hebrew words appear reversed. Known tags such as &lt;br&gt; and &lt;b&gt; vanish from the
    /// text, while the unclosed &lt;i&gt; stays as it was written.
    /// </summary>
    [Theory]
    [InlineData("one two three four", 800, "one two|three four")]
    [InlineData("as a whole it is balanced out", 1300, "as a whole it is|balanced out")]
    [InlineData("a-one b-two", 330, "a-|one|b-|two")]
    [InlineData("dort\u00A0?", 250, "dor|t\u00A0?")]        // no line begins with the mark that belongs to a word
    [InlineData("a<br>b<b>c</b> <i>d", 2000, "a|bc <i>d")]
    [InlineData("E\u0301te", 2000, "Éte")]
    [InlineData("אבג 12 (ab) ג", 2000, "ג (ab) 12 גבא")]
    [InlineData("אבגד ה זח", 500, "דגבא|חז ה")]
    public void Lines_break_between_words_and_stand_as_they_are_read(string text, float width, string lines)
    {
        var (shaped, layout) = Arrange(text, new TextBox(100, width, 1000));
        Assert.Equal(lines, Read(shaped, layout));
    }

    [Fact]
    public void What_is_too_long_shrinks_first_and_is_cut_off_then()
    {
        string text = "Quick zebra jumps high";
        var box = new TextBox(50, 300, 100) { MinSize = 10 };
        var (shaped, layout) = Arrange(text, box);
        // The text starts at 50 and may go down to 10; it has to stop where two lines fit. With a
        // least size of 45 it can't shrink enough, so words are dropped for the ellipsis.
        Assert.InRange(layout.Glyphs[0].Size, 20, 40);
        Assert.Equal("Quick zebra|jumps high", Read(shaped, layout));
        Assert.True(layout.Place.Width <= 300 && layout.Place.Height <= 100);

        (shaped, layout) = Arrange(text, box with { MinSize = 45, Ellipsis = true });
        Assert.Equal("Quick…", Read(shaped, layout));
        Assert.True(layout.Place.Width <= 300);
    }

    [Fact]
    public void The_own_typeface_has_every_letter_of_its_languages()
    {
        const string needed =
            "áàâäãåăąæćčçďđéèêëęěğíìîïıİłñńňóòôöõőøœřśšşșßťțúùûüűůýÿźžżÁÀÂÄÃÅĄÆĆČÇĎĐÉÈÊËĘĚĞÍÌÎÏŁÑŃŇÓÒÔÖÕŐØŒŘŚŠŞẞŤÚÙÛÜŰŮÝŸŹŽŻ¿¡«»„“”‘’‚–—…€£©®ªº½°·×÷";
        var own = test.App.Fonts.FaceOf('a', null);
        // Adds the visible ASCII characters, 33 to 126. Comparing with an empty string makes a
        // failure name the missing letters.
        Assert.Equal("", string.Concat(needed.Concat(Enumerable.Range(33, 94).Select(i => (char)i)).Where(c => !own.Has(c))));
    }

    [Fact]
    public void Letters_are_sharp_wherever_they_stand_and_once_they_are_at_rest()
    {
        using var screen = new TestScreen(test.App, 400, 200);
        var sheet = new SceneObject("Sheet", rect: true).Add<Canvas>();
        var text = new SceneObject("Text", sheet.Object, rect: true).Add<Text>();
        (text.Value, text.Size, text.Color) = ("Ilja zagt.", 100, Color.Black);
        byte[] Picture()
        {
            test.Seconds(1);
            screen.Display.Draw();
            return screen.Read();
        }

        byte[] first = Picture();
        // Looks at the first of four bytes per pixel: 0 is full ink, 1 to 199 a grey edge.
        int inked = first.Where((b, i) => i % 4 == 0 && b == 0).Count(), edge = first.Where((b, i) => i % 4 == 0 && b is > 0 and < 200).Count();
        Assert.True(inked > edge, $"{inked} black pixels and {edge} grey ones");

        // Less than half a pixel, converted to canvas units: at rest the letters must land on the
        // same whole pixels.
        text.Rect.AnchoredPosition = new Vector2(.4f, -.4f) / sheet.Scale;
        Assert.Equal(first, Picture());

        text.Transform.Scale = new Vector3(.5f);
        screen.Display.Draw();
        Picture();
        text.Transform.Scale = Vector3.One;
        test.Step();
        screen.Display.Draw();
        Assert.Equal(first, Picture());
    }

    (ShapedText, TextLayout) Arrange(string text, TextBox box)
    {
        var shaped = new ShapedText(test.App.Fonts);
        shaped.Set(text, box.Size, false);
        var layout = new TextLayout(shaped);
        layout.Arrange(box);
        return (shaped, layout);
    }

    /// <summary>The letters as they stand, line by line from left to right.</summary>
    string Read(ShapedText shaped, TextLayout layout)
    {
        var names = new Dictionary<(Face, ushort), char>();
        // Shapes each character alone to learn its glyph. The ellipsis is added because the layout
        // can bring it in without the text having one.
        foreach (char letter in shaped.Text + "…")
        {
            var face = test.App.Fonts.FaceOf(letter, null);
            var glyphs = new List<Glyph>();
            face.Shape(letter.ToString(), 0, 1, false, glyphs);
            names[(face, glyphs[0].Id)] = letter;
        }
        // Glyphs of one line share exactly the same y, and lines keep the order in which the
        // layout lists them.
        var lines = layout.Glyphs.GroupBy(g => g.Position.Y)
            .Select(l => string.Concat(l.OrderBy(g => g.Position.X).Select(g => names[(g.Face, g.Id)])));
        return string.Join('|', lines);
    }
}
