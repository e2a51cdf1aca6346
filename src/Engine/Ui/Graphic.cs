using System.Numerics;

namespace Engine;

/// <summary>
/// Something that can be seen in a canvas and that catches fingers. A class of its own overrides <see cref="Draw(QuadList)"/>,
/// which is asked only when the rectangle's size or its pictures changed, when it begins or ends to be tilted, or after <see cref="Redraw"/>.
/// </summary>
public abstract class Graphic : Component
{
    /// <summary>The least that a small finger hits, in units of a canvas 1080 high.</summary>
    const float FingerSize = 96;

    readonly QuadList quads = new();
    Color color = Color.White;
    Material? material;
    bool stale = true, changed = true;
    int seenPlace = -1, seenPictures;
    float seenAlpha;
    Vector2 drawnSize;
    Area seenMask;

    /// <summary>Tints everything it draws.</summary>
    public Color Color
    {
        get => color;
        set
        {
            changed |= color != value;
            color = value;
        }
    }

    public float Alpha { get => color.A; set => Color = color.WithAlpha(value); }

    /// <summary>Draws with this shader and its values instead of the plain one.</summary>
    public Material? Material
    {
        get => material;
        set
        {
            if (material != value)
            {
                material = value;
                Redraw();
            }
        }
    }

    /// <summary>Off: fingers reach what lies behind.</summary>
    public bool CatchesPointers { get; set; } = true;

    /// <summary>How far around the rectangle a finger still counts. What is to be operated is never smaller than a finger anyway.</summary>
    public float HitMargin { get; set; }

    public RectTransform Rect => Object.Rect;

    /// <summary>The canvas around it; null while there is none.</summary>
    public Canvas? Canvas => Object.GetAbove<Canvas>();

    /// <summary>The size it would like to have, for layouts; 0 when it doesn't mind.</summary>
    public virtual float PreferredWidth => 0;

    /// <summary>Asked after the width is settled, since lines break.</summary>
    public virtual float PreferredHeight => 0;

    /// <summary>Where it was last seen: pixels of the screen, without what masks cut off.</summary>
    internal Area Seen { get; private set; }

    /// <summary>What a round through the canvases found above it.</summary>
    internal Canvas? Sheet;
    internal IFader? Fader;
    internal Mask? Mask;
    internal bool IsOperated;
    internal int Round;

    /// <summary>The part of the screen that is being drawn, less what those above it hide.</summary>
    internal Area Open;

    /// <summary>What it draws has changed: asks for all quads again.</summary>
    public void Redraw() => stale = changed = true;

    /// <summary>The size that it would like to have is another one.</summary>
    protected void Remeasure()
    {
        if (Object != null)
        {
            App.Ui.Layouts.Invalidate(Object);
        }
    }

    /// <summary>Adds everything there is to see. The canvas's scale tells how many pixels a unit has.</summary>
    protected abstract void Draw(QuadList quads);

    /// <summary>The room that the drawing takes, in the rectangle's own units; more than the rectangle when it sticks out.</summary>
    protected virtual Area DrawnArea => Rect.Area;

    /// <summary>Does a finger at this point of the rectangle (0 to 1) touch the picture? Some have holes.</summary>
    protected internal virtual bool IsSolidAt(Vector2 point) => true;

    /// <summary>Its picture, where it has just one.</summary>
    private protected virtual Texture? Shown => null;

    /// <summary>Becomes another number when somebody paints on what it shows.</summary>
    private protected virtual int PictureVersion
    {
        get
        {
            int version = material?.Properties.Version ?? 0;
            foreach (ref readonly var entry in material == null ? default : material.Properties.Entries)
            {
                version += (entry.Object as Texture)?.Version ?? 0;
            }
            return version;
        }
    }

    /// <summary>Its sides run along those of the screen.</summary>
    private protected bool IsUpright { get; private set; }

    /// <summary>What is left to be seen of this part of the screen below it, as far as that is a rectangle.</summary>
    internal Area Uncovered(Area area)
    {
        if (seenAlpha < 1 || !IsUpright || material != null || area.Without(Seen.Grow(.01f)) == area)
        {
            return area;
        }
        var solid = Flat.Bounds(OnScreen, Quads.Solid).Intersect(Seen).Grow(.01f);
        return area.Without(Area.Between(Vector2.Round(solid.Min, MidpointRounding.ToPositiveInfinity), Vector2.Truncate(solid.Max)));
    }

    /// <summary>Pixels of a unit of its sheet; on a sheet that lies in a scene nobody knows.</summary>
    private protected float UsualScale => Sheet is { ToScreen: null } sheet ? sheet.Scale : float.PositiveInfinity;

