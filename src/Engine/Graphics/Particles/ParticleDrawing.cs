/*
 * Writes four vertices for each particle into space reserved in the GPU's quads, spanned by the
 * camera's right and up vectors. Particles calls Draw with all its live particles, or with one at
 * a time when they mingle with cards. It also builds its bounds from SizeOf and ReachOf, so quads
 * that grow in Draw must grow there too.
 */
using System.Numerics;

namespace Engine;

/// <summary>Turns particles into quads that face the camera.</summary>
static class ParticleDrawing
{
    static readonly Color colouredBack = new(.82f, .82f, .82f), whiteBack = new(.93f, .96f, 1);

    /// <summary>Its height now.</summary>
    public static float SizeOf(in Particle particle, ParticlePreset preset) =>
        particle.Size * (preset.Sizes?.Evaluate(particle.Age / particle.Lifetime) ?? 1);

    /// <summary>
    /// How far the picture of a particle reaches to each side, for each unit
    /// of its height. Upright cameras see those that never turn as they are.
    /// </summary>
    public static Vector3 ReachOf(ParticlePreset preset)
    {
        // Half the diagonal holds at any angle: a square picture reaches about .71 to each side.
        float width = WidthOf(preset), around = MathF.Sqrt(width * width + 1) / 2;
        bool turns = preset.Follows || preset.Angle != default || preset.Spin != default;
        return turns ? new Vector3(around) : new Vector3(MathF.Max(width, 1) / 2, .55f, MathF.Max(width, 1) / 2);
    }

    /// <summary>For each unit of height.</summary>
    static float WidthOf(ParticlePreset preset) => preset.Picture is { } picture ? picture.Width / (float)preset.Pictures / picture.Height : 1;

    /// <summary>The whiter the paper, the bluer is its shade and the lighter: grey scraps look like dirt on snow.</summary>
    static Color BackOf(Color paper) => paper * Color.Lerp(colouredBack, whiteBack, MathF.Min(paper.R, MathF.Min(paper.G, paper.B)));

    public static void Draw(Gpu gpu, Camera camera, Particles effect, ReadOnlySpan<Particle> particles)
    {
        if (particles.IsEmpty)
        {
            return;
        }
        var preset = effect.Preset;
        var quads = gpu.Quads.Add(effect.Shared ?? preset.Material, preset.Picture,
            particles.Length, effect.Overrides.Entries.IsEmpty ? null : effect.Overrides);
        // Only the place goes through this matrix, so the effect's own turn and scale leave the
        // shape of the quad alone.
        var world = preset.InWorld ? Matrix4x4.Identity : effect.Transform.World;
        Vector3 right = camera.Transform.Right, up = camera.Transform.Up;
        float width = WidthOf(preset);
        for (int i = 0; i < particles.Length; i++)
        {
            ref readonly var particle = ref particles[i];
            // Halved, because the corners lie at plus and minus x and y from the middle.
            float age = particle.Age / particle.Lifetime, size = SizeOf(particle, preset) / 2;
            var color = preset.Fade == null ? particle.Color : particle.Color * preset.Fade.Evaluate(age);
            float angle = particle.Angle * MathF.PI / 180, turned = 1;
            if (preset.Follows)
            {
                // Replaces the particle's own angle and lays the picture's upper end along the
                // velocity as the camera sees it: flight straight to the right gives -90 degrees,
                // which makes y point right.
                angle = MathF.Atan2(-Vector3.Dot(particle.Velocity, right), Vector3.Dot(particle.Velocity, up));
            }
            if (preset.Tumble != default)
            {
                // The cosine squeezes the height: 60 degrees leaves half of it, and past 90 it is
                // negative, which turns the quad over and shows the back.
                turned = MathF.Cos(particle.Turn * MathF.PI / 180);
                color = turned < 0 ? BackOf(color) : color;
            }
            var (sin, cos) = MathF.SinCos(angle);
            Vector3 x = (right * cos + up * sin) * size * width, y = (up * cos - right * sin) * size * turned,
                place = Vector3.Transform(particle.Position, world);
            // In a row of four, picture 1 takes .25 to .5 of the width.
            float left = particle.Picture / (float)preset.Pictures, end = (particle.Picture + 1) / (float)preset.Pictures;
            uint packed = color.Premultiplied;
            var quad = quads.Slice(i * 4, 4);
            quad[0] = new QuadVertex(place - x - y, new Vector2(left, 0), packed);
            quad[1] = new QuadVertex(place - x + y, new Vector2(left, 1), packed);
            quad[2] = new QuadVertex(place + x + y, new Vector2(end, 1), packed);
            quad[3] = new QuadVertex(place + x - y, new Vector2(end, 0), packed);
        }
    }
}
