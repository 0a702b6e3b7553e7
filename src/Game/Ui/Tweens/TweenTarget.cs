/*
 * Holds the tween built from an authored asset and starts, pauses, restarts or rewinds it. Reset
 * builds the tween and gathers the linked children, and Play and Restart call it when there is no
 * tween yet. Play, Restart and Pause are passed on to those children, while Rewind touches this
 * object's own tween alone.
 */
namespace Game.Ui;

/// Plays an authored movement on its own object, and those of its children with it when asked.
public sealed partial class TweenTarget : Component
{
    [Authored] private TweenAsset? _tween;
    [Authored] private bool _overrideTweenDelay, _overrideTweenLoop, _playOnEnable, _linkChildTweenTargets;
    [Authored] private bool _playOnAwake = true, _createTweenOnAwake = true;
    [Authored] private float _delay;
    [Authored] private int _loops = 1;
    [Authored] private TweenLoop _loopType;

    private readonly List<TweenTarget> _children = [];
    private Tween? _interactableTween;
    public float Delay => _interactableTween?.Delay ?? 0;
    /// <summary>
    /// Leaves out the delay and the children. Two loops of 0.6 seconds give 1.2, a negative loop
    /// count gives infinity, and no tween gives 0.
    /// </summary>
    public float Duration => _interactableTween is not { } tween ? 0 : tween.Loops < 0 ? float.PositiveInfinity : tween.Seconds * tween.Loops;
    public bool IsPlaying => _interactableTween is { IsDone: false, IsPaused: false };

    /// Waits to be played.
    public static TweenTarget Create(SceneObject on, TweenAsset tween) =>
        on.Add<TweenTarget>(made => (made._tween, made._playOnAwake, made._createTweenOnAwake) = (tween, false, false));

    protected override void OnCreated()
    {
        if (_createTweenOnAwake) Reset();
        // Works without _createTweenOnAwake too, since Play builds what is missing.
        if (_playOnAwake) Play();
    }

    protected override void OnEnabled()
    {
        if (!_playOnEnable) return;
        // Drops the old tween, so that Play builds a new one from the object's present state.
        Rewind();
        Play();
    }

    protected override void OnDestroyed() => Forget();

    private void Forget()
    {
        _interactableTween?.Kill();
        _interactableTween = null;
    }

    public void Reset()
    {
        // The old tween has to be killed first, or it would go on moving the object beside the new
        // one.
        Forget();
        _children.Clear();
        if (_tween is null) return;
        // Direct children only, and as they are now: one added later joins at the next Reset.
        // Without an asset of its own this object links none.
        if (_linkChildTweenTargets)
            foreach (var child in Transform.Children)
                if (child.Object.Get<TweenTarget>() is { } target) _children.Add(target);

        _interactableTween = _tween.CreateTween(this);
        if (_interactableTween is not { } made) return;
        // Set after the asset has built the tween, so these values replace the asset's own. A
        // delay of 0 or less leaves the asset's delay.
        if (_overrideTweenLoop) made.SetLoops(_loops, _loopType);
        if (_overrideTweenDelay && _delay > 0) made.SetDelay(_delay);
        if (made is not Sequence) made.IsPaused = true;
    }

    public Tween? Play()
    {
        if (_interactableTween is null) Reset();
        if (_interactableTween is { } tween) tween.IsPaused = false;
        foreach (var child in LivingChildren) child.Play();
        // Null when there is no asset or the asset builds nothing. The children have been played
        // all the same.
        return _interactableTween;
    }

    /// <summary>
    /// A child may have been destroyed since Reset gathered it.
    /// </summary>
    private IEnumerable<TweenTarget> LivingChildren => _children.Where(static child => child.Exists());

    public void Restart()
    {
        if (_interactableTween is null) Reset();
        _interactableTween?.Restart();
        foreach (var child in LivingChildren) child.Restart();
    }

    public void Pause()
    {
        if (_interactableTween is { } tween) tween.IsPaused = true;
        foreach (var child in LivingChildren) child.Pause();
    }

    /// Back to where it began. The next play builds it anew.
    public void Rewind()
    {
        _interactableTween?.Rewind();
        _interactableTween = null;
    }
}
