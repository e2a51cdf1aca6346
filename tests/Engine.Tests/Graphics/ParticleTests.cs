using System.Numerics;
using Tests;

namespace EngineTests;

public sealed class ParticleTests : IDisposable
{
    readonly TestApp test = new();

    public void Dispose() => test.Dispose();

    Particles Make(ParticlePreset preset, int seed = 0)
    {
        var effect = new SceneObject("Effect").Add<Particles>();
        (effect.Preset, effect.Seed) = (preset, seed);
        return effect;
    }

    [Fact]
    public void A_single_run_ends_with_its_last_particle_and_a_stopped_one_at_once()
    {
        var effect = Make(new ParticlePreset { Duration = .5f, Burst = 3, Lifetime = 1 });
        int stopped = 0;
        effect.Stopped += () => stopped++;

        effect.Play();
        test.Seconds(.9);
        Assert.True(effect.IsPlaying);
        test.Seconds(.3);
        Assert.Equal((false, false, 1), (effect.IsPlaying, effect.HasParticles, stopped));

        effect.Play();
        test.Seconds(.2);
        effect.Stop();
        Assert.Equal((false, true, 1), (effect.IsPlaying, effect.HasParticles, stopped));
        effect.Stop(clear: true);
        Assert.Equal((false, 2), (effect.HasParticles, stopped));
    }

    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 5)]
    public void Particles_stay_in_the_world_or_go_along(bool inWorld, float expected)
    {
        var effect = Make(new ParticlePreset { InWorld = inWorld, Speed = 0, Lifetime = 9, Size = 0 });
        effect.Emit(1);
        effect.Transform.Position = new Vector3(5, 0, 0);
        test.Step();
        Assert.Equal(expected, effect.Bounds.Center.X, 3);
    }

    [Fact]
    public void The_same_seed_gives_the_same_effect_played_or_looked_up()
    {
        var preset = new ParticlePreset { Rate = 40, Lifetime = new(.3f, .8f), Gravity = new(0, -5, 0), Drag = 1, Speed = new(1, 4), Area = Vector3.One };
        Particles played = Make(preset, 7), lookedUp = Make(preset, 7);

        played.Play();
        test.Seconds(.6);
        lookedUp.Simulate(.6f);
        test.Seconds(0);

        Assert.True(played.HasParticles);
        Assert.Equal(played.Bounds, lookedUp.Bounds);
        test.Seconds(1);
        Assert.True(lookedUp.HasParticles, "what was looked up stands still");
    }
}
