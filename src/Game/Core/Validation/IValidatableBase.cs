namespace Wrenfield.AssetValidation;

/// <summary>Something that content makes and that can say whether all its fields are filled in. The build asks each, with file and line.</summary>
public interface IValidatableBase : IChecked
{
    IEnumerable<string?> IChecked.Problems(Assets content) => Utilities.TryValidate(this, out var errorMessages) ? [] : errorMessages;
}
