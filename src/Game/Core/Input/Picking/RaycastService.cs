namespace Orvane.Inputs;

/// <summary>Lets the fingers pick through the main camera of its scene.</summary>
public sealed class RaycastService : Component
{
    protected override void OnTick() => (GetService<IInputRaycastService>() as Orvane_InputRaycastService)?.FollowFingers();

    protected override void OnBegin() => GetService<IInputRaycastService>()?.SetCamera(Camera.Main);
}
