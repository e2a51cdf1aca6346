namespace Orvane.Playset.QuellinCastle;

/// <summary>Makes the camera beside it see as a mirror does.</summary>
public sealed class MirrorCamera : Component, IInteractable
{
    public void OnStart() => Object.Get<Camera>()!.Mirrored = true;
}
