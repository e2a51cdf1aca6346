namespace Orvane.UI;

/// <summary>The state of a portal. Its look is the portal's own business.</summary>
public sealed class PortalButtonState : CustomButtonState
{
    public Image? PortalImage;
    public Image? SplashesImage;
    public SceneObject? PortalSparklesParticles;
    public bool initialized { get; private set; }

    public override void SetState(State state) => initialized = true;
}
