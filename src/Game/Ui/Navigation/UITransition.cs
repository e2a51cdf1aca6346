namespace Orvane.UI;

/// <summary>How one scene gives way to another.</summary>
/// <param name="transitionTime">Seconds. Kept for the way back; the curtain has its own pace.</param>
public sealed class UITransition(UITransitionType type, float transitionTime)
{
    public static readonly UITransition DefaultQuick = new(UITransitionType.Quick, 0);
    public static readonly UITransition DefaultCrossFade = new(UITransitionType.CrossFade, .25f);

    public readonly UITransitionType type = type;
    public readonly float transitionTime = transitionTime;
}
