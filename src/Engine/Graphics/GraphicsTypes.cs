/*
 * Registers the component types of scene drawing, and a parser for number ranges, with a registry,
 * in one chained expression.
 */
namespace Engine;

/// <summary>What content may name of all that is drawn in scenes.</summary>
static class GraphicsTypes
{
    /// <summary>
    /// Each call works on what the one before returned, and the caller gets the last result, so
    /// further registrations can follow.
    /// </summary>
    public static TypeRegistry AddGraphics(this TypeRegistry types) => types
        .Add<Camera>()
        .Add<CameraEffect>()
        .Add<CameraPicture>()
        .Add<Card>()
        .Add<FacesViewer>()
        .Add<Ground>()
        .Add<LineRenderer>()
        .Add<MeshRenderer>()
        .Add<ParticlePreset>()
        .Add<Particles>()
        .Add<Room>()
        .Add<SpriteRenderer>()
        .Add<Sway>()
        .Add<TrailRenderer>()
        .AddFormat(FloatRange.Parse);
}
