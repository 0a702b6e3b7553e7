/*
 * Keeps the life of one part of an effect: Play marks it running, RunToEnd puts it into a closing
 * phase, and Stop ends both and tells the subclass through OnStop. Wait starts the closing phase
 * with a duration; Update counts it and calls Stop once it has passed. A negative duration has no
 * countdown, so the part stays in that phase until something calls Stop. While it closes, Play
 * does nothing here.
 */
using static Game.Client.RootVfx;

namespace Game.Client;

/// One part of an effect, played in some of its root's states.
public abstract class ScriptedVfx : Component
{
    /// `Loop` stands for the root's normal state.
    [Flags]
    public enum ValidRootStates { Start = 1, Loop = 2, End = 4, StartLoop = Start | Loop, LoopEnd = Loop | End, StartLoopEnd = Start | Loop | End }

    private const float OnItsOwn = -1;      // no timer: it stops when it has nothing left to show

    [Authored] private Parameter _enableParameter;
    [Authored] private MinMaxRange _enableParameterRange = new();      // the object is active while the parameter lies within
    [Authored] private ValidRootStates _validState = ValidRootStates.StartLoop;

    /// <summary>
    /// Stays -1 until SetFunctionalRadius is called; SpriteVfx divides requested diameters by twice
    /// this value, so the radius has to come first.
    /// </summary>
    protected float _functionalRadius = -1;
    protected RootVfx? _rootVfx;
    protected ClientLevelScene? _clientLevelScene;
    private float _runToEndTimer, _runToEndTime;
    private bool _running, _runningToEnd;

    public ValidRootStates ValidState => _validState;
    public float FunctionalRadius => _functionalRadius;
    /// <summary>
    /// A timer at 0.5 of 2 seconds gives 0.25. Without a timer the count stays at 0 and so does
    /// this, so what fades by it doesn't begin to fade.
    /// </summary>
    public float RunToEndProgress => _runToEndTimer / _runToEndTime;

    public virtual bool IsPlaying() => false;
    public new bool IsRunning() => _running;
    public bool IsRunningToEnd() => _runningToEnd;

    public virtual void Play()
    {
        if (_runningToEnd) return;
        bool wasRunning = _running;
        _running = true;
        OnPlay(wasRunning);
    }

    protected virtual void OnPlay(bool wasAlreadyRunning) { }

    public virtual void Stop()
    {
        // Read before the flags are cleared, so OnStop can tell a real end from a Stop on a part
        // that wasn't running.
        bool wasRunning = _running;
        (_running, _runningToEnd) = (false, false);
        OnStop(wasRunning);
    }

    protected virtual void OnStop(bool wasRunning) { }

    protected override void Update()
    {
        if (!_runningToEnd || _runToEndTime < 0) return;
        _runToEndTimer += Clock.Delta;
        // Strictly later: 2 seconds at 0.5 a frame stop on the fifth frame, at 2.5.
        if (_runToEndTimer > _runToEndTime) Stop();
    }

    public virtual void RunToEnd(StopMode stopMode, float runToEndDuration) => Wait(runToEndDuration);

    /// The ways in which particles wind down.
    private protected void RunToEnd(ParticleSystem? particles, StopMode stopMode, float runToEndDuration)
    {
        switch (stopMode)
        {
            case StopMode.StopEmittingAndWaitForExistingParticles:
                particles?.Stop();
                Wait(OnItsOwn);
                break;
            case StopMode.KillImmediately:
                particles?.Stop(clear: true);
                Wait(OnItsOwn);
                break;
            case StopMode.StopEmittingThenWaitForTimer:
                particles?.Stop();
                Wait(runToEndDuration);
                break;
            // Emission goes on during the wait, as the particles aren't touched here; the end
            // comes through Stop in Update.
            case StopMode.WaitThenKill: Wait(runToEndDuration); break;
            case StopMode.LetItStopOnItsOwn: Wait(OnItsOwn); break;
            default: throw new ArgumentOutOfRangeException(nameof(stopMode), stopMode, null);
        }
    }

    private void Wait(float seconds) => (_runningToEnd, _runToEndTimer, _runToEndTime) = (true, 0, seconds);

    public virtual void SetParameter(Parameter param, float value)
    {
        // Both ends count as inside: with a range from 1 to 3, a value of 3 keeps the object
        // active and 3.1 turns it off.
        if (param == _enableParameter && param != Parameter.None) Object.ActiveSelf = _enableParameterRange.Min <= value && value <= _enableParameterRange.Max;
    }

    public void SetRootVfx(RootVfx rootVfx) => _rootVfx = rootVfx;
    public void SetClientLevelScene(ClientLevelScene? scene) => _clientLevelScene = scene;
    public void SetFunctionalRadius(float radius) => _functionalRadius = radius;

    /// After making objects below this one.
    protected void OnInstantiateChildObject() => _rootVfx?.MarkCachedChildComponentsDirty();

    /// The root says when particles start.
    internal void PreventAutomaticPlay()
    {
        if (Object.Get<ParticleSystem>() is { } particles) particles.PlaysWhenActivated = false;
    }
}
