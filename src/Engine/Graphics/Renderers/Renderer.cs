using System.Numerics;

namespace Engine;

/// <summary>
/// Something that cameras see, with a material in each slot. A material comes in three scopes: the shared asset, whose changes all see
/// until the next scene; the renderer's <see cref="Own"/>, copied at the first access; and <see cref="Overrides"/>, which win over both.
/// </summary>
public abstract class Renderer : Component
{
    Material[] materials = [];
    int[] seenTextures = [];
    long seen;
    bool isShown;
    int watched = -1;       // the place at which it was last looked for

    /// <summary>What lies in the slots: shared assets, or the renderer's own copies.</summary>
    public Material[] Materials
    {
        get => materials;
        set
        {
            materials = [.. value];
            for (int i = 0; i < materials.Length; i++)
            {
                if (materials[i].Owner is { } owner && owner != this)
                {
                    materials[i] = materials[i].Copy();         // a cloned object must not change with its original
                    materials[i].Owner = this;
                }
            }
        }
    }

    /// <summary>The first slot's material as it lies there.</summary>
    public Material? Shared => materials.Length > 0 ? materials[0] : null;

    /// <summary>The first slot's material for this renderer alone.</summary>
    public Material Own => OwnAt(0);

    /// <summary>These values hold for this renderer only, in all slots.</summary>
    public Properties Overrides { get; } = new();

    /// <summary>What has a higher one is drawn over what has a lower one, wherever they stand.</summary>
    public int Order { get; set; }

    /// <summary>The part of the picture that moves by itself when the shader asks for the time; keep it small.</summary>
    public Area MovingPart { get; set; } = new(0, 0, 1, 1);

    /// <summary>Does a camera see it? Its components hear of every change.</summary>
    public bool IsSeen { get; private set; }

    /// <summary>A box round all that is drawn, in the world.</summary>
    public virtual Bounds Bounds => LocalBounds.Transform(Transform.World);

    /// <summary>The same with shadows and whatever else it draws outside itself.</summary>
    internal virtual Bounds DrawnBounds => Bounds;

    /// <summary>The box as seen from the object.</summary>
    protected abstract Bounds LocalBounds { get; }

    /// <summary>Changes whenever the renderer looks different for another reason than its place and its materials.</summary>
    protected abstract long Look { get; }

    /// <summary>Changes whenever the renderer is drawn elsewhere.</summary>
    protected virtual int Moves => Transform.Version;

    public Material OwnAt(int slot)
    {
        if (slot >= materials.Length)
        {
            throw new InvalidOperationException($"{this} has no material {slot}");
        }
        if (materials[slot].Owner != this)
        {
            materials[slot] = materials[slot].Copy();
            materials[slot].Owner = this;
        }
        return materials[slot];
    }

    /// <summary>Lays another material into a slot: an asset, or an own one from before.</summary>
    public void Replace(Material material, int slot = 0) => materials[slot] = material;

    /// <summary>Draws it as a whole. What is split into pieces has no need of it.</summary>
    protected internal virtual void Draw(Gpu gpu, Camera camera) { }

    /// <summary>
    /// Draws only what nothing can be seen through, or a part of that. It comes first, from near to far, and spares all that it hides.
    /// </summary>
    protected internal virtual void DrawSolid(Gpu gpu, Camera camera) { }

    /// <summary>Does it hide what lies behind it wherever its picture is opaque?</summary>
    internal bool IsSolid => materials.Length > 0 && materials[^1].Shader.IsSolid && Opacity >= 1;

    /// <summary>Nothing behind it can be seen in this part of the camera's picture, and so nothing behind it is drawn.</summary>
    protected internal virtual bool Hides(Camera camera, Area area) => false;

    /// <summary>The place of a part of the picture, for those who show one picture and nothing else.</summary>
    protected virtual Bounds BoundsOf(Area part) => Bounds;

