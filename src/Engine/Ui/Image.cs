using System.Numerics;

namespace Engine;

public enum FillMethod
{
    Horizontal, Vertical,

    /// <summary>Clockwise about the middle.</summary>
    Circle,
}

/// <summary>
/// Shows a picture in its rectangle; without one the material's own, without that plain colour.
/// </summary>
public sealed class Image : Graphic
{
    Texture? texture;
    float fillAmount = 1;
    bool keepsAspect, isFilled;
    FillMethod fillMethod;
    int fillOrigin;

    public Texture? Texture
    {
        get => texture;
        set
        {
            var before = Shown?.Size;
            Change(ref texture, value);
            if (Shown?.Size != before)
            {
                Remeasure();
            }
        }
    }

    /// <summary>The whole picture in its own proportions, in the middle of the rectangle.</summary>
    public bool KeepsAspect { get => keepsAspect; set => Change(ref keepsAspect, value); }

    /// <summary>Shows only a share of the picture.</summary>
    public bool IsFilled { get => isFilled; set => Change(ref isFilled, value); }
    public FillMethod FillMethod { get => fillMethod; set => Change(ref fillMethod, value); }

    /// <summary>
    /// Where filling begins: 0 left and 1 right, 0 bottom and 1 top; in a circle 0 is the bottom and the other sides follow clockwise.
    /// </summary>
    public int FillOrigin { get => fillOrigin; set => Change(ref fillOrigin, value); }

    /// <summary>0 nothing, 1 all.</summary>
    public float FillAmount { get => fillAmount; set => Change(ref fillAmount, Math.Clamp(value, 0, 1)); }

    /// <summary>Only pixels at least as opaque as this catch fingers; 0: the whole rectangle does. Needs a texture that keeps its pixels.</summary>
    public float AlphaThreshold { get; set; }

    public override float PreferredWidth => Shown?.Width ?? 0;
    public override float PreferredHeight => Shown?.Height ?? 0;

    private protected override Texture? Shown => texture is { IsAlive: true } ? texture : Material?.MainTexture;

    /// <summary>The part of the rectangle that the picture covers.</summary>
    Area Place
    {
        get
        {
            var area = Rect.Area;
            if (!keepsAspect || Shown is not { } shown || shown.Height == 0)
            {
                return area;
            }
            var size = shown.Size * MathF.Min(area.Width / shown.Width, area.Height / shown.Height);
            return Area.Between(area.Center - size / 2, area.Center + size / 2);
        }
    }

    private protected override int PictureVersion => base.PictureVersion + (texture?.Version ?? 0);

    protected override void Draw(QuadList quads)
    {
        var picture = new PictureQuads(quads, texture is { IsAlive: true } ? texture : null, Place);
        if (isFilled)
        {
            picture.AddFilled(fillMethod, fillOrigin, fillAmount);
        }
        else if (Material == null && Shown is { Patches: { } patches } patched && IsUpright && HasMiddle(patched))
        {
            picture.AddPatched(patches, keepsAspect ? Vector4.Zero : patched.Border, patched.Size);
        }
        else if (!keepsAspect && Shown is { } shown && shown.Border != Vector4.Zero)
        {
            picture.AddFramed(shown.Border, shown.Size);
        }
        else
        {
            picture.AddWhole();
        }
    }

    protected internal override bool IsSolidAt(Vector2 point)
    {
        if (AlphaThreshold <= 0 || Shown is not { HasPixels: true } shown)
        {
            return true;
        }
        Area area = Rect.Area, place = Place;
        var within = (area.Min + point * area.Size - place.Min) / place.Size;
        return within.X is >= 0 and < 1 && within.Y is >= 0 and < 1
            && shown.GetPixel((int)(within.X * shown.Width), (int)(within.Y * shown.Height)).A >= AlphaThreshold;
    }

    /// <summary>A picture that is all frame has no patch for what is stretched.</summary>
    static bool HasMiddle(Texture picture) =>
        picture.Border.X + picture.Border.Z < picture.Width && picture.Border.Y + picture.Border.W < picture.Height;

    void Change<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            Redraw();
        }
    }
}
