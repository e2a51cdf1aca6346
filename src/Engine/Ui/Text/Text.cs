using System.Numerics;

namespace Engine;

/// <summary>
/// Words on a canvas, in any script. Understands &lt;b&gt;, &lt;color=#E8604C&gt;, &lt;size=60&gt;, &lt;size=120%&gt; and &lt;br&gt;.
/// In what is mirrored they change sides and stay readable.
/// </summary>
public sealed class Text : Graphic
{
    readonly ShapedText shaped;
    readonly TextLayout layout;
    readonly QuadList coloured = new();
    (string, float, bool, int) isShaped;
    TextBox isArranged;
    string value = "";
    float size = 40, minSize;
    bool bold, wrap = true, ellipsis;
    TextAlign align;
    VerticalAlign verticalAlign;
    float drawnScale, seenScale;
    bool isSettling;

    public Text()
    {
        shaped = new ShapedText(App.Fonts);
        layout = new TextLayout(shaped);
    }

    public string Value { get => value; set => Change(ref this.value, value ?? ""); }

    /// <summary>Height of a capital.</summary>
    public float Size { get => size; set => Change(ref size, value); }

    /// <summary>The text shrinks as far as this when its rectangle is too small; 0: it keeps its size and sticks out.</summary>
    public float MinSize { get => minSize; set => Change(ref minSize, value); }

    /// <summary>What doesn't fit ends in "…".</summary>
    public bool Ellipsis { get => ellipsis; set => Change(ref ellipsis, value); }
    public bool Bold { get => bold; set => Change(ref bold, value); }

    /// <summary>Off: new lines begin only where the text says so.</summary>
    public bool Wrap { get => wrap; set => Change(ref wrap, value); }
    public TextAlign Align { get => align; set => Change(ref align, value); }
    public VerticalAlign VerticalAlign { get => verticalAlign; set => Change(ref verticalAlign, value); }

    public override float PreferredWidth
    {
        get
        {
            Shape();
            return MathF.Ceiling(layout.Measure(Box with { Wrap = false }).X);
        }
    }

    public override float PreferredHeight
    {
        get
        {
            Shape();
            return MathF.Ceiling(layout.Measure(Box).Y);
        }
    }

    /// <summary>Nothing sticks out of its rectangle and no word is torn, shrunk as far as it may be.</summary>
    public bool Fits
    {
        get
        {
            Arrange();
            return layout.IsWhole && layout.Place.Width <= Rect.Size.X + 1 && layout.Place.Height <= Rect.Size.Y + 1;
        }
    }

    TextBox Box => new(size, Rect.Size.X, Rect.Size.Y)
    {
        MinSize = minSize,
        Align = (align, IsMirrored) switch
        {
            (TextAlign.Left, true) => TextAlign.Right,
            (TextAlign.Right, true) => TextAlign.Left,
            _ => align,
        },
        VerticalAlign = verticalAlign,
        Wrap = wrap,
        Ellipsis = ellipsis,
    };

    bool IsMirrored => Transform.World is var place && place.M11 * place.M22 < place.M12 * place.M21;

    protected override Area DrawnArea
    {
        get
        {
            Arrange();
            var middle = Rect.Area.Center;
            return Rect.Area.Union(Area.Between(layout.Place.Min + middle, layout.Place.Max + middle).Grow(size / 4));
        }
    }

    protected override void Draw(QuadList quads)
    {
        Arrange();
        float now = ScaleOf(OnScreen);
        drawnScale = now == seenScale && now > 0 ? now : Math.Max(now, Canvas?.Scale ?? 1);       // what pops up grows to its full size
        coloured.Clear();
        var atlas = App.Fonts.Atlas;
        var middle = Rect.Area.Center;
        foreach (var glyph in layout.Glyphs)
        {
            // whole pixels from the pivot, which itself is put on one: each pixel then shows one of the picture
            float pixels = Math.Min(glyph.Size * drawnScale, GlyphAtlas.LargestCapital), unit = glyph.Size / pixels;
            int phases = GlyphAtlas.PhasesOf(pixels);
            var pen = (middle + glyph.Position) / unit;
            float x = MathF.Floor(pen.X * phases + .5f) / phases, left = MathF.Floor(x);
            var image = atlas.Get(glyph.Face, glyph.Id, glyph.Bold, pixels, (int)((x - left) * phases));
            if (image.Size.X > 0)
            {
                var corner = new Vector2(left, MathF.Floor(pen.Y + .5f)) + image.Offset;
                (glyph.Color == null ? quads : coloured).Add(atlas.Page, Area.Between(corner * unit, (corner + image.Size) * unit),
                    Area.Between(image.UvMin, image.UvMax), glyph.Color ?? Color.White);
            }
        }
    }

    internal override void Show(QuadList quads, QuadBatch batch, Color tint)
    {
        Matrix4x4 place = Transform.World, pixels = OnScreen;
        if (IsMirrored)
        {
            var back = Matrix4x4.CreateScale(-1, 1, 1, new Vector3(Rect.Area.Center, 0));
            (place, pixels) = (back * place, back * pixels);
        }
        seenScale = ScaleOf(pixels);
        if (MathF.Abs(seenScale - drawnScale) > drawnScale * .001f)
        {
            if (!isSettling)
            {
                isSettling = true;
                CallLater(Settle, .1f);
            }
        }
        else if (MathF.Abs(pixels.M12) + MathF.Abs(pixels.M21) < seenScale * .0001f)
        {
            // the pivot comes to stand on a whole pixel
            float x = (MathF.Round(pixels.M41) - pixels.M41) / pixels.M11, y = (MathF.Round(pixels.M42) - pixels.M42) / pixels.M22;
            place.Translation = Vector3.Transform(new Vector3(x, y, 0), place);
        }
        quads.Draw(batch, Material, place, tint, UsualScale);
        coloured.Draw(batch, Material, place, Color.White.WithAlpha(tint.A), UsualScale);
    }

    /// <summary>
    /// While a text grows or shrinks its letters are stretched: new ones for
    /// each step would cost time and never be seen. At rest it gets sharp ones.
    /// </summary>
    void Settle()
    {
        isSettling = seenScale != ScaleOf(OnScreen);
        if (isSettling)
        {
            seenScale = ScaleOf(OnScreen);
            CallLater(Settle, .1f);
        }
        else
        {
            Redraw();
        }
    }

    static float ScaleOf(in Matrix4x4 place) => place.M12 == 0 ? MathF.Abs(place.M11) : new Vector2(place.M11, place.M12).Length();

    void Shape()
    {
        var wanted = (value, size, bold, App.Fonts.Version);
        if (isShaped != wanted)
        {
            isShaped = wanted;
            isArranged = default;
            shaped.Set(value, size, bold);
        }
    }

    void Arrange()
    {
        Shape();
        if (isArranged != Box)
        {
            isArranged = Box;
            layout.Arrange(isArranged);
        }
    }

    void Change<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            Redraw();
            Remeasure();
        }
    }
}
