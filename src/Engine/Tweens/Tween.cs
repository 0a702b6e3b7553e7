namespace Engine;

public enum TweenTime { Scaled, Unscaled, Fixed }
public enum TweenLoop { Restart, BackAndForth }

/// A change over time. It runs from the next frame on by itself, or as part of a sequence, and reads its start when it first moves.
public abstract class Tween : IWait
{
    private Action? _moved, _ended;
    private Curve? _curve;
    private float _overshoot = Eases.UsualOvershoot;
    private Ease _ease = Ease.OutQuad;
    private bool _hasBegun;
    private int _loop;

    protected Tween(float seconds) => Seconds = MathF.Max(0, seconds);

    /// For one loop.
    public float Seconds { get; protected set; }
    public float Delay { get; private set; }

    /// -1 for ever.
    public int Loops { get; private set; } = 1;
    public TweenLoop LoopKind { get; private set; }
    public TweenTime Time { get; private set; }

    /// What `Tweens.Kill` finds it by. It ends with its target.
    public object? Target { get; private set; }

    public bool IsDone { get; internal set; }
    public bool IsPaused { get; set; }
    public bool KeepWaiting => !IsDone;

    /// How much of all its loops lies behind, from 0 to 1.
    public float Progress => Loops < 0 || Seconds <= 0 ? 0 : Maths.Clamp01((float)(Elapsed - Delay) / (Seconds * Loops));

    internal bool IsInSequence;
    internal double Elapsed;      // some go on for days
    internal float FullLength => Loops < 0 ? float.PositiveInfinity : Delay + Seconds * Loops;

    public Tween SetEase(Ease ease, float overshoot = Eases.UsualOvershoot) { (_ease, _overshoot, _curve) = (ease, overshoot, null); return this; }
    public Tween SetEase(Curve curve) { _curve = curve; return this; }
    public Tween SetDelay(float seconds) { Delay = seconds; return this; }
    public Tween SetLoops(int loops, TweenLoop kind = TweenLoop.Restart) { (Loops, LoopKind) = (loops, kind); return this; }
    public Tween SetTime(TweenTime time) { Time = time; return this; }
    public Tween SetTarget(object? target) { Target = target; return this; }
    public Tween OnMove(Action done) { _moved += done; return this; }
    public Tween OnEnd(Action done) { _ended += done; return this; }

    /// Stops where it is, without a word.
    public void Kill() => IsDone = true;

    /// Jumps to the end and tells.
    public void Complete()
    {
        if (IsDone) return;
        GoTo(Loops < 0 ? Delay + Seconds : FullLength);
        Finish();
    }

    /// Back to the start, where it stops.
    public void Rewind()
    {
        if (_hasBegun) Move(0);
        IsDone = true;
    }

    /// From its first start again, with its delay, also when it is done.
    public void Restart()
    {
        GoBack();
        (Elapsed, IsPaused) = (0, false);
        if (!IsDone) return;
        IsDone = false;
        Host.Current.Part<TweenRunner>().Resume(this);
    }

    internal void Finish()
    {
        IsDone = true;
        TellEnd();
    }

    internal void TellEnd() => _ended.Tell();

    /// Seconds from its start, delay included; also backwards.
    internal void GoTo(double time)
    {
        if (time < Delay && !_hasBegun) return;
        if (!_hasBegun)
        {
            _hasBegun = true;
            Begin();
        }
        double at = Math.Max(0, time - Delay);
        int loop = Seconds <= 0 ? 0 : (int)(at / Seconds);
        if (Loops > 0 && loop >= Loops) loop = Loops - 1;
        float share = Seconds <= 0 ? 1 : Maths.Clamp01((float)((at - loop * (double)Seconds) / Seconds));
        for (; _loop < loop; _loop++) EndLoop(isForward: true);
        for (; _loop > loop; _loop--) EndLoop(isForward: false);
        if (LoopKind == TweenLoop.BackAndForth && (loop & 1) == 1) share = 1 - share;
        Move(_curve?.Evaluate(share) ?? _ease.At(share, _overshoot));
        _moved.Tell();
    }

    protected virtual void Begin() { }

    /// From 0 to 1, with ease; beyond where the ease overshoots.
    protected abstract void Move(float share);

    /// How many loops lie behind.
    protected int Loop => _loop;

    /// Another loop begins: what this one has left is caught up on, or taken back.
    protected virtual void EndLoop(bool isForward) { }

    /// To its first start, as if it had never moved.
    internal virtual void GoBack()
    {
        if (_hasBegun) Move(0);
        _loop = 0;
    }
}

/// Changes one value through a setter.
public sealed class Tween<T>(float seconds, Func<T> get, Action<T> set, T end, Func<T, T, float, T> lerp) : Tween(seconds)
{
    private T _start = default!;

    protected override void Begin() => _start = get();
    protected override void Move(float share) => set(lerp(_start, end, share));
}
