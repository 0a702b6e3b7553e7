namespace Game.Client;

/// One visual effect: a root that starts its children together, lets them wind down together, and gives itself back to the pool when none plays any more.
public partial class RootVfx : Component
{
    public enum PlaybackType { Once, Endless, Timed }
    public enum StopMode { StopEmittingAndWaitForExistingParticles, KillImmediately, StopEmittingThenWaitForTimer, WaitThenKill, LetItStopOnItsOwn }
    public enum RotationModeType { FreelyRotate, MatchCharacterRotationAtStart, FollowCharacterRotationWhenAttached }
    public enum State { Stopped, InitialDelay, Start, Normal, End }

    /// A size or look that callers set. `General` is a radius.
    public enum Parameter { None, General, Width, Length, Alpha }

    [Authored] private PlaybackType _playback;
    [Authored] private float _duration = 2;                 // seconds, for endless and timed ones
    [Authored] private float _functionalRadius = 100;       // that the template is drawn for
    [Authored] private float _initialDelay, _startStateDuration;
    [Authored] private StopMode _runToEndMode;
    [Authored] private float _waitTime = 0.35f;
    [Authored] private bool _noRotation;
    [Authored] private RotationModeType _rotationMode;
    [Authored] private string _attachPoint = "";            // of the character that it is played on, unless who plays it names one

    private readonly List<ScriptedVfx> _vfxChildren = [];
    private bool _hasSetVfxChildren;
    private EffectPool? _pool;
    private ClientLevelScene? _clientLevelScene;
    private float _timer;
    private State _state;
    protected VfxPlayArgs? _playArgs;

    public PlaybackType Playback => _playback;
    public RotationModeType RotationMode => _rotationMode;
    public string AttachPoint => _attachPoint;
    public float FunctionalRadius => _functionalRadius;
    public Vector3 InitialLocalScale { get; private set; } = Vector3.One;

    protected override void OnCreated() => InitialLocalScale = Transform.LocalScale;

    protected override void Update() => Advance(Clock.Delta);

    public virtual void Play(Vector3 pos)
    {
        Play();
        SetPos(pos);
    }

    public virtual void Play()
    {
        foreach (var child in Children) child.PreventAutomaticPlay();
        SetEnabled(true);
        (_state, _timer) = (State.InitialDelay, -MathF.Max(0, _initialDelay));
        Advance(0);
    }

    public void Stop() => Stop(true);

    /// One that belongs to a pool returns to it.
    public virtual void Stop(bool alsoDisable)
    {
        MatchState(State.Stopped);
        _state = State.Stopped;
        if (_pool is { } pool)
        {
            ClearEmitterMeshes();
            pool.ReturnEffect(this);
        }
        if (alsoDisable) SetEnabled(false);
    }

    public void RunToEnd()
    {
        if (_state == State.Stopped) return;
        MatchState(State.End);
        _state = State.End;
        _pool?.RegisterRunningToEnd(this);
    }

    public bool IsPlaying() => _state != State.Stopped;

    /// 0 and less stand for the size that the template is drawn for.
    public void SetParameter(float value) => SetParameter(Parameter.General, value);

    public void SetParameter(Parameter param, float value)
    {
        if (value <= 0) value = _functionalRadius;
        foreach (var child in Children) child.SetParameter(param, value);
    }

    public void SetPos(Vector3 worldPos) => Transform.LocalPosition = worldPos;

    public void SetDirection(Vector3 forward)
    {
        if (!_noRotation) Transform.Rotation = Quaternion.FromTo(Vector3.Up, forward);
    }

    public void SetEnabled(bool enable)
    {
        Object.ActiveSelf = enable;
        if (enable) SetVisible(true);
    }

    public void SetVisible(bool visible)
    {
        foreach (var child in Children)
            if (child is ParticleSystemVfx { NonRendered: false } particles) particles.Object.Get<ParticleSystem>()!.IsVisible = visible;
    }

    public void SetArgs(VfxPlayArgs vfxPlayArgs) => _playArgs = vfxPlayArgs;
    public void SetClientLevelScene(ClientLevelScene? scene) => _clientLevelScene = scene;

    /// Changes whenever the effect is lent or given back.
    internal int Loan { get; private set; }

    internal void Bind(EffectPool? pool) => (_pool, Loan) = (pool, Loan + 1);
}
