namespace Orvane.Playset.Dustmere;

/// <summary>Snurlo can leave his sign, and is back on it with the next visit.</summary>
public sealed class MotelSnurloSign : Component
{
    public SceneObject SnurloSign = null!;

    public void HideSnurloSign() => SnurloSign.ActiveSelf = false;

    protected override void OnDeactivate() => SnurloSign.ActiveSelf = true;
}
