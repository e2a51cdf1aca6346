/*
 * Turns an object element of a content text into a plan, and the plan into objects of a scene.
 * Parse resolves layers, component types and templates while the XML with its line numbers is at
 * hand, and goes down through the children. Make walks the plan in the same order, creates or
 * looks up each object, and queues its fields in a BuildContext that the whole tree shares.
 * SetFields must run after the last Make, because Find can lead to objects that stand further down
 * in the text.
 */
using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>
/// An object as it stands in a text, with its components and children. First the whole tree is made, then all fields are set,
/// and only then does anything hear a hook.
/// </summary>
sealed class ObjectPlan
{
    string name = "", id = "";
    string? tag;                // what an instance leaves open stays as in its template
    bool? active;
    int? layer;
    bool rect;
    int line;
    FieldPlan[] place = [];
    readonly List<(RegisteredType Type, FieldPlan[] Fields, int Line)> components = [];
    readonly List<ObjectPlan> children = [];
    string? template;
    (string Path, ContentException Missing)? part;      // of an instance: changed instead of made
    Assets assets = null!;

    /// <summary>
    /// Stands for the transform only to parse attributes as its fields. Nothing is created through
    /// it, since Make takes the transform that the object already has.
    /// </summary>
    static readonly RegisteredType Place = new(typeof(Transform), () => throw new InvalidOperationException());
    static readonly RegisteredType RectPlace = new(typeof(RectTransform), () => throw new InvalidOperationException());

    public static bool IsObject(XElement element) => element.Name.LocalName is "Object" or "Rect" or "Instance";

    /// <summary>
    /// Only a Part uses inRect: its element doesn't tell which kind of transform it changes, so it
    /// takes the kind of the element around it.
    /// </summary>
    public static ObjectPlan Parse(ContentReader reader, XElement element, bool inRect = false)
    {
        var plan = new ObjectPlan { assets = reader.Assets, rect = element.Name.LocalName == "Rect", line = LineOf(element) };
        if (element.Name.LocalName == "Part")
        {
            string path = (string?)element.Attribute("Path") ?? throw reader.Error(element, "a Part needs a Path");
            // Built now, while the reader still knows file and line, but thrown only if Make finds
            // nothing at the path.
            plan.part = (path, reader.Error(element, $"the template has nothing at '{path}'"));
            plan.rect = inRect;
        }
        if (element.Name.LocalName == "Instance")
        {
            plan.template = (string?)element.Attribute("Template") ?? throw reader.Error(element, "an Instance needs a Template");
            // Loaded here to learn whether its root is a rect, which decides how the attributes
            // below are parsed. Cause lets ContentCheck drop this problem when the template has
            // errors of its own.
            var original = reader.Assets.Load<Template>(plan.template)
                ?? throw new ContentException(reader.File, element, $"there is no template '{plan.template}', or it has errors") { Cause = plan.template };
            plan.rect = original.IsRect;
        }
        plan.name = (string?)element.Attribute("Name") ?? (plan.template != null ? Path.GetFileName(plan.template) : "Object");
        plan.tag = (string?)element.Attribute("Tag");
        plan.id = (string?)element.Attribute("Id") ?? "";
        plan.active = element.Attribute("Active") is { } active
            ? (bool)ValuePlan.Parse(reader, typeof(bool), active.Value, active).Make(new BuildContext(null))! : null;
        plan.layer = element.Attribute("Layer") is { } layer
            ? Layers.Find(layer.Value) ?? throw reader.Error(layer, $"there is no layer '{layer.Value}'") : null;
        // The names listed here are read elsewhere in this method; what remains must be fields of
        // the transform.
        plan.place = FieldPlan.ParseAttributes(reader, plan.rect ? RectPlace : Place, element,
            a => a.Name.LocalName is "Name" or "Tag" or "Id" or "Active" or "Layer" or "Template" or "Path");
        foreach (var child in element.Elements())
        {
            // A Part counts only directly inside an Instance or another Part. Elsewhere it is
            // looked up as a component like other elements.
            if (IsObject(child) || child.Name.LocalName == "Part" && (plan.template != null || plan.part != null))
            {
                plan.children.Add(Parse(reader, child, plan.rect));
                continue;
            }
            var type = reader.Types.Find(child.Name.LocalName, reader.File);
            plan.components.Add(type?.Type.IsAssignableTo(typeof(Component)) == true ? (type, FieldPlan.ParseAll(reader, type, child), LineOf(child))
                : throw reader.Error(child, $"there is no registered component '{child.Name.LocalName}', or there are two"));
        }
        return plan;
    }

