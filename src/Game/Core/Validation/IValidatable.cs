namespace Wrenfield.AssetValidation;

/// <summary>Checks itself: its fields by their attributes, and whatever else it knows of.</summary>
public interface IValidatable : IValidatableBase
{
    bool IsValid(out List<string> errorMessages);
}
