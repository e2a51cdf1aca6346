namespace Orvane.Playset;

/// <summary>Objects of which one is seen at a time: poses, pictures, states.</summary>
public static class Alternatives
{
    /// <returns>The place of the one that is shown; after the last comes the first.</returns>
    public static int ShowOnly(this IReadOnlyList<SceneObject> objects, int index)
    {
        index %= Math.Max(objects.Count, 1);
        for (int i = 0; i < objects.Count; i++)
        {
            objects[i].ActiveSelf = i == index;
        }
        return index;
    }
}
