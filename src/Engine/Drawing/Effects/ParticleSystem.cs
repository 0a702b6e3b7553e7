namespace Engine;

/// Many small pictures that start, fly, change and go.
public sealed partial class ParticleSystem : Renderer
{
    private readonly RandomSource _random = new(Rng.Range(int.MinValue, int.MaxValue));      // no two bursts are alike
    private Particle[] _particles = [];
    private float _time;            // of the effect, within its duration
    private float _wait;            // until it starts
    private bool _isFresh = true;

    public float Duration { get; set; } = 5;
    public bool Loops { get; set; } = true;
    public bool PlaysWhenActivated { get; set; } = true;
    public float Delay { get; set; }
    public int MaxParticles { get; set; } = 1000;

    /// Particles stay where they are when the object moves on.
    public bool InWorld { get; set; }

    public ParticleValue Life { get; set; } = 1;                  // seconds
    public ParticleValue StartSpeed { get; set; } = 100;          // units a second
    public ParticleValue StartSize { get; set; } = 10;            // units
    public ParticleValue? StartHeight { get; set; }               // none: as the picture is
    public ParticleValue StartTurn { get; set; } = 0;             // degrees
    public ColorGradient StartColor { get; set; } = ColorGradient.Solid(Color.White);      // anywhere on it

    /// They have the paint of the shape's surface instead, if it has one, whatever the shape is.
    public bool TakesPaint { get; set; }

    public ParticleValue Rate { get; set; } = 10;                 // particles a second
    public ParticleValue RateOverDistance { get; set; } = 0;      // particles a unit of the object's way
    public ParticleBurst[] Bursts { get; set; } = [];
    public bool Emits { get; set; } = true;                       // off: only `Emit` adds particles
    public ParticleShape Shape { get; set; } = new();

    public Vector3 Gravity { get; set; }                          // units a second, each second
    public float Drag { get; set; }                               // share of the speed lost in a second, about
    public ParticleValue Spin { get; set; } = 0;                  // degrees a second
    public ParticleValue? SizeOverLife { get; set; }              // factor
    public ParticleValue? SpeedOverLife { get; set; }             // factor
    public ColorGradient? ColorOverLife { get; set; }             // factor

    /// Shown one after the other over a particle's life. All from one texture.
    public Sprite[] Sprites { get; set; } = [];

    /// Lies flat across the z axis of the object instead of facing the camera.
    public bool IsFlat { get; set; }

    /// Where depth is tested: drawn as if so many units nearer to the camera, so that what they come off does not hide them.
    public float Nearer { get; set; }

    /// Points along its flight, and grows longer by so many seconds of it.
    public float Stretch { get; set; }

    /// The texture runs through the particle: for repeating textures.
    public Vector2 UvSpeed { get; set; }
    public Vector2 UvOffset { get; set; }
    public Vector2 UvTiling { get; set; } = Vector2.One;

    public int Count { get; private set; }

    /// Seconds since the effect began, within its duration.
    public float Time => _time;

    /// Started and not yet at its end, or with particles that still fly.
    public bool IsPlaying => IsEmitting || Count > 0;
    public bool IsEmitting { get; private set; }

    /// Starts from the beginning unless it is running. Effects below join in.
    public void Play(bool children = true)
    {
        if (!IsEmitting)
        {
            (IsEmitting, _time, _wait, _isFresh) = (true, 0, Delay, true);
            _owed = 0;
        }
        if (children) ForChildren(static child => child.Play(children: false));
    }

    /// Adds no more; what flies goes on, unless it is cleared.
    public void Stop(bool clear = false, bool children = true)
    {
        IsEmitting = false;
        if (clear) Count = 0;
        if (!children) return;
        if (clear) ForChildren(static child => child.Stop(clear: true, children: false));
        else ForChildren(static child => child.Stop(clear: false, children: false));
    }

    /// At once, also while it is stopped.
    public void Emit(int count)
    {
        for (int i = 0; i < count; i++) Start(Transform.ToWorld, age: 0);
    }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        if (PlaysWhenActivated) Play(children: false);
    }

    protected internal override void OnDisabled() => Stop(clear: true, children: false);

    private void ForChildren(Action<ParticleSystem> call)
    {
        foreach (var child in Transform.Children)
            foreach (var effect in child.Object.GetAllInChildren<ParticleSystem>()) call(effect);
    }

    private struct Particle
    {
        public Vector3 Place, Speed;
        public float Age, Life, Width, Height, Turn, Random;
        public Color32 Color;
    }
}
