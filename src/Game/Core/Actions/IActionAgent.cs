namespace Wrenfield.ActionManagement;

/// <summary>Who acts. Once it is no longer valid its actions are dropped.</summary>
public interface IActionAgent
{
    bool IsValid { get; }
}
