using System.Numerics;

namespace Engine;

/// <summary>An effect of many small pictures. Its preset says how it looks; what is set here holds for this one only.</summary>
public sealed class Particles : Renderer
{
    ParticlePreset preset = new();
    Particle[] particles = new Particle[16];
    readonly List<SceneObject> hits = [];
    int count, version;
    Random? random;
    float time, due, delay;
    bool emitting, burstDone, held;

    public ParticlePreset Preset
    {
        get => preset;
        set
        {
            preset = value;
            (Rate, Duration, Delay, Colors, ColorChoice) = (value.Rate, value.Duration, value.Delay, value.Colors, value.ColorChoice);
        }
    }

    public float Rate { get; set; }
    public float RateMultiplier { get; set; } = 1;
    public float Duration { get; set; } = 1;

    /// <summary>Seconds between the start and the first particle.</summary>
    public float Delay { get; set; }

    /// <summary>New particles have one of these colours.</summary>
    public Color[] Colors { get; set; } = [Color.White];
    public ParticleColors ColorChoice { get; set; }

    /// <summary>Off, it goes on without new particles.</summary>
    public bool Emits { get; set; } = true;

    /// <summary>Particles come out of this thing's surface instead of the preset's shape.</summary>
    public MeshRenderer? Source { get; set; }
    public bool PlaysAtOnce { get; set; }

    /// <summary>Ends by itself, even with a preset that would go on until it is stopped.</summary>
    public bool Once { get; set; }

    /// <summary>With a seed the effect runs alike every time; 0 takes a new one at every start.</summary>
    public int Seed { get; set; }

    /// <summary>From the start until it is stopped, or until the last particle of a single run is gone.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Is there anything to see, now or soon?</summary>
    public bool HasParticles => count > 0 || IsPlaying;

    /// <summary>The last particle is gone and no more will come.</summary>
    public event Action? Stopped;

    public override Bounds Bounds => preset.InWorld ? LocalBounds : base.Bounds;
    protected override Texture? Picture => preset.Picture;
    protected override long Look => version;

    /// <summary>Particles that fly in the world don't care where the effect goes.</summary>
    protected override int Moves => preset.InWorld ? 0 : base.Moves;

    protected override Bounds LocalBounds
    {
        get
        {
            if (count == 0)
            {
                return default;
            }
            Vector3 min = new(float.MaxValue), max = new(float.MinValue), reach = ParticleDrawing.ReachOf(preset);
            if (!preset.InWorld)
            {
                reach = new Vector3(reach.Length() / MathF.Max(MathF.Abs(Transform.WorldScale.Y), 1e-3f));      // its place is scaled and turned, its picture isn't
            }
            foreach (ref readonly var particle in particles.AsSpan(0, count))
            {
                var around = reach * ParticleDrawing.SizeOf(particle, preset);
                min = Vector3.Min(min, particle.Position - around);
                max = Vector3.Max(max, particle.Position + around);
            }
            return Bounds.Between(min, max);
        }
    }

    /// <summary>Starts from the beginning. Particles that still fly go on.</summary>
    public void Play(bool children = true)
    {
        Begin();
        foreach (var child in Below(children))
        {
            child.Begin();
        }
    }

    /// <summary>No new particles come; those that fly finish their way unless they are cleared.</summary>
    public void Stop(bool children = true, bool clear = false)
    {
        End(clear);
        foreach (var child in Below(children))
        {
            child.End(clear);
        }
    }

    public void Toggle(bool on)
    {
        if (on)
        {
            Play();
        }
        else
        {
            Stop();
        }
    }

    /// <summary>Lets out particles now, whether it plays or not.</summary>
    public void Emit(int number)
    {
        Add(number);
        version++;
    }

    /// <summary>Shows the effect as it is so many seconds after its start, or after now. It stands still until it is played.</summary>
    public void Simulate(float seconds, bool children = true, bool restart = true)
    {
        if (restart)
        {
            count = 0;
            Begin();
        }
        for (int steps = (int)MathF.Round(seconds * Clock.StepsPerSecond); steps > 0; steps--)
        {
            Advance(Clock.StepSeconds);
        }
        held = true;
        version++;
        foreach (var child in Below(children))
        {
            child.Simulate(seconds, false, restart);
        }
    }

    protected internal override void OnActivate()
    {
        base.OnActivate();
        if (PlaysAtOnce)
        {
            Begin();
        }
    }

