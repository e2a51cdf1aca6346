namespace Wrenfield.EditorTools;

/// <summary>Tells whoever fills in the field which objects fit it. No rule: nothing is checked by it.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TypeRestrictedAttribute(Type restrictedType, bool allowSceneObjects = true) : Attribute
{
    public Type RestrictedType { get; } = restrictedType ?? throw new ArgumentNullException(nameof(restrictedType));
    public bool AllowSceneObjects { get; } = allowSceneObjects;
}
