using System.Diagnostics.CodeAnalysis;
using System.Reflection;

namespace Engine;

/// <summary>A class that content may name: how it is made and which fields it has.</summary>
public sealed class RegisteredType
{
    /// <summary>What content can name, and the published program therefore has to keep by name.</summary>
    internal const DynamicallyAccessedMemberTypes Named =
        DynamicallyAccessedMemberTypes.PublicFields | DynamicallyAccessedMemberTypes.PublicProperties | DynamicallyAccessedMemberTypes.PublicEvents;

    const BindingFlags Public = BindingFlags.Instance | BindingFlags.Public;

    internal RegisteredType([DynamicallyAccessedMembers(Named)] Type type, Func<object> create) => (Type, Create) = (type, create);

    [DynamicallyAccessedMembers(Named)]
    public Type Type { get; }
    public Func<object> Create { get; }

    /// <summary>Field names, for messages.</summary>
    public string MemberNames => string.Join(", ", ByName.Keys.Order());

    internal IEnumerable<Member> Members => ByName.Values;

    /// <summary>Looked up when content first names the class: most of them are not needed for the first picture.</summary>
    Dictionary<string, Member> ByName => field ??= MembersOf(Type);

    internal Member? Find(string name) => ByName.GetValueOrDefault(name);

    static Dictionary<string, Member> MembersOf([DynamicallyAccessedMembers(Named)] Type type)
    {
        var members = new Dictionary<string, Member>();
        foreach (var field in type.GetFields(Public))
        {
            members[field.Name] = new Member(field.FieldType, field.SetValue, field.GetValue);
        }
        foreach (var property in type.GetProperties(Public)
            .Where(p => p.SetMethod?.IsPublic == true || p.PropertyType.IsAssignableTo(typeof(IWired))))
        {
            members[property.Name] = new Member(property.PropertyType, property.SetMethod == null ? null : property.SetValue, property.GetValue);
        }
        foreach (var signal in type.GetEvents(Public).Where(e => e.EventHandlerType == typeof(Action)))
        {
            members[signal.Name] = new Member(typeof(Action), (target, listener) => signal.AddEventHandler(target, (Action?)listener), null);
        }
        return members;
    }

    internal sealed record Member(Type Type, Action<object, object?>? Set, Func<object, object?>? Get)
    {
        /// <summary>An event: content names the method that it calls.</summary>
        public bool IsSignal => Type == typeof(Action) || Type.IsAssignableTo(typeof(IWired));
    }
}

/// <summary>An event object whose listeners content can name.</summary>
public interface IWired
{
    void Wire(Action listener);
}
