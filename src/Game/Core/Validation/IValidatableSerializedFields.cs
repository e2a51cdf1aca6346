namespace Wrenfield.AssetValidation;

/// <summary>Is valid when all its fields pass their attributes.</summary>
public interface IValidatableSerializedFields : IValidatableBase;
