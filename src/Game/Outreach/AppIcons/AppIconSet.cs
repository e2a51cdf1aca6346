using System.Numerics;
using static Wrenfield.AppIcons.AppIcon;

namespace Wrenfield.AppIcons;

/// <summary>All icons of a program, made from one picture of 1024 pixels.</summary>
public sealed record AppIconSet
{
    static readonly (string Suffix, int Pixels, float Points, Idiom Idiom, Scale Scale)[] rows =
    [
        ("-Store-1024", 1024, 1024, Idiom.Marketing, Scale.Original),
        ("-Tablet-76", 76, 76, Idiom.Tablet, Scale.Original),
        ("-Tablet-152", 152, 76, Idiom.Tablet, Scale.Double),
        ("-Tablet-167", 167, 83.5f, Idiom.Tablet, Scale.Double),
        ("-Tablet-Spotlight-40", 40, 40, Idiom.Tablet, Scale.Original),
        ("-Tablet-Spotlight-80", 80, 40, Idiom.Tablet, Scale.Double),
        ("-Tablet-Settings-29", 29, 29, Idiom.Tablet, Scale.Original),
        ("-Tablet-Settings-58", 58, 29, Idiom.Tablet, Scale.Double),
        ("-Tablet-Notification-20", 20, 20, Idiom.Tablet, Scale.Original),
        ("-Tablet-Notification-40", 40, 20, Idiom.Tablet, Scale.Double),
        ("-Phone-120", 120, 60, Idiom.Phone, Scale.Double),
        ("-Phone-180", 180, 60, Idiom.Phone, Scale.Triple),
        ("-Phone-Spotlight-80", 80, 40, Idiom.Phone, Scale.Double),
        ("-Phone-Spotlight-120", 120, 40, Idiom.Phone, Scale.Triple),
        ("-Phone-Settings-58", 58, 29, Idiom.Phone, Scale.Double),
        ("-Phone-Settings-87", 87, 29, Idiom.Phone, Scale.Triple),
        ("-Phone-Notifications-40", 40, 20, Idiom.Phone, Scale.Double),
        ("-Phone-Notifications-60", 60, 20, Idiom.Phone, Scale.Triple),
    ];

    /// <summary>How the icons' files begin.</summary>
    public string name = "";
    public Texture? appStore;
    public TextureFilter filterMode = TextureFilter.Mipmaps;

    public IReadOnlyList<Vector2> Sizes { get; } = [.. rows.Select(row => new Vector2(row.Points))];

    /// <summary>null for all while there is no picture.</summary>
    public IEnumerable<Texture?> Textures => rows.Select(row => appStore == null ? null : TextureScaler.ScaleTexture(appStore, row.Pixels, row.Pixels, filterMode));

    public IEnumerable<AppIcon?> Icons => rows.Select(row => appStore == null ? null : new AppIcon(new Vector2(row.Points), $"{name}{row.Suffix}.png", "", row.Idiom, row.Scale));
}
