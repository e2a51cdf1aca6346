using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>Red, green, blue and opacity, 0 to 1; written as "#RRGGBB" or "#RRGGBBAA". Bytes pass unchanged from file to screen.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1), Black = new(0, 0, 0), Clear = new(0, 0, 0, 0);

    public static Color FromBytes(byte r, byte g, byte b, byte a = 255) => new(r / 255f, g / 255f, b / 255f, a / 255f);

    public static Color Parse(string text) =>
        TryParse(text, out var color) ? color : throw new FormatException($"'{text}' is no colour like #E8604C");

    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        color = default;
        if (text is not ['#', .. var hex] || !uint.TryParse(hex, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint value))
        {
            return false;
        }
        if (hex.Length is 3 or 4)
        {
            uint wide = 0;
            for (int shift = (hex.Length - 1) * 4; shift >= 0; shift -= 4)
            {
                wide = wide << 8 | (value >> shift & 15) * 17;
            }
            value = wide;
        }
        value = hex.Length is 3 or 6 ? value << 8 | 255 : value;
        color = FromBytes((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value);
        return hex.Length is 3 or 4 or 6 or 8;
    }

    public Vector4 Vector => new(R, G, B, A);

    /// <summary>Red in the lowest byte, as textures and vertices hold it.</summary>
    public uint Packed => Byte(R) | Byte(G) << 8 | Byte(B) << 16 | Byte(A) << 24;

    /// <summary>Packed, with the opacity already in the other three: for what is drawn with premultiplied colours.</summary>
    public uint Premultiplied => new Color(R * A, G * A, B * A, A).Packed;

    public Color WithAlpha(float alpha) => this with { A = alpha };
    public static Color Lerp(Color a, Color b, float t) =>
        new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);
    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public override string ToString() => A >= 1 ? $"#{Byte(R):X2}{Byte(G):X2}{Byte(B):X2}" : $"#{Byte(R):X2}{Byte(G):X2}{Byte(B):X2}{Byte(A):X2}";

    static uint Byte(float value) => (uint)MathF.Round(Math.Clamp(value, 0, 1) * 255);
}
