/*
 * Keeps rope, glow and light pattern in step with a lamp that physics swings. A press only pushes
 * the rigid body; OnTick then sees that Transform.Version has changed and updates everything that
 * hangs on the lamp's place. While the lamp rests, a tick costs one comparison.
 */
namespace Orvane.Playset.ZarimaCastle;

/// <summary>A lamp on a rope, with holes through which it throws a pattern of light. The pattern swings with it.</summary>
public sealed class HangingLight : TappableInteractable
{
    const string tapSfxId = "tap_sfx";

    public string roomRendererTag = "";
    public Renderer glowRenderer = null!;
    public LineRenderer rope = null!;

    /// <summary>Where the rope meets the lamp, seen from the lamp.</summary>
    public Vector3 ropeTarget;
    public float force = 100;

    Renderer[] roomRenderers = [];
    RigidBody rigidBody = null!;
    /// <summary>
    /// The Transform.Version that was last drawn.
    /// </summary>
    int seenPlace = -1;

    public override void OnPressed(RayHit hit)
    {
        base.OnPressed(hit);
        rigidBody.PushInto(hit, force);
        Object.Sounds?.Play(tapSfxId);
    }

    protected override void OnCreate() => rigidBody = Object.Get<RigidBody>()!;

    /// <summary>
    /// Gathered once, so a renderer that is tagged later gets no pattern.
    /// </summary>
    protected override void OnBegin() => roomRenderers = [.. ColorLightBase.TaggedRenderers(this, roomRendererTag)];

    protected override void OnTick()
    {
        if (seenPlace == Transform.Version)
        {
            return;
        }
        seenPlace = Transform.Version;
        var turn = Transform.WorldTurn;
        // ropeTarget is given in the lamp's own space, so it is turned with the lamp before it is
        // added to the offset between the two.
        rope.BendTo(Transform.Position - rope.Transform.Position + Vector3.Transform(ropeTarget, turn), Transform.Up);
        var glow = glowRenderer.Transform;
        // The camera's place mirrored through the glow, so the glow looks straight away from the
        // camera: with the camera at 0 and the glow at 3, it looks at 6.
        glow.LookAt(2 * glow.WorldPosition - Camera.Main!.Transform.WorldPosition);
        var light = new Vector4(Transform.WorldPosition, 0);
        foreach (var renderer in roomRenderers)
        {
            // The inverse takes a direction in the room back into the lamp's space, where the
            // holes stand still.
            renderer.Overrides.Set("_rotationMatrix", Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(turn)));
            renderer.Overrides.Set("_LightPosition", light);
        }
    }
}
