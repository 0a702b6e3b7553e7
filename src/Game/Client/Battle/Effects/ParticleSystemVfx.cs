/*
 * Plays a particle system and scales its emitter and its particles to a diameter that SetParameter
 * stores. Growth compares that diameter with the one the template is drawn for, and both
 * SetParticleSize and ScaledRadius multiply by it. While the particles play, Update keeps the
 * emitter radius current, animated or not, and it stops the effect once a system that doesn't loop
 * has run out. The switches decide which of this applies: nothing grows unless AllowSetDiameter is
 * on.
 */
using static Game.Client.RootVfx;

namespace Game.Client;

/// Particles that the root times, sized by the diameter that the caller asks for.
public sealed class ParticleSystemVfx : ScriptedVfx
{
    public bool AnimateEmitterRadius;
    public Curve EmitterRadiusAnimation = Curve.Constant(0);
    public float EmitterRadiusAnimMin, EmitterRadiusAnimMax = 100;
    public bool EmitterScaleRadius;
    public Vector3 ParticleSize = Vector3.One;
    public bool ScaleParticles;
    public float BaseEmitterRadius = 100;
    public bool AllowSetDiameter;
    public bool UseCustomRunToEndTime;
    public float OverridenRunToEndTime;
    public bool UseCustomRunToEndMode;
    public StopMode OverridenRunToEndMode;
    public bool UseUvScrolling;
    public Vector2 UvScrollSpeed, UvScrollOffset, UvTiling = Vector2.One;

    private ParticleSystem? _ps, _renderer;
    private float _diameter;
    private bool _nonRendered, _checkedIfNonRendered;

    private ParticleSystem? Particles => _ps ??= Object.Get<ParticleSystem>();

    /// Shares of the size that the template is drawn for.
    private float Growth => _diameter / (2 * _functionalRadius);

    /// Hidden by its template: nobody shows it.
    public bool NonRendered
    {
        get
        {
            // Looked up once and kept, because the root's SetVisible changes the same flag later:
            // a system it has hidden must not pass for one that its template hides.
            if (!_checkedIfNonRendered)
            {
                _renderer ??= Particles;
                (_nonRendered, _checkedIfNonRendered) = (_renderer is not { IsVisible: true }, true);
            }
            return _nonRendered;
        }
    }

    /// <summary>
    /// Reads the flag early, while it still has the template's value.
    /// </summary>
    protected override void OnCreated() => _ = NonRendered;

    public override bool IsPlaying() => Particles is { IsPlaying: true };

    public override void Play()
    {
        base.Play();
        // Size and scrolling are set before the particles start, so that the first ones have them.
        SetParticleSize();
        if (UseUvScrolling) SetUvScrollingMode();
        Particles?.Play();
    }

    public void SetParticleSize()
    {
        if (!ScaleParticles || Particles is not { } particles) return;
        float growth = AllowSetDiameter && _diameter >= 0 ? Growth : 1;
        (particles.StartSize, particles.StartHeight) = (ParticleSize.X * growth, ParticleSize.Y * growth);
    }

    public void SetUvScrollingMode()
    {
        if (Particles is not { } particles) return;
        (particles.UvSpeed, particles.UvOffset, particles.UvTiling) =
            UseUvScrolling ? (UvScrollSpeed, UvScrollOffset, UvTiling) : (default, default, Vector2.One);
    }

    public override void SetParameter(Parameter param, float value)
    {
        base.SetParameter(param, value);
        _diameter = 2 * value;
        if (Particles is not { } particles || !AllowSetDiameter) return;
        // An animated radius is left to Update, which would overwrite it anyway. With a base
        // radius of 80 and a growth of 1.5 the emitter gets 120.
        if (EmitterScaleRadius && value > 0 && !AnimateEmitterRadius) particles.Shape.Radius = BaseEmitterRadius * Growth;
        SetParticleSize();
    }

    protected override void Update()
    {
        base.Update();
        // Reads the field and not the property, so that this check does not itself look the system
        // up again after Stop has let go of it.
        if (_ps is not { } particles) return;
        if (particles.IsPlaying)
        {
            if (AnimateEmitterRadius) particles.Shape.Radius = AnimatedRadius(particles.Duration > 0 ? particles.Time / particles.Duration : 0);
            else if (AllowSetDiameter) particles.Shape.Radius = ScaledRadius(BaseEmitterRadius);
        }
        // Looping systems never run out by themselves; they need Stop or RunToEnd.
        if (!IsPlaying() && !particles.Loops) Stop();
    }

    /// <summary>
    /// The curve picks a place between minimum and maximum, held within them: from 20 to 100, a
    /// curve value of 0.25 gives 40, and a growth of 1.5 makes it 60.
    /// </summary>
    private float AnimatedRadius(float time) =>
        ScaledRadius(EmitterRadiusAnimMin + (EmitterRadiusAnimMax - EmitterRadiusAnimMin) * Maths.Clamp01(EmitterRadiusAnimation.Evaluate(time)));

    /// <summary>
    /// Without a diameter above 0 the radius stays unscaled, so it cannot shrink to nothing.
    /// </summary>
    private float ScaledRadius(float radius) => AllowSetDiameter && EmitterScaleRadius && _diameter > 0 ? radius * Growth : radius;

    public override void Stop()
    {
        base.Stop();
        if (Particles is not { } particles) return;
        // Back to the animation's first radius, where the next play begins.
        if (AnimateEmitterRadius) particles.Shape.Radius = AnimatedRadius(0);
        else if (AllowSetDiameter && _diameter > 0) particles.Shape.Radius = ScaledRadius(BaseEmitterRadius);
        particles.Stop(clear: true);
        // The next use of Particles looks the system up again.
        _ps = null;
    }

    /// <summary>
    /// Mode and time are replaced separately, each by its own switch.
    /// </summary>
    public override void RunToEnd(StopMode stopMode, float runToEndDuration) =>
        RunToEnd(Particles, UseCustomRunToEndMode ? OverridenRunToEndMode : stopMode, UseCustomRunToEndTime ? OverridenRunToEndTime : runToEndDuration);
}
