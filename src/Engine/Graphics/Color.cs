using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>Red, green, blue and opacity, 0 to 1; written as "#RRGGBB" or "#RRGGBBAA". Bytes pass unchanged from file to screen.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1), Black = new(0, 0, 0), Clear = new(0, 0, 0, 0);

    public static Color FromBytes(byte r, byte g, byte b, byte a = 255) => new(r / 255f, g / 255f, b / 255f, a / 255f);

    public static Color Parse(string text)
    {
        string hex = text.StartsWith('#') ? text[1..] : throw new FormatException($"'{text}' is no colour like #E8604C");
        if (hex.Length is 3 or 4)
        {
            hex = string.Concat(hex.Select(c => $"{c}{c}"));
        }
        uint value = uint.Parse(hex, NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        return hex.Length switch
        {
            6 => FromBytes((byte)(value >> 16), (byte)(value >> 8), (byte)value),
            8 => FromBytes((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value),
            _ => throw new FormatException($"'{text}' is no colour like #E8604C"),
        };
    }

    public Vector4 Vector => new(R, G, B, A);

    /// <summary>Red in the lowest byte, as textures and vertices hold it.</summary>
    public uint Packed => Byte(R) | Byte(G) << 8 | Byte(B) << 16 | Byte(A) << 24;

    /// <summary>Packed, with the opacity already in the other three: for what is drawn with premultiplied colours.</summary>
    public uint Premultiplied => new Color(R * A, G * A, B * A, A).Packed;

    public Color WithAlpha(float alpha) => this with { A = alpha };
    public static Color Lerp(Color a, Color b, float t) => new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);
    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public override string ToString() => A >= 1 ? $"#{Byte(R):X2}{Byte(G):X2}{Byte(B):X2}" : $"#{Byte(R):X2}{Byte(G):X2}{Byte(B):X2}{Byte(A):X2}";

    static uint Byte(float value) => (uint)MathF.Round(Math.Clamp(value, 0, 1) * 255);
}
