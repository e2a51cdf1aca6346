using System.Numerics;

namespace Engine;

/// <summary>An object with all that belongs to it, ready to be made as often as needed. Instances bear its name: saved files depend on it.</summary>
public sealed class Template
{
    readonly ObjectPlan plan;
    readonly string name;

    Template(ObjectPlan plan, string name) => (this.plan, this.name) = (plan, name);

    public string Name => name;
    internal bool IsRect => plan.IsRect;

    internal static Template Parse(AssetFile file)
    {
        var reader = new ContentReader(file);
        return ObjectPlan.IsObject(reader.Root) ? new Template(ObjectPlan.Parse(reader, reader.Root), Path.GetFileNameWithoutExtension(file.Path))
            : throw reader.Error(reader.Root, "a template begins with <Object>, <Rect> or <Instance>");
    }

    /// <summary>Hooks have run when this returns.</summary>
    public SceneObject Instantiate(SceneObject? parent = null, Vector3? worldPosition = null)
    {
        var scene = parent?.Scene ?? App.Current.Scenes.Active;
        var made = Make(scene, parent, name);
        if (worldPosition is { } place)
        {
            made.Transform.WorldPosition = place;
        }
        SceneObject.Wake(made);
        return made;
    }

    internal SceneObject Make(Scene scene, SceneObject? parent, string instanceName, ContentAudit? audit = null)
    {
        var context = new BuildContext(scene, audit);
        var made = plan.Make(scene, parent, context);
        made.Name = instanceName;
        context.SetFields();
        audit?.Check([made]);
        return made;
    }
}
