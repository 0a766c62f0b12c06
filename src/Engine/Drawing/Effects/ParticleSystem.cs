using System.Runtime.InteropServices;

namespace Longball.Engine;

/// <summary>
/// Sparks, smoke, flames: many small pictures that fly, fall and fade. Starts whenever it is shown. Life, speed and size are
/// ranges, from which each particle picks its own. An effect may be several systems in one template.
/// </summary>
public sealed class ParticleSystem : ShapeRenderer
{
    // A generator of its own, so that effects do not use up the game's random numbers.
    private static readonly Random s_chance = new(7);

    private readonly List<Particle> _particles = [];
    private float _age;
    private float _owed;
    private bool _burstDone;
    private Vector3? _lastPosition;

    /// <summary>Particles at the start.</summary>
    public int Burst { get; set; }

    /// <summary>Particles a second.</summary>
    public float Rate { get; set; }

    /// <summary>Seconds from being shown to the start.</summary>
    public float Delay { get; set; }

    /// <summary>Seconds for which <see cref="Rate"/> holds; 0 means for ever.</summary>
    public float Duration { get; set; }

    public Vector2 Life { get; set; } = Vector2.One;

    public Vector2 Speed { get; set; }

    /// <summary>In the object's space.</summary>
    public Vector3 Direction { get; set; } = Vector3.UnitY;

    /// <summary>The angle in degrees by which particles stray at most from <see cref="Direction"/>; 180 is every way.</summary>
    public float Spread { get; set; } = 180;

    /// <summary>Half the size of the box in which particles start.</summary>
    public Vector3 Area { get; set; }

    /// <summary>Metres a second squared, downwards.</summary>
    public float Gravity { get; set; }

    /// <summary>After a second, exp(-Drag) of a particle's speed is left.</summary>
    public float Drag { get; set; }

    public Vector2 Size { get; set; } = Vector2.One;

    /// <summary>The last size as a multiple of the first. Most of the change comes early.</summary>
    public float Growth { get; set; } = 1;

    /// <summary>The least size, as a fraction of the distance from the camera, before <see cref="Growth"/> applies.</summary>
    public float SizePerDistance { get; set; }

    /// <summary>Lengthens a particle by the distance that it flies in this many seconds. Its top points forwards.</summary>
    public float Stretch { get; set; }

    /// <summary>Degrees per second at most, either way. Unless it is 0, particles start at random angles.</summary>
    public float Spin { get; set; }

    /// <summary>Particles lie horizontally instead of facing the camera. Has no effect if <see cref="Stretch"/> is set.</summary>
    public bool Flat { get; set; }

    public Color StartColor { get; set; } = Color.White;

    public Color EndColor { get; set; } = Color.White;

    /// <summary>The fractions of a particle's life in which it fades in and out.</summary>
    public Vector2 Fade { get; set; } = new(0, 0.5f);

    /// <summary>Whether particles move along with the object instead of staying behind.</summary>
    public bool Follows { get; set; }

    /// <summary>Whether the system runs at full speed, whatever the time scale.</summary>
    public bool ClipTime { get; set; }

    public int Count => _particles.Count;

    /// <summary>Restarts the system.</summary>
    public void Play()
    {
        _particles.Clear();
        _age = 0;
        _owed = 0;
        _burstDone = false;
        _lastPosition = null;
    }

    public void Simulate(float seconds)
    {
        Move(seconds);
        _age += seconds;
        if (_age >= Delay)
        {
            Emit(seconds);
        }

        _lastPosition = Transform.Position;
    }

    protected override void Created()
    {
        int most = Burst + (int)MathF.Ceiling(Rate * (Duration > 0 ? MathF.Min(Duration, Life.Y) : Life.Y));
        _particles.EnsureCapacity(most);
        Reserve(quads: most);
    }

    protected override void Shown()
    {
        base.Shown();
        Play();
    }

    protected override void LateUpdate() => Simulate(ClipTime ? Clock.ClipDelta : Clock.Delta);