    protected internal override void OnDeactivate()
    {
        base.OnDeactivate();
        (count, IsPlaying, emitting) = (0, false, false);
    }

    protected internal override void OnLateTick()
    {
        if (!held && HasParticles)
        {
            Advance(Clock.StepSeconds);
        }
    }

    internal override int Split(Camera camera) => preset.Mingles ? count : 0;
    internal override Vector3 PlaceOf(int piece) => preset.InWorld ? particles[piece].Position : Transform.ToWorld(particles[piece].Position);
    internal override void DrawPiece(Gpu gpu, Camera camera, int piece) => ParticleDrawing.Draw(gpu, camera, this, particles.AsSpan(piece, 1));

    protected internal override void Draw(Gpu gpu, Camera camera) => ParticleDrawing.Draw(gpu, camera, this, particles.AsSpan(0, count));

    /// <summary>How much larger the world is than the effect's own space.</summary>
    internal float WorldSize => preset.InWorld ? MathF.Abs(Transform.WorldScale.Y) : 1;

    /// <summary>A calm effect is drawn together with the cards that sway.</summary>
    bool IsDue => !preset.IsCalm || Sway.IsTurnOf(Transform);

    IEnumerable<Particles> Below(bool children) => children ? Object.GetAllBelow<Particles>().Where(p => p != this) : [];

    /// <summary>All of it a while later: a rocket and its stars keep their distance.</summary>
    public void PlayAfter(float seconds)
    {
        foreach (var part in Below(true).Prepend(this))
        {
            part.Begin();
            part.delay += seconds;
        }
    }

    void Begin()
    {
        random = new Random(Seed != 0 ? Seed : App.Random.Next());
        (time, due, delay) = (0, 0, Delay);
        (IsPlaying, emitting, burstDone, held) = (true, true, false, false);
        version++;
    }

    void End(bool clear)
    {
        bool was = HasParticles;
        (IsPlaying, emitting) = (false, false);
        if (clear)
        {
            count = 0;
            version++;
        }
        TellIfStopped(was);
    }

    void Advance(float step)
    {
        bool was = HasParticles, hadSome = count > 0;
        Move(step);
        TellHits();
        if (emitting)
        {
            EmitOverTime(step);
        }
        if (count > 0 ? IsDue : hadSome)        // while it waits for its next particles there is nothing to draw
        {
            version++;
        }
        if (!emitting && count == 0)
        {
            IsPlaying = false;
        }
        TellIfStopped(was);
    }

    void TellIfStopped(bool was)
    {
        if (was && !HasParticles)
        {
            Stopped?.Invoke();
        }
    }

    void EmitOverTime(float step)
    {
        if (delay > 0)
        {
            delay -= step;
            return;
        }
        if (!burstDone && Emits)
        {
            burstDone = true;
            Add(preset.Burst);
        }
        time += step;
        due += Emits ? Rate * RateMultiplier * step : 0;
        Add((int)due);
        due -= (int)due;
        if (time >= Duration)
        {
            emitting = preset.Loop && !Once;
            (time, burstDone) = (0, !emitting);
        }
    }

    void Move(float step)
    {
        float keep = MathF.Exp(-preset.Drag * step);
        var gravity = preset.InWorld ? preset.Gravity : Vector3.Transform(preset.Gravity, Quaternion.Inverse(Transform.WorldTurn));
        for (int i = 0; i < count; i++)
        {
            ref var particle = ref particles[i];
            particle.Age += step;
            if (particle.Age >= particle.Lifetime)
            {
                particles[i--] = particles[--count];
                continue;
            }
            particle.Velocity = (particle.Velocity + gravity * step) * keep;
            if (preset.Hits != 0 && FindHit(particle.Position, particle.Velocity * step) is { } thing)
            {
                hits.Add(thing);
                particles[i--] = particles[--count];
                continue;
            }
            particle.Position += particle.Velocity * step;
            if (preset.Flutter != 0)
            {
                particle.Position.X += MathF.Cos(particle.Age * 5 + particle.Phase) * preset.Flutter * step;
            }
            particle.Angle += particle.Spin * step;
            particle.Turn += particle.Tumble * step;
        }
    }

