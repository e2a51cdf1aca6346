using System.Numerics;

namespace Engine;

/// <summary>
/// Keeps a thing alive while nothing happens: it tilts, slides or beats to and fro about its own place. What else moves it adds up with that.
/// </summary>
public sealed class Sway : Component
{
    /// <summary>Paper is moved by hand on a stage: so many times a second is smooth enough, and a third of the work.</summary>
    public const int StepsBetween = 3;

    Vector3 turned, moved, stretched;

    /// <summary>Degrees to each side.</summary>
    public Vector3 Turn { get; set; }
    public Vector3 Move { get; set; }

    /// <summary>Share of the size by which it grows and shrinks.</summary>
    public Vector3 Stretch { get; set; }

    /// <summary>Degrees a second, round and round.</summary>
    public float Spin { get; set; }

    /// <summary>Seconds there and back.</summary>
    public float Period { get; set; } = 3;

    /// <summary>Where in the period it begins, 0 to 1. Below 0 its place decides, so that neighbours don't move in step.</summary>
    public float Phase { get; set; } = -1;

    /// <summary>
    /// Whether the scenery moves in this step. What moves slowly and without an end does so in the same steps, and those between draw nothing.
    /// </summary>
    public static bool IsTurn => App.Current.Clock.Step % StepsBetween == 0;

    /// <summary>Seconds from one such step to the next.</summary>
    public static float Delta => App.Current.Clock.Delta * StepsBetween;

    /// <summary>Whether what stands there moves in this step.</summary>
    public static bool IsTurnOf(Transform place)
    {
        var app = App.Current;
        int third = app.SceneRenderer.MainCamera is { MovesInThirds: true } camera ? camera.ThirdOf(place.WorldPosition, app.Clock.Step) : 0;
        return (app.Clock.Step + third) % StepsBetween == 0;
    }

    protected internal override void OnLateTick()
    {
        if (!IsTurnOf(Transform))
        {
            return;
        }
        float phase = Phase >= 0 ? Phase : Transform.Position.X * .37f + Transform.Position.Z * .21f;
        float swing = MathF.Sin(MathF.Tau * ((float)(App.Clock.Time / Period % 1) + phase));
        Vector3 turn = Turn * swing + new Vector3(0, 0, (float)(App.Clock.Time * Spin % 360)), move = Move * swing, stretch = Stretch * swing;
        if (turn != turned)
        {
            Transform.Rotation += turn - turned;
        }
        Transform.Position += move - moved;
        Transform.Scale += stretch - stretched;
        (turned, moved, stretched) = (turn, move, stretch);
    }
}
