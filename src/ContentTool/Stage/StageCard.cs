using System.Globalization;
using SkiaSharp;

namespace ContentTool;

/// <summary>
/// "stage/NAME.svg" becomes the card "Stage/NAME". The drawing says itself how it stands there, by attributes of its svg element:
/// data-height (units on the stage), data-pixels (rows of the picture), data-foot (where it stands, in units of the drawing),
/// data-thickness (share of the height), data-shadow and data-dark (0 to 1), data-detail (of the outline, in stage units), data-blur (pixels),
/// data-bend (the finest parts of a card that a shader bends, in stage units),
/// data-picture (where the same drawing lies as a flat picture, for the interface).
/// With data-size instead it is painted from above: a picture of so many pixels, for a ground.
/// </summary>
static class StageCard
{
    const float ShadowRight = .035f, ShadowDown = .05f, ShadowBlur = .032f, ShadowRoom = .15f;
    static readonly SKColor Ink = SKColor.Parse("#4A2C40");

    public static IEnumerable<Product> Make(Source source)
    {
        var drawing = new Drawing(source);
        if (drawing.Numbers("data-size") is [var width, var depth])
        {
            using var painted = drawing.Render((int)width, (int)depth);
            yield return new Product($"Stage/{source.Name}.png", PngFile.Encode(painted));
            yield break;
        }
        float height = Number("data-height", float.NaN);
        if (float.IsNaN(height))
        {
            throw source.Error(drawing.Xml.Root, "a card needs its data-height on the stage");
        }
        int pixels = (int)Number("data-pixels", MathF.Min(1024, height * 512));
        using var picture = Blurred(drawing.Render((int)MathF.Round(drawing.Box.Width * pixels / drawing.Box.Height), pixels), Number("data-blur", 0));
        if (drawing["data-picture"] is { } flat)
        {
            using var image = drawing.Render((int)drawing.Box.Width, (int)drawing.Box.Height);
            yield return new Product(flat + ".png", PngFile.Encode(image));
        }
        float unit = height / pixels, foot = (Number("data-foot", drawing.Box.Bottom) - drawing.Box.Top) * pixels / drawing.Box.Height;
        Darken(picture, foot, unit, Number("data-dark", 0));

        float shadow = Number("data-shadow", .36f), detail = Number("data-detail", .007f), thickness = Number("data-thickness", .03f) * height;
        using var padded = Padded(picture, shadow, unit);
        var shape = new CardShape(picture, foot, unit) { Finest = Number("data-bend", float.PositiveInfinity) };
        if (thickness > 0)
        {
            shape.AddEdge(thickness, detail, source.Name.Contains("grass") ? 640 : 300);
        }
        using var part = new SKBitmap();
        padded.ExtractSubset(part, shape.AddLooseFace(padded));
        using var shown = Drawn(part, 0, null);
        var thrown = shadow > 0 ? new CardShadow(ShadowPictures.OnGround(picture, foot, unit)) : null;
        yield return new Product($"Stage/{source.Name}.card", CardArt.Encode(shape.ToMesh(thrown), PngFile.Encode(shown)));

        float Number(string name, float otherwise) => drawing[name] is not { } text ? otherwise
            : float.TryParse(text, CultureInfo.InvariantCulture, out float value)
            ? value : throw source.Error(drawing.Xml.Root, $"{name} is no number");
    }

    static SKBitmap Blurred(SKBitmap picture, float blur) =>
        blur == 0 ? picture : Drawn(picture, 0, SKImageFilter.CreateBlur(blur, blur, SKShaderTileMode.Decal));

    /// <summary>With its shadow on what stands behind, and the room for it.</summary>
    static SKBitmap Padded(SKBitmap picture, float shadow, float unit) => shadow <= 0 ? Drawn(picture, 2, null)
        : Drawn(picture, (int)MathF.Ceiling(ShadowRoom / unit),
            SKImageFilter.CreateDropShadow(ShadowRight / unit, ShadowDown / unit, ShadowBlur / unit, ShadowBlur / unit,
            Ink.WithAlpha((byte)(255 * shadow))));

    static SKBitmap Drawn(SKBitmap picture, int room, SKImageFilter? filter)
    {
        var drawn = new SKBitmap(picture.Info.WithSize(picture.Width + 2 * room, picture.Height + 2 * room));
        using var canvas = new SKCanvas(drawn);
        using var paint = new SKPaint { ImageFilter = filter };
        canvas.Clear(SKColors.Transparent);
        canvas.DrawBitmap(picture, room, room, SKSamplingOptions.Default, paint);
        return drawn;
    }

    /// <summary>Plants are darker where they come out of the ground.</summary>
    static void Darken(SKBitmap picture, float foot, float unit, float strength)
    {
        if (strength == 0)
        {
            return;
        }
        float reach = .3f * MathF.Min(picture.Height * unit, 2.2f);
        var pixels = picture.GetPixelSpan();
        for (int y = 0; y < picture.Height; y++)
        {
            float keep = 1 - strength * MathF.Pow(Math.Clamp(1 - (foot - y) * unit / reach, 0, 1), 2);
            for (int i = y * picture.Width * 4; keep < 1 && i < (y + 1) * picture.Width * 4; i += 4)
            {
                pixels[i] = (byte)(pixels[i] * keep);
                pixels[i + 1] = (byte)(pixels[i + 1] * (keep * .98f));      // a little towards plum, as all shadows here
                pixels[i + 2] = (byte)(pixels[i + 2] * (keep * .98f));
            }
        }
    }
}
