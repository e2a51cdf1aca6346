/*
 * Fails an int or float of zero or less, and NaN too, which compares false.
 */
namespace Wrenfield.AssetValidation.Attributes;

public sealed class GreaterThanZeroAttribute : NumericValidationBaseAttribute
{
    public override string ErrorMessageFormat => "{0} is not greater than zero";
    public override bool IsValidInt(int value) => value > 0;
    public override bool IsValidFloat(float value) => value > 0;
}