    SceneObject? FindHit(Vector3 from, Vector3 way)
    {
        var to = from + way;
        (from, to) = preset.InWorld ? (from, to) : (Transform.ToWorld(from), Transform.ToWorld(to));
        return App.Physics.Linecast(from, to, out var hit, preset.Hits, passVolumes: true) ? hit.Object : null;
    }

    /// <summary>Afterwards, for who hears of it may stop the effect.</summary>
    void TellHits()
    {
        for (int i = 0; i < hits.Count; i++)
        {
            var thing = hits[i];
            Hooks.RunAll(Object, nameof(OnParticleHit), static (component, other) => component.OnParticleHit(other), thing);
            Hooks.RunAll(thing, nameof(OnParticleHit), static (component, other) => component.OnParticleHit(other), Object);
        }
        hits.Clear();
    }

    void Add(int number)
    {
        random ??= new Random(Seed != 0 ? Seed : App.Random.Next());
        for (int i = 0; i < number && count < preset.Most; i++)
        {
            Add();
        }
    }

    void Add()
    {
        if (count == particles.Length)
        {
            Array.Resize(ref particles, count * 2);
        }
        var (place, direction) = Source is { IsAlive: true, Mesh: { } mesh } source ? OnSurface(mesh, source.Transform) : InShape();
        float speed = preset.Speed.Pick(random!);
        particles[count++] = new Particle
        {
            Position = place,
            Velocity = direction * speed,
            Lifetime = preset.Lifetime.Pick(random!),
            Size = preset.Size.Pick(random!) * WorldSize,
            Angle = preset.Angle.Pick(random!),
            Spin = preset.Spin.Pick(random!),
            Turn = preset.Tumble == default ? 0 : random!.NextSingle() * 360,
            Tumble = preset.Tumble.Pick(random!),
            Phase = random!.NextSingle() * MathF.Tau,
            Color = PickColor(),
            Picture = random.Next(preset.Pictures),
        };
    }

    Color PickColor()
    {
        if (Colors.Length <= 1 || ColorChoice == ParticleColors.OneOf)
        {
            return Colors.Length == 0 ? Color.White : Colors[random!.Next(Colors.Length)];
        }
        float at = (ColorChoice == ParticleColors.Between ? random!.NextSingle() : Math.Clamp(time / Duration, 0, 1)) * (Colors.Length - 1);
        int first = Math.Min((int)at, Colors.Length - 2);
        return Color.Lerp(Colors[first], Colors[first + 1], at - first);
    }

    (Vector3 Place, Vector3 Direction) InShape()
    {
        var place = preset.Shape == ParticleShape.Box ? new Vector3(Half(), Half(), Half()) : InBall(preset.Shape == ParticleShape.Disc);
        var direction = Stray(preset.Spread);
        place *= preset.Area;
        return preset.InWorld ? (Transform.ToWorld(place), Vector3.Transform(direction, Transform.WorldTurn) * WorldSize) : (place, direction);

        float Half() => random!.NextSingle() - .5f;

        Vector3 InBall(bool flat)
        {
            Vector3 point;
            do
            {
                point = new Vector3(Half(), flat ? 0 : Half(), Half());
            }
            while (point.LengthSquared() > .25f);
            return point;
        }
    }

    /// <summary>A direction round the upward one, evenly spread.</summary>
    Vector3 Stray(float degrees)
    {
        float up = 1 - random!.NextSingle() * (1 - MathF.Cos(degrees * MathF.PI / 180)),
            round = random.NextSingle() * MathF.Tau, side = MathF.Sqrt(MathF.Max(0, 1 - up * up));
        return new Vector3(side * MathF.Cos(round), up, side * MathF.Sin(round));
    }

    (Vector3 Place, Vector3 Direction) OnSurface(Mesh mesh, Transform source)
    {
        var triangles = mesh.Triangles;
        int at = random!.Next(triangles.Length / 3) * 3;
        Vertex a = mesh.Vertices[triangles[at]], b = mesh.Vertices[triangles[at + 1]], c = mesh.Vertices[triangles[at + 2]];
        float u = random.NextSingle(), v = random.NextSingle();
        (u, v) = u + v > 1 ? (1 - u, 1 - v) : (u, v);
        var place = source.ToWorld(a.Position + (b.Position - a.Position) * u + (c.Position - a.Position) * v);
        var direction = Vector3.Transform(Stray(preset.Spread), Transform.WorldTurn);
        return preset.InWorld ? (place, direction) : (Transform.ToLocal(place), direction);
    }
}
