namespace Orvane.Playset;

/// <summary>Frames the view: a piece in front of the play that goes along with the camera and makes way when it comes near.</summary>
public sealed class FrontPiece : Component
{
    const float Along = .85f, StaysUntil = .2f;

    Vector3 moved;

    /// <summary>It hangs into the view from above; otherwise it stands below.</summary>
    public bool Above;

    /// <summary>The camera's height for which it was placed; 0: the lowest that there is from afar.</summary>
    public float UsualHeight;

    /// <summary>How far it goes out of sight.</summary>
    public float MakesWay = 2.4f;

    protected override void OnLateTick()
    {
        if (Camera.Main is not { } camera || camera.Object.GetAbove<CameraBounds>() is not { } bounds)
        {
            return;
        }
        var eye = camera.Transform.WorldPosition;
        float near = (bounds.farOffset + camera.Transform.Position.Z) / (bounds.farOffset - bounds.nearOffset),
            way = MakesWay * MathF.Max(0, near - StaysUntil);
        var move = new Vector3(Along * eye.X, Above ? eye.Y - (UsualHeight != 0 ? UsualHeight : LowestFromAfar(bounds)) + way : -way, 0);
        Transform.Position += move - moved;
        moved = move;
    }

    static float LowestFromAfar(CameraBounds bounds) =>
        bounds.Transform.ToWorld(bounds.GetClosestInternalPosition(new Vector3(0, float.MinValue, float.MinValue))).Y;
}
