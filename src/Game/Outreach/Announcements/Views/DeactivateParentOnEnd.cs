namespace Wrenfield.AnnouncementsUI;

/// <summary>Stands beside an animator whose last state calls it as it ends: what was animated has left, and its panel goes.</summary>
public sealed class DeactivateParentOnEnd : Component
{
    public void OnStateExit() => Object.Parent!.ActiveSelf = false;
}
