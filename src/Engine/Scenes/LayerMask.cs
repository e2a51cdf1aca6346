namespace Engine;

/// <summary>Some of the 32 layers. Written as their names, as in "Default Water"; all of them when nothing is written.</summary>
public readonly record struct LayerMask(int Bits)
{
    public static readonly LayerMask All = new(-1);

    public bool Has(int layer) => (Bits & 1 << layer) != 0;

    public static LayerMask Parse(string text)
    {
        int bits = 0;
        foreach (string layer in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            bits |= 1 << (Layers.Find(layer) ?? throw new FormatException($"there is no layer '{layer}'"));
        }
        return new LayerMask(bits);
    }

    public static implicit operator LayerMask(int bits) => new(bits);
    public static implicit operator int(LayerMask mask) => mask.Bits;
}
