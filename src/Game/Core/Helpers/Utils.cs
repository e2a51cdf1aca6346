namespace Orvane;

/// <summary>Chance, timed steps and facts about the screen.</summary>
public static class Utils
{
    public enum ScreenType { Phone, Tablet, Wide, UltraWide }

    const float WideAspect = 1.7f, UltraWideAspect = 2, TabletInches = 7;

    static Random Random => App.Current.Random;

    /// <summary>A whole number from min to max - 1, but never the excluded one.</summary>
    public static int RandomRangeExcluding(int min, int max, int excluding)
    {
        int number = Random.Next(min, max - 1);
        return number >= excluding ? number + 1 : number;
    }

    /// <summary>From -1 to 1.</summary>
    public static float SignedRandomValue() => (Random.NextSingle() - 0.5f) * 2;

    /// <summary>Anywhere in the cube from -1 to 1.</summary>
    public static Vector3 RandomVector() => new(SignedRandomValue(), SignedRandomValue(), SignedRandomValue());

    /// <summary>A direction; those towards the corners of the cube are likelier.</summary>
    public static Vector3 RandomUnitVector()
    {
        var vector = RandomVector();
        return vector == Vector3.Zero ? Vector3.UnitZ : vector.Length() > 0.00001f ? Vector3.Normalize(vector) : Vector3.Zero;
    }

    public static bool RandomBool() => Random.NextSingle() < 0.5f;

    /// <summary>Steps of a routine that reports its progress from 0 to exactly 1, then completes in the same step.</summary>
    public static IEnumerator DoActionForDuration(float duration, Action<float> repeatAction, Action? completionAction = null)
    {
        if (duration > 0)
        {
            repeatAction(0);
            yield return null;
            for (float elapsed = Clock.StepSeconds; elapsed < duration; elapsed += Clock.StepSeconds)
            {
                repeatAction(elapsed / duration);
                yield return null;
            }
        }
        repeatAction(1);
        completionAction?.Invoke();
    }

    /// <summary>Brings a value into 0 to length by whole lengths; negative ones count back from the end.</summary>
    public static float Loop(float t, float length)
    {
        float rest = MathF.Abs(t);
        rest = Math.Clamp(rest - MathF.Floor(rest / length) * length, 0, length);
        return t < 0 ? length - rest : rest;
    }

    public static ScreenType GetScreenType()
    {
        var screen = App.Current.Screen;
        float aspect = screen.SafeArea.Width / screen.SafeArea.Height;
        return aspect >= UltraWideAspect ? ScreenType.UltraWide
            : aspect >= WideAspect ? ScreenType.Wide
            : (screen.Size / screen.Dpi).Length() >= TabletInches ? ScreenType.Tablet : ScreenType.Phone;
    }

    /// <summary>Is there a scene in the program's list whose name contains this?</summary>
    public static bool SceneExistsInBuild(string sceneName) =>
        App.Current.Scenes.BuildList.Any(name => name.Contains(sceneName, StringComparison.Ordinal));

    /// <summary>Neither empty nor with a gap.</summary>
    public static bool IsArrayPopulatedAndValid<T>(T[]? array) => IsListPopulatedAndValid(array);

    /// <summary>Neither empty nor with a gap.</summary>
    public static bool IsListPopulatedAndValid<T>(IReadOnlyList<T>? list) => list is { Count: > 0 } && list.All(item => item is not null);
}
