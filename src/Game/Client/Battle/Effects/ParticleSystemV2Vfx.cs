/*
 * Drives a particle system from parameters that the caller sets: each of emitter size, start
 * speed, start size and emission rate names the parameter it listens to and has a curve that turns
 * the value into a particle setting. Until a caller sets something, the functional radius serves
 * as the value. Reset puts speed, size and rate back to that, after each Stop and whenever the
 * functional radius has changed since. The emitter radius is written apart from them, when its
 * parameter arrives or on every update if it is animated.
 */
using static Game.Client.RootVfx;

namespace Game.Client;

/// Particles whose speed, size, number and spread follow what the caller asks for, each by a curve of its own.
public sealed class ParticleSystemV2Vfx : ScriptedVfx
{
    [Authored] private bool _overrideRunToEndMode, _overrideRunToEndDuration;
    [Authored] private StopMode _overrideRunToEndModeMode;
    [Authored] private float _overrideRunToEndDurationDuration;
    [Authored] private bool _emitterSizeAnimation;
    [Authored] private Curve _emitterSizeAnimationCurve = Curve.Constant(1);
    /// <summary>
    /// None leaves that setting as the particle system has it; for the emitter size it means the
    /// functional radius is used without a curve.
    /// </summary>
    [Authored] private Parameter _emitterSize, _startSpeed, _startSize, _emissionRateOverTime;
    /// <summary>
    /// A constant of 1 passes the value on as it is. With a value of 200, a constant of 0.5 gives
    /// 100, and two constants of 0.5 and 2 give a range from 100 to 400.
    /// </summary>
    [Authored] private ParticleValue _emitterSizeCurve = 1, _startSpeedCurve = 1, _startSizeCurve = 1, _emissionRateOverTimeCurve = 1;

    private float _emitterSizeParameterValue;
    private float _resetFor;      // the functional radius that the values were last set for
    private ParticleSystem? _ps;

    public ParticleSystem? PS => _ps ??= Object.Get<ParticleSystem>();

    public override bool IsPlaying() => PS is { IsPlaying: true };

    public override void Play()
    {
        // Comes before the particles start, so that the first ones already have the right speed
        // and size.
        if (_functionalRadius != _resetFor) Reset();
        base.Play();
        PS?.Play();
    }

    public override void Stop()
    {
        base.Stop();
        PS?.Stop(clear: true);
        // Keeps the next play from inheriting what the last caller asked for.
        Reset();
    }

    public void Reset()
    {
        _resetFor = _emitterSizeParameterValue = _functionalRadius;
        if (_startSpeed != Parameter.None) SetStartSpeed(_functionalRadius);
        if (_startSize != Parameter.None) SetStartSize(_functionalRadius);
        if (_emissionRateOverTime != Parameter.None) SetEmissionRateOverTime(_functionalRadius);
    }

    protected override void Update()
    {
        base.Update();
        if (_emitterSizeAnimation) UpdateEmitterSize();
    }

    public override void SetParameter(Parameter param, float value)
    {
        // Must come before the value is applied: otherwise the next Play would notice the changed
        // radius and reset the value away.
        if (_functionalRadius != _resetFor) Reset();
        base.SetParameter(param, value);
        // None also marks settings that listen to nothing, so letting it through would set those.
        if (param == Parameter.None) return;
        if (param == _emitterSize)
        {
            _emitterSizeParameterValue = value;
            UpdateEmitterSize();
        }
        // Not an else: one parameter may drive several settings at once.
        if (param == _startSpeed) SetStartSpeed(value);
        if (param == _startSize) SetStartSize(value);
        if (param == _emissionRateOverTime) SetEmissionRateOverTime(value);
    }

    public void SetStartSpeed(float value)
    {
        if (PS is { } particles) particles.StartSpeed = EvaluateCurve(_startSpeedCurve, value);
    }

    public void SetStartSize(float value)
    {
        if (PS is { } particles) (particles.StartSize, particles.StartHeight) = (EvaluateCurve(_startSizeCurve, value), null);
    }

    public void SetEmissionRateOverTime(float value)
    {
        if (PS is { } particles) particles.Rate = EvaluateCurve(_emissionRateOverTimeCurve, value);
    }

    public void UpdateEmitterSize()
    {
        if (PS is not { } particles) return;
        // The curve may yield a range, which is boiled down to one number here; a range is
        // therefore drawn anew on each call.
        float radius = _emitterSize == Parameter.None ? _functionalRadius : EvaluateCurve(_emitterSizeCurve, _emitterSizeParameterValue).Evaluate(0, Rng.Value);
        // The animation runs over the share of the duration that has passed, from 0 to 1; a system
        // without a duration stays at its beginning.
        if (_emitterSizeAnimation) radius *= _emitterSizeAnimationCurve.Evaluate(particles.Duration > 0 ? particles.Time / particles.Duration : 0);
        particles.Shape.Radius = radius;
    }

    /// The multiplier of a single curve counts twice: authored curves rely on it.
    public static ParticleValue EvaluateCurve(ParticleValue curve, float value) => curve.Mode switch
    {
        ParticleValueMode.Constant => curve.Max * value,
        ParticleValueMode.Curve => curve.Evaluate(value) * curve.Multiplier,
        ParticleValueMode.TwoCurves =>
            ParticleValue.Between((curve.MinCurve?.Evaluate(value) ?? 0) * curve.Multiplier, (curve.MaxCurve?.Evaluate(value) ?? 0) * curve.Multiplier),
        ParticleValueMode.TwoConstants => ParticleValue.Between(curve.Min * value, curve.Max * value),
        _ => 0,
    };

    /// <summary>
    /// Mode and duration are overridden independently, so one may come from the template and the
    /// other from the root.
    /// </summary>
    public override void RunToEnd(StopMode stopMode, float runToEndDuration) =>
        RunToEnd(PS, _overrideRunToEndMode ? _overrideRunToEndModeMode : stopMode,
            _overrideRunToEndDuration ? _overrideRunToEndDurationDuration : runToEndDuration);
}
