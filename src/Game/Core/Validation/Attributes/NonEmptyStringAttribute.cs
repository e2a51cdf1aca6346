/*
 * Fails text of length zero; null arrives here as "", and blanks alone pass.
 */
namespace Wrenfield.AssetValidation.Attributes;

public sealed class NonEmptyStringAttribute : StringValidationBaseAttribute
{
    public override bool IsStringValid(string text, out string error)
    {
        error = text == "" ? "Must be a non-zero length string." : "";
        return text != "";
    }
}
