/*
 * Reads an SVG file, brings it into a common form and renders it at any size. The constructor
 * parses and checks the XML, takes Box from the viewBox, moves colours out of "style" and adds
 * missing paper filters; after that Render can be called repeatedly. Mistakes in the file are
 * thrown as errors of the source, with the place where they stand.
 */
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace ContentTool;

/// <summary>An SVG file and what it looks like.</summary>
sealed class Drawing
{
    public static readonly XNamespace Svg = "http://www.w3.org/2000/svg";

    readonly Source source;

    public Drawing(Source source)
    {
        this.source = source;
        try
        {
            // The line info lets later errors about an element point to its line.
            Xml = XDocument.Parse(source.Text, LoadOptions.SetLineInfo);
        }
        catch (XmlException error)
        {
            throw source.Error(error.LineNumber, error.Message);
        }
        if (Xml.Root!.Name != Svg + "svg")
        {
            throw source.Error(Xml.Root, "this is no SVG drawing");
        }
        Box = Numbers("viewBox") is [var x, var y, var w, var h] ? SKRect.Create(x, y, w, h)
            : throw source.Error(Xml.Root, "the drawing needs a viewBox of four numbers");
        UndoEditorHabits(Xml.Root);
        // Comes last because it reads Xml and calls Numbers, which needs source as well.
        PaperFilters.AddTo(this);
    }

    public XDocument Xml { get; }

    /// <summary>What the drawing shows, in its own units.</summary>
    public SKRect Box { get; }

    /// <summary>An attribute of the whole drawing.</summary>
    public string? this[string name] => (string?)Xml.Root!.Attribute(name);

    public float[] Numbers(string name)
    {
        try
        {
            // Commas become blanks, so "0,0,512,512" reads like "0 0 512 512". A missing attribute
            // is read as empty text.
            return Engine.TypeRegistry.Numbers((this[name] ?? "").Replace(',', ' '));
        }
        catch (FormatException)
        {
            throw source.Error(Xml.Root, $"{name}=\"{this[name]}\" should be numbers");
        }
    }

    /// <summary>Drawing programs give the sheet a size in millimetres and write colours into "style", where they would win over ours.</summary>
    static void UndoEditorHabits(XElement root)
    {
        root.SetAttributeValue("width", null);
        root.SetAttributeValue("height", null);
        // Copied to an array first, because the loop sets attributes on the elements it walks
        // through.
        foreach (var style in root.Descendants().Attributes("style").ToArray())
        {
            // "fill:#F00;stroke-width:2" becomes fill="#F00" and leaves "stroke-width:2" in the
            // style. A setting with a second colon has three parts and stays there too.
            var settings = style.Value.Split(';').ToLookup(setting => setting.Split(':', StringSplitOptions.TrimEntries) is ["fill" or "stroke", _]);
            foreach (string[] colour in settings[true].Select(setting => setting.Split(':', StringSplitOptions.TrimEntries)))
            {
                style.Parent!.SetAttributeValue(colour[0], colour[1]);
            }
            style.Value = string.Join(';', settings[false]);
        }
    }

    /// <param name="change">Changes a copy of the drawing first: takes parts out, or gives them other colours.</param>
    public SKBitmap Render(int width, int height, SKColor ground = default, Action<XDocument>? change = null)
    {
        var xml = Xml;
        if (change != null)
        {
            // The change works on a deep copy, so Xml stays as it is for the next call.
            change(xml = new XDocument(Xml));
        }
        using var svg = new SKSvg();
        var picture = svg.FromSvg(xml.ToString(SaveOptions.DisableFormatting)) ?? throw new InvalidDataException("this drawing can't be read");
        // Callers read the alpha of pixel i at byte i * 4 + 3, which relies on this colour type.
        // The bitmap is theirs to dispose of.
        var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(ground);
        // Each direction has its own scale, so a size of another ratio than Box stretches the
        // drawing. The shift below is in the drawing's units, as it follows the scale.
        canvas.Scale(width / Box.Width, height / Box.Height);
        canvas.Translate(-picture.CullRect.Left, -picture.CullRect.Top);
        canvas.DrawPicture(picture);
        return bitmap;
    }
}
