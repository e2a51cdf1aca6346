using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Cuts a card round a picture. Its face (slot 2) takes any opaque picture of the same sheet; slot 0 is the edge, slot 1 is free.</summary>
/// <param name="Height">Of the whole sheet on the stage.</param>
/// <param name="Foot">Where on the sheet it stands, 0 to 1 from the top.</param>
/// <param name="Thickness">Shares of the height.</param>
public readonly record struct CardCut(float Height, float Foot, float Thickness)
{
    const int Cells = 300, Directions = 16;
    const float Detail = .007f;

    public Mesh Make(SKBitmap picture)
    {
        float unit = Height / picture.Height, foot = Foot * picture.Height;
        var shape = new CardShape(picture, foot, unit);
        shape.AddEdge(Thickness * Height, Detail, Cells);
        shape.AddCutFace(Detail, Cells);
        return shape.ToMesh(new CardShadow(ShadowPictures.OnGround(picture, foot, unit), ShadowPictures.OnWall(picture, foot, unit)),
            threeSlots: true);
    }

    /// <param name="picture">A file of which only the opacity counts.</param>
    /// <param name="border">How far the card reaches beyond it, as a share of the sheet.</param>
    public Mesh MakeAround(byte[] picture, float border)
    {
        using var shape = SKBitmap.Decode(picture) ?? throw new InvalidDataException("this is no picture");
        using var card = new SKBitmap(new SKImageInfo(shape.Width, shape.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(card);
        canvas.Clear(SKColors.Transparent);
        for (int i = 0; i < Directions; i++)
        {
            var way = new Vector2(MathF.Cos(MathF.Tau * i / Directions), MathF.Sin(MathF.Tau * i / Directions)) * border * shape.Width;
            canvas.DrawBitmap(shape, way.X, way.Y, SKSamplingOptions.Default);
        }
        canvas.DrawBitmap(shape, 0, 0, SKSamplingOptions.Default);
        return Make(card);
    }
}
