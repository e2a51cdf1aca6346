using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>The two kinds of lists that fields of content can be: arrays and <see cref="List{T}"/>.</summary>
static class Lists
{
    /// <summary>Null when the type is no list.</summary>
    public static Type? ElementOf(Type type) => type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0] : null;

    [DynamicDependency(DynamicallyAccessedMemberTypes.PublicParameterlessConstructor, typeof(List<>))]
    [UnconditionalSuppressMessage("Trimming", "IL2067", Justification = "The constructor is kept by the line above.")]
    public static IList Make(Type type, int count, Func<int, object?> item)
    {
        var list = type.IsArray ? Array.CreateInstanceFromArrayType(type, count) : (IList)Activator.CreateInstance(type)!;
        for (int i = 0; i < count; i++)
        {
            if (type.IsArray)
            {
                list[i] = item(i);
            }
            else
            {
                list.Add(item(i));
            }
        }
        return list;
    }
}
