/*
 * Derives the icons of a program, and the list entries that describe them, from the one picture in
 * appStore. A table of sizes drives everything: TextureOf scales the picture to a size's pixels
 * through TextureScaler, and IconOf describes the same size in points with its file name. The
 * named properties and the sequences all go through these two, and nothing is cached, so a change
 * of picture, name or filter shows at the next read.
 */
using static Wrenfield.AppIcons.AppIcon;

namespace Wrenfield.AppIcons;

/// <summary>All icons of a program, made from one picture of 1024 pixels. While there is no picture there are none.</summary>
public sealed class AppIconSet
{
    /// <summary>
    /// Each row gives file suffix, pixels, points, device and scale. Pixels have to equal points
    /// times scale, as in 83.5 * 2 = 167 or 60 * 3 = 180; nothing checks this. The number in the
    /// suffix is that of the pixels. These fields must stay above the array below, because static
    /// fields are set in the order of the text and it would otherwise collect nulls.
    /// </summary>
    static readonly Size
        store = new("-Store-1024", 1024, 1024, Idiom.Marketing, Scale.Original),
        tablet76 = new("-Tablet-76", 76, 76, Idiom.Tablet, Scale.Original),
        tablet152 = new("-Tablet-152", 152, 76, Idiom.Tablet, Scale.Double),
        tablet167 = new("-Tablet-167", 167, 83.5f, Idiom.Tablet, Scale.Double),
        tabletSpotlight40 = new("-Tablet-Spotlight-40", 40, 40, Idiom.Tablet, Scale.Original),
        tabletSpotlight80 = new("-Tablet-Spotlight-80", 80, 40, Idiom.Tablet, Scale.Double),
        tabletSettings29 = new("-Tablet-Settings-29", 29, 29, Idiom.Tablet, Scale.Original),
        tabletSettings58 = new("-Tablet-Settings-58", 58, 29, Idiom.Tablet, Scale.Double),
        tabletNotification20 = new("-Tablet-Notification-20", 20, 20, Idiom.Tablet, Scale.Original),
        tabletNotification40 = new("-Tablet-Notification-40", 40, 20, Idiom.Tablet, Scale.Double),
        phone120 = new("-Phone-120", 120, 60, Idiom.Phone, Scale.Double),
        phone180 = new("-Phone-180", 180, 60, Idiom.Phone, Scale.Triple),
        phoneSpotlight80 = new("-Phone-Spotlight-80", 80, 40, Idiom.Phone, Scale.Double),
        phoneSpotlight120 = new("-Phone-Spotlight-120", 120, 40, Idiom.Phone, Scale.Triple),
        phoneSettings58 = new("-Phone-Settings-58", 58, 29, Idiom.Phone, Scale.Double),
        phoneSettings87 = new("-Phone-Settings-87", 87, 29, Idiom.Phone, Scale.Triple),
        phoneNotifications40 = new("-Phone-Notifications-40", 40, 20, Idiom.Phone, Scale.Double),
        phoneNotifications60 = new("-Phone-Notifications-60", 60, 20, Idiom.Phone, Scale.Triple);

    /// <summary>
    /// Sizes, Textures and Icons all follow this order, so the same index means the same icon in
    /// each. A new size has to be added here too, or the three leave it out.
    /// </summary>
    static readonly Size[] all =
    [
        store, tablet76, tablet152, tablet167, tabletSpotlight40, tabletSpotlight80, tabletSettings29, tabletSettings58, tabletNotification20,
        tabletNotification40, phone120, phone180, phoneSpotlight80, phoneSpotlight120, phoneSettings58, phoneSettings87, phoneNotifications40,
        phoneNotifications60,
    ];

    /// <summary>How the icons' files begin.</summary>
    public string name = "";
    /// <summary>
    /// While this is null, each texture and icon is null too, but the sequences keep their full
    /// length.
    /// </summary>
    public Texture? appStore;
    /// <summary>
    /// Only set on the finished textures; it doesn't change how the pixels are mixed.
    /// </summary>
    public TextureFilter filterMode = TextureFilter.Mipmaps;

    /// <summary>
    /// In points, not pixels: the 167 pixel icon stands here as 83.5 by 83.5. It doesn't depend on
    /// the picture and is made once for each set.
    /// </summary>
    public IReadOnlyList<Vector2> Sizes { get; } = [.. all.Select(size => new Vector2(size.Points))];
    /// <summary>
    /// Evaluated lazily: each pass over it scales all 18 pictures again, so keep the result in a
    /// list if it is needed more than once.
    /// </summary>
    public IEnumerable<Texture?> Textures => all.Select(TextureOf);
    public IEnumerable<AppIcon?> Icons => all.Select(IconOf);

