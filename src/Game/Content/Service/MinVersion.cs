using System.Globalization;

namespace Orvane;

/// <summary>The oldest version of the program that its maker still looks after.</summary>
public readonly record struct MinVersion(int Major, int Minor, int Patch)
{
    /// <summary>Throws when it is none.</summary>
    public static MinVersion Parse(byte[] file)
    {
        var root = XmlFile.Read(new MemoryStream(file), nameof(MinVersion));
        return new MinVersion(Number(nameof(Major)), Number(nameof(Minor)), Number(nameof(Patch)));

        int Number(string name) => int.Parse(root.Attribute(name)?.Value ?? "0", CultureInfo.InvariantCulture);
    }

    public override string ToString() => $"{Major}.{Minor}.{Patch}";
}
