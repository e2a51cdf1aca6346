namespace Wrenfield.AppIcons;

/// <summary>A line of the list that a store wants with a program's icons.</summary>
/// <param name="size">In points; the picture has as many pixels for each as the scale says.</param>
public sealed record AppIcon(Vector2 size, string fileName, string platform, AppIcon.Idiom idiom, AppIcon.Scale scale)
{
    public enum Idiom { Phone, Tablet, Universal, Marketing }

    public enum Scale { Original = 1, Double, Triple }

    public string GetIdiom() => idiom.ToString().ToLowerInvariant();
    public string GetScale() => $"{(int)scale}x";
}