    /// <summary>
    /// Each read of one of these properties scales the picture again and returns a new texture;
    /// keep it rather than reading twice.
    /// </summary>
    public Texture? AppStoreTexture => TextureOf(store);
    public Texture? Tablet76x76Texture => TextureOf(tablet76);
    public Texture? Tablet152x152Texture => TextureOf(tablet152);
    public Texture? Tablet167x167Texture => TextureOf(tablet167);
    public Texture? TabletSpotlight40x40Texture => TextureOf(tabletSpotlight40);
    public Texture? TabletSpotlight80x80Texture => TextureOf(tabletSpotlight80);
    public Texture? TabletSettings29x29Texture => TextureOf(tabletSettings29);
    public Texture? TabletSettings58x58Texture => TextureOf(tabletSettings58);
    public Texture? TabletNotification20x20Texture => TextureOf(tabletNotification20);
    public Texture? TabletNotification40x40Texture => TextureOf(tabletNotification40);
    public Texture? Phone120x120Texture => TextureOf(phone120);
    public Texture? Phone180x180Texture => TextureOf(phone180);
    public Texture? PhoneSpotlight80x80Texture => TextureOf(phoneSpotlight80);
    public Texture? PhoneSpotlight120x120Texture => TextureOf(phoneSpotlight120);
    public Texture? PhoneSettings58x58Texture => TextureOf(phoneSettings58);
    public Texture? PhoneSettings87x87Texture => TextureOf(phoneSettings87);
    public Texture? PhoneNotifications40x40Texture => TextureOf(phoneNotifications40);
    public Texture? PhoneNotifications60x60Texture => TextureOf(phoneNotifications60);

    /// <summary>
    /// These only describe the files and scale nothing, so they are cheap to read.
    /// </summary>
    public AppIcon? AppStoreIcon => IconOf(store);
    public AppIcon? Tablet76x76Icon => IconOf(tablet76);
    public AppIcon? Tablet152x152Icon => IconOf(tablet152);
    public AppIcon? Tablet167x167Icon => IconOf(tablet167);
    public AppIcon? TabletSpotlight40x40Icon => IconOf(tabletSpotlight40);
    public AppIcon? TabletSpotlight80x80Icon => IconOf(tabletSpotlight80);
    public AppIcon? TabletSettings29x29Icon => IconOf(tabletSettings29);
    public AppIcon? TabletSettings58x58Icon => IconOf(tabletSettings58);
    public AppIcon? TabletNotification20x20Icon => IconOf(tabletNotification20);
    public AppIcon? TabletNotification40x40Icon => IconOf(tabletNotification40);
    public AppIcon? Phone120x120Icon => IconOf(phone120);
    public AppIcon? Phone180x180Icon => IconOf(phone180);
    public AppIcon? PhoneSpotlight80x80Icon => IconOf(phoneSpotlight80);
    public AppIcon? PhoneSpotlight120x120Icon => IconOf(phoneSpotlight120);
    public AppIcon? PhoneSettings58x58Icon => IconOf(phoneSettings58);
    public AppIcon? PhoneSettings87x87Icon => IconOf(phoneSettings87);
    public AppIcon? PhoneNotifications40x40Icon => IconOf(phoneNotifications40);
    public AppIcon? PhoneNotifications60x60Icon => IconOf(phoneNotifications60);

    /// <summary>
    /// The target is always square, so a picture that isn't comes out distorted.
    /// </summary>
    Texture? TextureOf(Size size) => appStore == null ? null : TextureScaler.ScaleTexture(appStore, size.Pixels, size.Pixels, filterMode);
    /// <summary>
    /// With the name "App", tablet167 gives "App-Tablet-167.png", 83.5 points and the scale "2x".
    /// The platform is left empty.
    /// </summary>
    AppIcon? IconOf(Size size) =>
        appStore == null ? null : new AppIcon(new Vector2(size.Points), $"{name}{size.Suffix}.png", "", size.Idiom, size.Scale);

    /// <summary>
    /// Points is a float for the sake of 83.5.
    /// </summary>
    sealed record Size(string Suffix, int Pixels, float Points, Idiom Idiom, Scale Scale);
}