    protected override void Build(MeshBuilder builder, View view)
    {
        Vector3 origin = Follows ? Transform.Position : Vector3.Zero;
        foreach (Particle particle in _particles)
        {
            float t = particle.Age / particle.Life;
            Vector3 position = origin + particle.Position;
            float least = SizePerDistance * Vector3.Distance(position, view.Position);
            float half = Math.Max(particle.Size, least) * float.Lerp(Growth, 1, (1 - t) * (1 - t)) / 2;
            (Vector3 right, Vector3 up) = Edges(particle, half, view);
            Color color = Color.Lerp(StartColor, EndColor, t);
            float fade = Math.Min(Fade.X > 0 ? t / Fade.X : 1, Fade.Y > 0 ? (1 - t) / Fade.Y : 1);
            builder.With(color with { A = color.A * Math.Min(fade, 1) }).Card(position, right, up);
        }
    }

    private static float Between(Vector2 range) => float.Lerp(range.X, range.Y, s_chance.NextSingle());

    private static float EitherWay() => (s_chance.NextSingle() * 2) - 1;

    private (Vector3 Right, Vector3 Up) Edges(in Particle particle, float half, View view)
    {
        if (Stretch > 0)
        {
            Vector3 across = particle.Velocity - (view.Forward * Vector3.Dot(particle.Velocity, view.Forward));
            Vector3 heading = Maths.Normalized(across);
            return (Vector3.Cross(heading, view.Forward) * half, (heading * half) + (across * Stretch / 2));
        }

        (float sin, float cos) = MathF.SinCos(particle.Angle + (particle.Spin * particle.Age));
        Vector3 x = (Flat ? Vector3.UnitX : view.Right) * half;
        Vector3 y = (Flat ? Vector3.UnitZ : view.Up) * half;
        return ((x * cos) + (y * sin), (y * cos) - (x * sin));
    }

    private void Move(float seconds)
    {
        float kept = MathF.Exp(-Drag * seconds);
        Span<Particle> all = CollectionsMarshal.AsSpan(_particles);
        int alive = 0;
        foreach (ref Particle particle in all)
        {
            particle.Age += seconds;
            particle.Velocity = (particle.Velocity * kept) - (Vector3.UnitY * Gravity * seconds);
            particle.Position += particle.Velocity * seconds;
            if (particle.Age < particle.Life)
            {
                all[alive++] = particle;
            }
        }

        CollectionsMarshal.SetCount(_particles, alive);
    }

    private void Emit(float seconds)
    {
        _owed += _burstDone ? 0 : Burst;
        _owed += Duration == 0 || _age < Delay + Duration ? Rate * seconds : 0;
        _burstDone = true;
        Matrix4x4 toWorld = Transform.LocalToWorld;
        for (; _owed >= 1; _owed--)
        {
            // Spread along the object's path in this frame, since a fast object would leave clumps.
            Vector3 origin = Vector3.Lerp(toWorld.Translation, _lastPosition ?? toWorld.Translation, s_chance.NextSingle());
            Vector3 offset = Vector3.TransformNormal(Area * new Vector3(EitherWay(), EitherWay(), EitherWay()), toWorld);
            _particles.Add(new Particle
            {
                Position = Follows ? offset : origin + offset,
                Velocity = Vector3.TransformNormal(PickDirection() * Between(Speed), toWorld),
                Life = Between(Life),
                Size = Between(Size) * toWorld.X.Length(),
                Angle = Spin == 0 ? 0 : EitherWay() * MathF.PI,
                Spin = float.DegreesToRadians(Spin) * EitherWay(),
            });
        }
    }

    private Vector3 PickDirection()
    {
        float forward = float.Lerp(1, MathF.Cos(float.DegreesToRadians(Spread)), s_chance.NextSingle());
        float aside = MathF.Sqrt(1 - (forward * forward));
        (float sin, float cos) = MathF.SinCos(EitherWay() * MathF.PI);
        Vector3 axis = Vector3.Normalize(Direction);
        Vector3 x = Vector3.Normalize(Vector3.Cross(axis, MathF.Abs(axis.Z) < 0.9f ? Vector3.UnitZ : Vector3.UnitY));
        return (axis * forward) + (((x * cos) + (Vector3.Cross(x, axis) * sin)) * aside);
    }

    private struct Particle
    {
        public Vector3 Position;
        public Vector3 Velocity;
        public float Age;
        public float Life;
        public float Size;
        public float Angle;
        public float Spin;
    }
}
