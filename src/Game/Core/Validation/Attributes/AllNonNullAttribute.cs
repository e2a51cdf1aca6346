/*
 * Walks through the collection in a field and stops at the first bad item, so the message speaks
 * for one problem at most.
 */
using System.Reflection;

namespace Wrenfield.AssetValidation.Attributes;

/// <summary>A list must have no gaps. It may be empty.</summary>
public sealed class AllNonNullAttribute : ValidationBaseAttribute
{
    public override Type[] TargetTypes => [typeof(ICollection)];

    public override bool OnExecuteValidationStrategy(object target, FieldInfo field, out string errorMessage)
    {
        errorMessage = "";
        // A null field counts as empty and passes. So does a HashSet, which isn't a non-generic
        // ICollection.
        foreach (object? item in field.GetValue(target) as ICollection ?? Array.Empty<object>())
        {
            if (Utilities.IsMissing(item))
            {
                errorMessage = "Contains null values";
                return false;
            }
            // Found only through an item: a list holding 3 fails here, an empty List<int> passes.
            if (item is ValueType)
            {
                errorMessage = $"{nameof(AllNonNullAttribute)} cannot be used with value type collections";
                return false;
            }
        }
        return true;
    }
}
