using System.ComponentModel;
using System.Diagnostics.CodeAnalysis;
using System.Reflection;

namespace Orvane;

/// <summary>Ends of lists, and small things for curves, gradients and tweens.</summary>
public static class MiscellaneousExtensions
{
    public static T? GetLast<T>(this IReadOnlyList<T> list) => list.Count > 0 ? list[^1] : default;

    /// <summary>Takes the last element off and returns it; the type's default when there is none.</summary>
    public static T? RemoveLast<T>(this List<T> list)
    {
        var last = list.GetLast();
        if (list.Count > 0)
        {
            list.RemoveAt(list.Count - 1);
        }
        return last;
    }

    /// <summary>-1 when it is empty.</summary>
    public static int GetLastIndex<T>(this IReadOnlyList<T> list) => list.Count - 1;

    /// <summary>What a value says of itself by a <see cref="DescriptionAttribute"/>, else its name.</summary>
    public static string GetEnumDescription<[DynamicallyAccessedMembers(DynamicallyAccessedMemberTypes.PublicFields)] T>(this T value) where T : struct, Enum =>
        typeof(T).GetField(value.ToString())?.GetCustomAttribute<DescriptionAttribute>()?.Description ?? value.ToString();

    /// <summary>The gradient as a picture, from left to right or from the first line to the last.</summary>
    public static Texture ToGradientTexture(this Gradient gradient, int width, int height, bool isVertical)
    {
        var picture = new Texture(width, height) { Filter = TextureFilter.Linear };
        int length = isVertical ? height : width;
        for (int i = 0; i < width * height; i++)
        {
            uint color = gradient.Evaluate((isVertical ? i / width : i % width) / (length - 1f)).Packed;
            BitConverter.TryWriteBytes(picture.Pixels[(4 * i)..], color);
        }
        picture.Upload();
        return picture;
    }

    public static bool IsEquivelent(this Gradient gradient, Gradient other) => gradient.Keys.Count == other.Keys.Count
        && gradient.Keys.Zip(other.Keys).All(pair => pair.First.Time == pair.Second.Time
            && System.Numerics.Vector4.DistanceSquared(pair.First.Color.Vector, pair.Second.Color.Vector) < 1e-10f);

    /// <summary>Leads the curve's value from the range of its key times to another range.</summary>
    public static float RemapValue(this Curve curve, float time, float newMin, float newMax)
    {
        float first = curve.Keys[0].Time, last = curve.Keys[^1].Time;
        return (newMax - newMin) * (curve.Evaluate(time) - first) / (last - first) + newMin;
    }

    /// <summary>Plays the source's own clip over what already sounds.</summary>
    public static void PlayOneShot(this AudioSource audioSource)
    {
        if (audioSource.Clip != null)
        {
            audioSource.PlayOneShot(audioSource.Clip);
        }
    }

    /// <summary>Ends the tween, where it is, as soon as the condition no longer holds.</summary>
    public static Tween While(this Tween tween, Func<bool> condition) => tween.OnUpdate(() =>
    {
        if (!condition())
        {
            tween.Kill();
        }
    });
}
