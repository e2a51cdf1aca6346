/*
 * Checks values while content is read and makes them later, when objects are built.
 * ValuePlan.Parse picks a plan by the type of the field, and Make on that plan yields the value.
 * FieldPlan ties such a plan, or a Signal for an event, to one member of a registered class, and
 * Apply sets it on a target. Bad text, unknown fields and missing assets are found while parsing.
 * Paths to objects and names of methods are looked up through the BuildContext, so their errors
 * come only while building.
 */
using System.Reflection;
using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>A value as it stands in a text of the content, checked once and then made as often as needed.</summary>
abstract class ValuePlan
{
    public abstract object? Make(BuildContext context);

    /// <summary>From an attribute: a plain value, a list of them separated by ";", an asset by path or an object by path or "#id".</summary>
    public static ValuePlan Parse(ContentReader reader, Type type, string text, object place)
    {
        try
        {
            // Types with a format of their own are tried first, so a string that contains ';'
            // stays whole instead of being split as a list.
            if (reader.Types.TryParse(type, text, out object? value))
            {
                return new Constant(value);
            }
        }
        catch (Exception error) when (error is FormatException or ArgumentException or OverflowException)
        {
            throw reader.Error(place, $"'{text}' is no {type.Name}: {error.Message}");
        }
        if (Lists.ElementOf(type) is { } element)
        {
            // For a list of Vector3, '1 2 3; 4 5' gives (1, 2, 3) and (4, 5, 0). Empty entries are
            // dropped, so an empty text gives a list without items.
            string[] items = text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
            return new List(type, [.. items.Select(item => Parse(reader, element, item, place))]);
        }
        if (IsReference(type))
        {
            // The object need not exist yet, so only the path is kept; file and place go along for
            // the error that Make throws when nothing is found.
            return new Reference(type, text, reader.File, place);
        }
        if (!reader.Assets.Exists(type, text))
        {
            throw reader.Error(place, $"there is no {type.Name} '{text}'");
        }
        return new Asset(reader.Assets, type, text);
    }

    /// <summary>From an element: a record with its fields, or a list of them.</summary>
    public static ValuePlan Parse(ContentReader reader, Type type, XElement element)
    {
        if (Lists.ElementOf(type) is { } item)
        {
            return new List(type, [.. element.Elements().Select(e => ParseItem(reader, item, e))]);
        }
        if (reader.Types.Find(type) is { } registered)
        {
            return new Record(registered, FieldPlan.ParseAll(reader, registered, element), ((IXmlLineInfo)element).LineNumber);
        }
        return Parse(reader, type, element.Value.Trim(), element);
    }

    static ValuePlan ParseItem(ContentReader reader, Type type, XElement element)
    {
        // an item is named after its own class where the list can hold several
        var registered = reader.Types.Find(element.Name.LocalName, reader.File);
        // The name of the element counts only if it names a registered class that fits the item
        // type. With any other name the item is read as the list's own item type.
        return Parse(reader, registered?.Type.IsAssignableTo(type) == true ? registered.Type : type, element);
    }

    static bool IsReference(Type type) =>
        type == typeof(SceneObject) || type.IsAssignableTo(typeof(Transform)) || type.IsAssignableTo(typeof(Component)) || type.IsInterface;

    sealed class Constant(object? value) : ValuePlan
    {
        /// <summary>
        /// The value parsed once is handed out on each call. If it is an instance of a class, all
        /// that is built from this plan shares it, while Record creates a new object each time.
        /// </summary>
        public override object? Make(BuildContext context) => value;
    }

    sealed class Asset(Assets assets, Type type, string path) : ValuePlan
    {
        public override object? Make(BuildContext context) => assets.Load(type, path);
    }

    sealed class Reference(Type type, string path, string file, object place) : ValuePlan
    {
        public override object? Make(BuildContext context) =>
            context.Find(type, path) ?? throw new ContentException(file, place, $"there is no {type.Name} at '{path}'");
    }

    sealed class List(Type type, ValuePlan[] items) : ValuePlan
    {
        public override object? Make(BuildContext context) => Lists.Make(type, items.Length, i => items[i].Make(context));
    }