    /// <summary>A picture that is shown beside those of the materials.</summary>
    protected virtual Texture? Picture => null;

    /// <summary>The pixels that its whole picture would take up at most, seen from there.</summary>
    internal virtual Vector2 SpanOf(Camera camera) => Texture.AnySpan;

    /// <summary>A colour of its own, by which all tints are multiplied.</summary>
    protected virtual Color Paint => Color.White;

    /// <summary>What its tint and the property "_Alpha" leave of it.</summary>
    internal float Opacity => (materials.Length > 0 ? Shader.TintOf(Overrides, materials[^1].Properties).W : 1) * Paint.A;

    /// <summary>The box as it was when the changes were last told.</summary>
    internal Bounds Shown { get; private set; }

    /// <summary>What reaches far into the depth is drawn in pieces, each at its own place between other things. 0: as a whole.</summary>
    internal virtual int Split(Camera camera) => 0;
    internal virtual Vector3 PlaceOf(int piece) => Transform.WorldPosition;
    internal virtual void DrawPiece(Gpu gpu, Camera camera, int piece) { }

    protected internal override void OnActivate()
    {
        watched = -1;
        App.SceneRenderer.Add(this);
    }

    protected internal override void OnDeactivate()
    {
        App.SceneRenderer.Remove(this);
        TellSeen(false);
        if (isShown)
        {
            App.SceneRenderer.Changed(this, Shown);
            isShown = false;
        }
    }

    /// <summary>Tells the scene what looks different since the last call: where it was and where it is, or only a part of its picture.</summary>
    internal void TellChanges(SceneRenderer scene)
    {
        var (look, part) = ReadLook();
        if (!isShown || look != seen)
        {
            var now = DrawnBounds;
            if (isShown)
            {
                scene.Changed(this, Shown);
            }
            scene.Changed(this, now);
            (isShown, seen, Shown) = (true, look, now);
        }
        else if (part.Width > 0)
        {
            scene.Changed(this, BoundsOf(part));
        }
    }

    /// <summary>Finds out whether a camera sees it, if it can have changed.</summary>
    internal void Watch(SceneRenderer scene, bool viewsMoved)
    {
        if (viewsMoved || watched != Transform.Version)
        {
            watched = Transform.Version;
            TellSeen(scene.Sees(this));
        }
    }

    void TellSeen(bool seen)
    {
        if (seen != IsSeen)
        {
            IsSeen = seen;
            Hooks.RunAll(Object, seen ? nameof(OnCameraVisible) : nameof(OnCameraInvisible),
                seen ? static (component, _) => component.OnCameraVisible() : static (component, _) => component.OnCameraInvisible(), this);
        }
    }

    (long Look, Area Part) ReadLook()
    {
        long look = Mix(Mix(Mix(Mix(Look, Moves), Overrides.Version), Order), Object.Layer);
        var part = default(Area);
        int count = 0;
        Add(Picture, ref part);
        AddAll(Overrides, ref part);
        foreach (var material in materials)
        {
            look = Mix(Mix(look, material.Properties.Version), material.Shader.GetHashCode());
            AddAll(material.Properties, ref part);
            if (material.Shader.UsesTime(Overrides, material.Properties))
            {
                part = MovingPart.Union(part);
            }
        }
        return (look, part);

        void AddAll(Properties values, ref Area part)
        {
            foreach (ref readonly var entry in values.Entries)
            {
                Add(entry.Object as Texture, ref part);
            }
        }

        void Add(Texture? texture, ref Area part)
        {
            if (texture == null)
            {
                return;
            }
            App.SceneRenderer.Expect(texture, this);
            if (count == seenTextures.Length)
            {
                Array.Resize(ref seenTextures, count + 4);
            }
            part = part.Union(texture.ChangedSince(seenTextures[count]));
            seenTextures[count++] = texture.Version;
        }
    }

    static long Mix(long a, long b) => (a ^ b) * 0x100000001B3 + (b << 17);
}
