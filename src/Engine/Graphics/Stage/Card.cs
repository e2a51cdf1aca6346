namespace Engine;

/// <summary>A piece of card on the stage, standing on its foot. Slot 0 of its mesh and its materials is the edge, slot 1 the face.</summary>
public sealed class Card : MeshRenderer
{
    public const int FaceSlot = 1;

    static readonly int[] bends = [Properties.IdOf("_Amplitude"), Properties.IdOf("_Expansion")];

    CardArt? art;
    float air = -1;

    public CardArt? Art
    {
        get => art;
        set => (art, Mesh, Texture) = (value, value?.Mesh, value?.Picture);
    }

    /// <summary>The colour of the card itself; what light does to it comes on top.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>Off, the card has no thickness: for what is far away, soft or very thin.</summary>
    public bool HasEdge { get; set; } = true;

    /// <summary>Share of the air before it. Below 0 it follows from how far back the card stands.</summary>
    public float Air
    {
        get => air;
        set => Overrides.Set("_Air", air = value);
    }

    protected override Color Paint => Color;
    protected override long Look => HashCode.Combine(base.Look, HasEdge, Color);

    /// <summary>A shader may bend it out of its shape.</summary>
    protected override Bounds LocalBounds => base.LocalBounds is var box && Overrides.HasAny(bends) ? box.Grow(box.Size.Length() / 2) : box;
    protected override bool HidesMore(Camera camera) => Texture == art?.Picture && !Overrides.HasAny(bends) && base.HidesMore(camera);
    protected override int FirstSlot => HasEdge ? 0 : FaceSlot;

    protected internal override void OnCreate()
    {
        if (Materials.Length == 0 && App.Assets.Load<Material>("Materials/CardEdge") is { } edge
            && App.Assets.Load<Material>("Materials/Card") is { } face)
        {
            Materials = [edge, face];
        }
    }
}
