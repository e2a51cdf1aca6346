/*
 * Checks the life of particle effects: how a run ends, whether particles follow their object,
 * whether a seed repeats, and what they hit. Make builds an effect on an object named "Effect"
 * from a preset and a seed. The tests then play, emit or simulate, let the app's time pass with
 * Step or Seconds, and look at the effect's state or bounds.
 */
using System.Numerics;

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

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_single_run_ends_with_its_last_particle_and_a_stopped_one_at_once(bool presetLoops)
    {
        var effect = Make(new ParticlePreset { Duration = .5f, Burst = 3, Lifetime = 1, Loop = presetLoops });
        // With a looping preset, Once has to end the run all the same, so both cases expect the
        // same course.
        effect.Once = presetLoops;
        int stopped = 0;
        effect.Stopped += () => stopped++;

        effect.Play();
        test.Seconds(.9);
        // The .5 seconds of the run are over, but particles that live for 1 second are still there
        // at .9, so it counts as playing. At 1.2 they are gone.
        Assert.True(effect.IsPlaying);
        test.Seconds(.3);
        Assert.Equal((false, false, 1), (effect.IsPlaying, effect.HasParticles, stopped));

        effect.Play();
        test.Seconds(.2);
        // A plain Stop leaves the living particles, and Stopped waits for them. Clearing removes
        // them and raises it at once.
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
        // Without speed or size the bounds shrink to the particle's own position, so their centre
        // tells where it is.
        var effect = Make(new ParticlePreset { InWorld = inWorld, Speed = 0, Lifetime = 9, Size = 0 });
        effect.Emit(1);
        // The object moves only after emitting: a particle in the world stays at 0, one that goes
        // along is found at 5.
        effect.Transform.Position = new Vector3(5, 0, 0);
        test.Step();
        Assert.Equal(expected, effect.Bounds.Center.X, 3);
    }

    [Fact]
    public void The_same_seed_gives_the_same_effect_played_or_looked_up()
    {
        var preset =
            new ParticlePreset { Rate = 40, Lifetime = new(.3f, .8f), Gravity = new(0, -5, 0), Drag = 1, Speed = new(1, 4), Area = Vector3.One };
        Particles played = Make(preset, 7), lookedUp = Make(preset, 7);

        played.Play();
        test.Seconds(.6);
        // Reaches .6 seconds in one call, where the other effect got there frame by frame.
        lookedUp.Simulate(.6f);
        test.Seconds(0);

        Assert.True(played.HasParticles);
        Assert.Equal(played.Bounds, lookedUp.Bounds);
        // No particle lives longer than .8 seconds, so one still present after another second
        // shows that time doesn't pass for an effect that was only simulated.
        test.Seconds(1);
        Assert.True(lookedUp.HasParticles, "what was looked up stands still");
    }

    sealed class Ear : Component
    {
        public readonly List<string> Heard = [];
        protected internal override void OnParticleHit(SceneObject other) => Heard.Add(other.Name);
    }

    [Fact]
    public void Drops_fall_through_volumes_and_end_at_solid_things()
    {
        // Falling 4 units at 10 per second squared takes about .9 seconds, well within the 1.5
        // below. With a lifetime of 9, particles can be gone by then only through a hit.
        var effect = Make(new ParticlePreset { Burst = 3, Speed = 0, Lifetime = 9, Size = 0, Gravity = new(0, -10, 0), Hits = LayerMask.All });
        var (volume, bed) = (new SceneObject("Volume"), new SceneObject("Bed"));
        volume.Add<BoxCollider>().IsTrigger = true;
        volume.Transform.Position = new Vector3(0, -1, 0);
        bed.Add<BoxCollider>();
        bed.Transform.Position = new Vector3(0, -4, 0);
        // Ears sit on both sides of a hit, as the thing hit and the effect's object are each told
        // of the other.
        Ear ground = bed.Add<Ear>(), can = effect.Object.Add<Ear>(), air = volume.Add<Ear>();
        effect.Play();
        test.Seconds(1.5);
        Assert.Equal((3, 3, 0, false), (ground.Heard.Count, can.Heard.Count, air.Heard.Count, effect.HasParticles));
        Assert.Equal(("Effect", "Bed"), (ground.Heard[0], can.Heard[0]));
    }
}
