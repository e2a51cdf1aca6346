/*
 * Turns the XML of a scene into object plans once, and makes the objects from those plans each
 * time Build or Make is called. Parse stops at the first root element that is no object. Make
 * creates the objects, and Build wakes them as well.
 */
namespace Engine;

/// <summary>A scene as text, checked and ready to be built.</summary>
public sealed class SceneText
{
    readonly List<ObjectPlan> roots = [];

    internal static SceneText Parse(AssetFile file)
    {
        var reader = new ContentReader(file);
        if (reader.Root.Name.LocalName != "Scene")
        {
            throw reader.Error(reader.Root, "a scene begins with <Scene>");
        }
        var text = new SceneText();
        foreach (var element in reader.Root.Elements())
        {
            text.roots.Add(ObjectPlan.IsObject(element) ? ObjectPlan.Parse(reader, element)
                : throw reader.Error(element, $"'{element.Name.LocalName}' is no object"));
        }
        return text;
    }

    internal void Build(Scene scene) => SceneObject.Wake([.. Make(scene)]);

    /// <summary>All objects with their fields, before any hook.</summary>
    internal List<SceneObject> Make(Scene scene, ContentAudit? audit = null)
    {
        var context = new BuildContext(scene, audit);
        var made = roots.ConvertAll(r => r.Make(scene, null, context));
        // Comes after all roots are made: a reference throws when nothing stands at its path.
        context.SetFields();
        audit?.Check(made);
        return made;
    }
}