    /// <summary>Makes the tree without fields; what is left to set is collected in the context.</summary>
    public SceneObject Make(Scene scene, SceneObject? parent, BuildContext context)
    {
        SceneObject made;
        if (part is { } wanted)
        {
            // The path starts at the object made for the element around it, so nested Parts go
            // down step by step.
            made = parent!.Find(wanted.Path) ?? throw wanted.Missing;
        }
        else if (template != null)
        {
            made = assets.Load<Template>(template)!.Make(scene, parent, name);
            context.Audit?.Inherit(made);
        }
        else
        {
            made = new SceneObject(name, parent, scene, rect);
        }
        // Children are made further below, so the first root gets here first and stays Top.
        context.Top ??= made;
        made.Tag = tag ?? made.Tag;
        made.Layer = layer ?? made.Layer;
        made.ActiveSelf = active ?? made.ActiveSelf;
        if (id != "")
        {
            // When an id occurs twice, the later object wins.
            context.Ids[id] = made;
        }
        context.Audit?.Note(made, line);
        context.Fields.Add((made, made.Transform, place));
        // Copied before the loop adds anything, so two components of one class in a plain Object
        // become two. If the template already has one, both entries change that one.
        Component[] inherited = [.. made.Components];
        foreach (var (type, fields, at) in components)
        {
            // an instance may have the component from its template: then its fields are changed
            var component = Array.Find(inherited, c => c.GetType() == type.Type);
            component ??= made.Add((Component)type.Create());
            context.Audit?.Note(component, at);
            context.Fields.Add((made, component, fields));
        }
        foreach (var child in children)
        {
            child.Make(scene, made, context);
        }
        return made;
    }

    public bool IsRect => rect;

    static int LineOf(XElement element) => ((IXmlLineInfo)element).LineNumber;
}

/// <summary>What one text builds: its objects by id and the fields still to be set.</summary>
sealed class BuildContext(Scene? scene, ContentAudit? audit = null)
{
    public SceneObject? Top;
    /// <summary>
    /// Holds ids of this text only; a template is made without this context.
    /// </summary>
    public readonly Dictionary<string, SceneObject> Ids = [];
    public readonly List<(SceneObject Owner, object Target, FieldPlan[] Fields)> Fields = [];
    /// <summary>
    /// Where relative paths start. It is null until SetFields runs, and such paths then find
    /// nothing.
    /// </summary>
    SceneObject? current;

    /// <summary>Only while the build checks the text.</summary>
    public ContentAudit? Audit => audit;

    public void SetFields()
    {
        foreach (var (owner, target, fields) in Fields)
        {
            current = owner;
            foreach (var field in fields)
            {
                try
                {
                    field.Apply(target, this);
                }
                catch (ContentException error) when (audit != null)
                {
                    // Collected instead of thrown, so one check reports the bad fields of the
                    // whole text.
                    audit.Problems.Add(error);
                }
                catch (ContentException error)
                {
                    Log.Error(error.Message, owner);        // the rest lives on
                }
            }
        }
    }

    /// <summary>"#id", "/path/from/a/root", or a path from the object itself ("." is itself, ".." its parent).</summary>
    public object? Find(Type type, string path)
    {
        // The path must not be empty. "#door/Handle" has its cut at 5: id "door", then "Handle"
        // from there. "/House/Door" skips 5 + 2 characters and looks for "Door" below the root
        // House; if roots share a name, the first with a match counts.
        SceneObject? found = path[0] switch
        {
            '#' => path.IndexOf('/') is > 0 and var cut
                ? Ids.GetValueOrDefault(path[1..cut])?.Find(path[(cut + 1)..]) : Ids.GetValueOrDefault(path[1..]),
            '/' => scene?.Roots.Select(r => r.Name == path[1..] ? r : path[1..].StartsWith(r.Name + "/") ? r.Find(path[(r.Name.Length + 2)..]) : null)
                .FirstOrDefault(o => o != null),
            _ => current?.Find(path),
        };
        // A component matches by base class or interface too, and the first one is taken.
        return found == null ? null : type == typeof(SceneObject) ? found
            : type.IsAssignableTo(typeof(Transform)) ? found.Transform
            : found.Components.FirstOrDefault(type.IsInstanceOfType);
    }
}