    /// <summary>How far beside it a finger still means it.</summary>
    internal Vector2 Reach => IsOperated ? Vector2.Max(new Vector2(HitMargin), (new Vector2(FingerSize) - Rect.Size) / 2) : new Vector2(HitMargin);

    /// <summary>From the rectangle's own units to pixels.</summary>
    internal Matrix4x4 OnScreen => Sheet?.ToScreen is { } toScreen ? Transform.World * toScreen : Transform.World;

    internal bool IsTouched(Vector2 point, Vector2 reach)
    {
        if (Mask?.Opening.Contains(point) == false || !Flat.TryInvert(OnScreen, point, out var local))
        {
            return false;
        }
        var area = Rect.Area;
        return Area.Between(area.Min - reach, area.Max + reach).Contains(local) && IsSolidAt((local - area.Min) / area.Size);
    }

    /// <summary>All that it shows, or will when it is drawn first.</summary>
    internal IEnumerable<Texture> Pictures
    {
        get
        {
            if (Shown is { IsAlive: true } shown)
            {
                yield return shown;
            }
            for (int i = 0; i < material?.Properties.Entries.Length; i++)
            {
                if (material.Properties.Entries[i].Object is Texture { IsAlive: true } texture)
                {
                    yield return texture;
                }
            }
        }
    }

    /// <summary>A worker is still at one of its pictures.</summary>
    internal bool IsComing => Pictures.Any(static picture => picture.IsComing);

    /// <summary>The GPU gets its pictures, as large as they will be drawn.</summary>
    /// <returns>About so many pixels were new to it.</returns>
    internal float Prepare()
    {
        var scale = QuadList.ScaleOf(OnScreen, Canvas is { ToScreen: null } canvas ? canvas.Scale : float.PositiveInfinity);
        float pixels = 0;
        if (material == null)
        {
            _ = Shown?.Patches;     // can't be found any more once only the GPU has the pixels
        }
        foreach (var picture in Pictures)
        {
            var span = picture.Border == Vector4.Zero && Rect.Size is { X: > 0, Y: > 0 } size ? size * scale : Texture.AnySpan;
            var kept = picture.Handle == 0 ? Vector2.Min(picture.Size, span * 1.5f) : default;
            pixels += kept.X * kept.Y;
            picture.Bind(App.Gpu, 0, span);
        }
        return pixels;
    }

    /// <summary>Notices what changed since the last step and lets the screen know.</summary>
    internal void Refresh(Screen screen)
    {
        float alpha = (Fader?.TotalAlpha ?? 1) * color.A;
        var mask = Mask?.Opening ?? new Area(0, 0, screen.Size.X, screen.Size.Y);
        int pictures = PictureVersion;
        if (!changed && seenPlace == Transform.Version && seenAlpha == alpha && seenMask == mask
            && seenPictures == pictures && material?.Shader.UsesTime(null, material.Properties) != true)
        {
            return;
        }
        bool wasVisible = seenAlpha > 0;
        bool upright = Transform.World is { M12: 0, M21: 0 };
        stale |= drawnSize != Rect.Size || IsUpright != upright || seenPictures != pictures;
        (changed, seenPlace, seenAlpha, seenMask, seenPictures) = (false, Transform.Version, alpha, mask, pictures);
        (drawnSize, IsUpright) = (Rect.Size, upright);
        var before = Seen;
        Seen = Flat.Bounds(OnScreen, DrawnArea).Intersect(mask);
        if (wasVisible)
        {
            screen.Redraw(before);
        }
        if (alpha > 0 && Seen.Width > 0)
        {
            Shown?.UnpackAhead();
            if (Shown is { Handle: 0 })
            {
                App.Ui.Coming.Expect(this);
            }
            screen.Redraw(Seen);
        }
    }

    /// <summary>It is no longer there to be seen.</summary>
    internal void Leave(Screen screen)
    {
        screen.Redraw(Seen);
        Seen = default;
        changed = true;
    }

    internal void Draw(QuadBatch batch)
    {
        if (seenAlpha > 0)
        {
            Show(Quads, batch, color.WithAlpha(seenAlpha));
        }
    }

    QuadList Quads
    {
        get
        {
            if (stale)
            {
                stale = false;
                quads.Clear();
                try
                {
                    Draw(quads);
                }
                catch (Exception error)
                {
                    Log.Exception(error, $"{GetType().Name}::Draw - failed on '{Object.FullPath}'", Object);        // all that lies above it is still drawn
                }
            }
            return quads;
        }
    }

    /// <summary>Hands what was drawn to the screen.</summary>
    internal virtual void Show(QuadList quads, QuadBatch batch, Color tint) => quads.Draw(batch, material, Transform.World, tint, UsualScale);
}
