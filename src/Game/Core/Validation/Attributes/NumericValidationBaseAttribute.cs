/*
 * Reads a number from a field, lets the subclass judge it by its type and turns the verdict into a
 * message.
 */
using System.Reflection;

namespace Wrenfield.AssetValidation.Attributes;

public abstract class NumericValidationBaseAttribute : ValidationBaseAttribute
{
    public override Type[] TargetTypes => [typeof(int), typeof(float)];

    /// <summary>What is wrong, with "{0}" for the number.</summary>
    public abstract string ErrorMessageFormat { get; }
    public abstract bool IsValidInt(int value);
    public abstract bool IsValidFloat(float value);

    public override bool OnExecuteValidationStrategy(object target, FieldInfo field, out string errorMessage)
    {
        object? value = field.GetValue(target);
        // Three outcomes: with a check for above zero, 5 gives true and 0 false, while a double or
        // null gives null, which also fails but with the message about the type.
        bool? isValid = value switch { int whole => IsValidInt(whole), float number => IsValidFloat(number), _ => null };
        errorMessage = isValid switch
        {
            true => "",
            false => string.Format(ErrorMessageFormat, value),
            null => $"Chosen type {field.Name} is not supported by {GetType().Name}",
        };
        return isValid == true;
    }
}
