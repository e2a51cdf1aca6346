using System.Numerics;

namespace Engine;

/// <summary>
/// Keeps a card before the viewer while what carries it turns: seen edge-on it would be gone. It is drawn looking to the right, and shown in a mirror
/// while its carrier looks to the left.
/// </summary>
public sealed class FacesViewer : Component
{
    /// <summary>A carrier that looks this far towards or away from the viewer doesn't turn the card round.</summary>
    const float Undecided = .05f;

    bool looksLeft;

    public bool Mirrors { get; set; } = true;

    /// <summary>It leans up and down with its carrier's look, as a barrel that takes aim.</summary>
    public bool Tilts { get; set; }

    protected internal override void OnLateTick()
    {
        if (Object.Parent is not { } carrier)
        {
            return;
        }
        var ahead = carrier.Transform.Forward;
        looksLeft = MathF.Abs(ahead.X) > Undecided ? ahead.X < 0 : looksLeft;
        bool mirrored = Mirrors && looksLeft;
        if (mirrored != Transform.Scale.X < 0)
        {
            Transform.Scale *= new Vector3(-1, 1, 1);
        }
        float tilt = Tilts ? MathF.Asin(Math.Clamp(ahead.Y, -1, 1)) * 180 / MathF.PI : 0;
        var turn = Angles.ToTurn(new Vector3(0, 0, mirrored ? -tilt : tilt));
        if (MathF.Abs(Quaternion.Dot(turn, Transform.WorldTurn)) < 1 - 1e-6f)
        {
            Transform.WorldTurn = turn;
        }
    }
}
