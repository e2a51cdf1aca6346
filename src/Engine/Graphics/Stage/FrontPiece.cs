using System.Numerics;

namespace Engine;

/// <summary>Frames the view: a piece in front of the play that goes along with the camera and makes way when it comes near.</summary>
public sealed class FrontPiece : Component
{
    const float Along = .85f, UsualHeight = 2.94f;
    const float Furthest = 9.6f, Nearest = 6.4f, StaysUntil = .2f, MakesWay = 2.4f;

    Vector3 moved;

    /// <summary>It hangs into the view from above; otherwise it stands below.</summary>
    public bool Above { get; set; }

    protected internal override void OnLateTick()
    {
        if (Camera.Main is not { } camera)
        {
            return;
        }
        var eye = camera.Transform.WorldPosition;
        float near = (Furthest + eye.Z) / (Furthest - Nearest), way = MakesWay * MathF.Max(0, near - StaysUntil);
        var move = new Vector3(Along * eye.X, Above ? eye.Y - UsualHeight + way : -way, 0);
        Transform.Position += move - moved;
        moved = move;
    }
}