    sealed class Record(RegisteredType type, FieldPlan[] fields, int line) : ValuePlan
    {
        public override object? Make(BuildContext context)
        {
            object made = type.Create();
            context.Audit?.Note(made, line);
            foreach (var field in fields)
            {
                field.Apply(made, context);
            }
            return made;
        }
    }
}

/// <summary>One field that a text sets.</summary>
sealed class FieldPlan(RegisteredType.Member member, ValuePlan? value, Signal? signal)
{
    /// <summary>All attributes and member elements of an element; what the class doesn't have is an error.</summary>
    public static FieldPlan[] ParseAll(ContentReader reader, RegisteredType type, XElement element)
    {
        var children = element.Elements().Select(child =>
        {
            var member = MemberOf(reader, type, child.Name.LocalName, child);
            return new FieldPlan(member, ValuePlan.Parse(reader, member.Type, child), null);
        });
        // Apply runs in this order, so a field given both as attribute and as element ends with
        // the element's value. The query over the children is lazy and runs only here, so a wrong
        // attribute is reported before a wrong child.
        return [.. ParseAttributes(reader, type, element), .. children];
    }

    public static FieldPlan[] ParseAttributes(ContentReader reader, RegisteredType type, XElement element, Func<XAttribute, bool>? skip = null)
    {
        return [.. element.Attributes().Where(a => !a.IsNamespaceDeclaration && skip?.Invoke(a) != true).Select(Parse)];

        FieldPlan Parse(XAttribute attribute)
        {
            var member = MemberOf(reader, type, attribute.Name.LocalName, attribute);
            return member.IsSignal ? new FieldPlan(member, null, Signal.Parse(reader, attribute))
                : new FieldPlan(member, ValuePlan.Parse(reader, member.Type, attribute.Value, attribute), null);
        }
    }

    static RegisteredType.Member MemberOf(ContentReader reader, RegisteredType type, string name, object place) =>
        type.Find(name) ?? throw reader.Error(place, $"{type.Type.Name} has no field '{name}'; it has {type.MemberNames}");

    public void Apply(object target, BuildContext context)
    {
        if (signal != null)
        {
            var listener = signal.Bind(context);
            // An IWired object already stands in the target and takes the listener itself. For a
            // C# event Get is null, so the test fails and Set adds the listener to the others; an
            // Action field or property is overwritten by it.
            if (member.Get?.Invoke(target) is IWired wired)
            {
                wired.Wire(listener);
            }
            else
            {
                member.Set!(target, listener);
            }
            return;
        }
        member.Set!(target, value!.Make(context));
    }
}

/// <summary>What an event calls: "path/of/object.Method", the method of one of its components.</summary>
sealed class Signal(string path, string method, string file, object place)
{
    public static Signal Parse(ContentReader reader, XAttribute attribute)
    {
        // The last dot separates the method, so 'Hall/Door.2.Open' means 'Open' on 'Hall/Door.2'.
        // No dot gives -1 and a leading dot gives 0; both are refused, as no path would be left.
        int cut = attribute.Value.LastIndexOf('.');
        return cut > 0 ? new Signal(attribute.Value[..cut], attribute.Value[(cut + 1)..], reader.File, attribute)
            : throw reader.Error(attribute, $"'{attribute.Value}' is no target like 'Door.Open'");
    }

    public Action Bind(BuildContext context)
    {
        var target = (SceneObject?)context.Find(typeof(SceneObject), path)
            ?? throw new ContentException(file, place, $"there is no object at '{path}'");
        foreach (var component in target.Components)
        {
            // The first component with a public method of this name, without parameters and
            // returning void, gets the call; later ones are not asked. Action needs exactly that
            // signature, so a method that returns something is passed over.
            if (component.GetType().GetMethod(method, BindingFlags.Instance | BindingFlags.Public, []) is { } found
                && found.ReturnType == typeof(void))
            {
                return found.CreateDelegate<Action>(component);
            }
        }
        throw new ContentException(file, place, $"no component of '{path}' has a method '{method}'");
    }
}
