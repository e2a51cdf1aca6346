/*
 * Copies a tree of objects in two passes that share a map from each original to its twin. CopyTree
 * first makes all objects and components and fills the map, then CopyFields sets the members, with
 * TwinOf swapping references through the map. The order matters: a member may point to something
 * later in the tree, whose twin must exist by then.
 */
using System.Collections;

namespace Engine;

/// <summary>Copies live objects: public fields and settable properties, with references inside the tree led to the copies.</summary>
static class Cloning
{
    public static SceneObject Copy(SceneObject original, SceneObject? parent)
    {
        var twins = new Dictionary<object, object>();
        var copy = CopyTree(original, parent, original.Scene, twins);
        foreach (var (source, target) in twins.Where(t => t.Key is Component).ToArray())
        {
            CopyFields(source, target, twins);
        }
        // Waking comes last, once the members hold their copied values.
        SceneObject.Wake(copy);
        return copy;
    }

    static SceneObject CopyTree(SceneObject original, SceneObject? parent, Scene scene, Dictionary<object, object> twins)
    {
        var copy = new SceneObject(original.Name, parent, parent?.Scene ?? scene, rect: original.Transform is RectTransform);
        (copy.Tag, copy.Layer) = (original.Tag, original.Layer);
        copy.ActiveSelf = original.ActiveSelf;
        copy.Transform.CopyFrom(original.Transform);
        twins[original] = copy;
        twins[original.Transform] = copy.Transform;
        foreach (var component in original.Components.Where(c => c.IsAlive))
        {
            // A new component comes from its registered type; its members keep their initial
            // values until the second pass.
            twins[component] = copy.Add((Component)(App.Current.Assets.Types.Find(component.GetType())?.Create()
                ?? throw new InvalidOperationException($"{component.GetType().Name} is not registered and can't be copied")));
        }
        foreach (var child in original.Children)
        {
            CopyTree(child, copy, scene, twins);
        }
        return copy;
    }

    static void CopyFields(object source, object target, Dictionary<object, object> twins)
    {
        var type = App.Current.Assets.Types.Find(source.GetType())!;
        // Signals, and members that can't be both read and written, stay as the new component has
        // them.
        foreach (var member in type.Members.Where(m => m is { IsSignal: false, Set: not null, Get: not null }))
        {
            member.Set!(target, TwinOf(member.Get!(source), twins));
        }
    }

    /// <summary>
    /// Lists are rebuilt item by item, so the copy doesn't share them: one holding a child and an
    /// outsider becomes the child's twin and the same outsider. Other values without a twin are
    /// passed on as they are.
    /// </summary>
    static object? TwinOf(object? value, Dictionary<object, object> twins) => value switch
    {
        null => null,
        IList list => Lists.Make(list.GetType(), list.Count, i => TwinOf(list[i], twins)),
        _ => twins.GetValueOrDefault(value, value),
    };
}
