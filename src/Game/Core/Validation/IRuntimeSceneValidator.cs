namespace Wrenfield.AssetValidation;

/// <summary>The scene validator as a tab shows it.</summary>
public interface IRuntimeSceneValidator
{
    string LastValidationResult { get; }
    void RunSceneValidation();
}
