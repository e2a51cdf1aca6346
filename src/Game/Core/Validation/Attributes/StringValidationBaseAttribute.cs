/*
 * Hands a field's text to the subclass, with "" in place of null or a value that is no string, so
 * IsStringValid needs no null check.
 */
using System.Reflection;

namespace Wrenfield.AssetValidation.Attributes;

public abstract class StringValidationBaseAttribute : ValidationBaseAttribute
{
    public override Type[] TargetTypes => [typeof(string)];

    public abstract bool IsStringValid(string text, out string error);

    public override bool OnExecuteValidationStrategy(object target, FieldInfo field, out string errorMessage) =>
        IsStringValid(field.GetValue(target) as string ?? "", out errorMessage);
}
