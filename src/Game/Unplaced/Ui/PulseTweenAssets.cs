/*
 * Builds looping sequences that move a transform to a peak and back. The base class handles
 * pauses, easing and looping, and its subclasses supply the two tweens through Build, one for
 * scale and one for rotation. Callers use CreateSequence, as CreateTween throws.
 */
namespace Game.Ui;

/// There and back again, for things that wait to be noticed.
public abstract class PulseTweenAsset : TweenAsset
{
    [Authored] private bool _loop = true;
    [Authored] private float _preDelay, _postDelay;      // seconds
    [Authored] private Ease _upEase = Ease.InOutSine, _downEase = Ease.InOutSine;

    public sealed override Tween CreateTween(Component target) => throw new NotImplementedException("A pulse is a sequence: use CreateSequence.");

    public sealed override Sequence CreateSequence(Transform? targetTransform)
    {
        var sequence = Engine.Tweens.Sequence();
        // Without a target the caller still gets a sequence, an empty one, and needs no null
        // check.
        if (targetTransform is null) return sequence;
        // Both pauses are part of the sequence, so they repeat with each loop.
        if (_preDelay > 0) sequence.AppendPause(_preDelay);
        var (up, down) = Build(targetTransform);
        sequence.Append(up.SetEase(_upEase)).Append(down.SetEase(_downEase));
        if (_postDelay > 0) sequence.AppendPause(_postDelay);
        // -1 loops without end.
        if (_loop) sequence.SetLoops(-1);
        sequence.SetTarget(targetTransform);
        return sequence;
    }

    /// <summary>
    /// Up is played first. Down must end where the target started, or the loop would jump at its
    /// seam.
    /// </summary>
    protected abstract (Tween Up, Tween Down) Build(Transform target);
}

public sealed class PulseScaleTweenAsset : PulseTweenAsset
{
    [Authored] private float _scale = 1.1f, _upDuration = 0.6f, _downDuration = 1.4f;

    /// <summary>
    /// The resting scale is read here, when the sequence is built, so build it while the target is
    /// at rest. By default a round takes 0.6 + 1.4 = 2 seconds without pauses.
    /// </summary>
    protected override (Tween Up, Tween Down) Build(Transform target) =>
        (target.ScaleTo(_scale, _upDuration), target.ScaleTo(target.LocalScale, _downDuration));
}

public sealed class PulseRotateTweenAsset : PulseTweenAsset
{
    [Authored] private Vector3 _degrees;
    [Authored] private float _upDuration = 1, _downDuration = 1;

    /// <summary>
    /// _degrees is passed on as the end rotation, not added to the present one; the way back goes
    /// to the rotation read at this moment.
    /// </summary>
    protected override (Tween Up, Tween Down) Build(Transform target) =>
        (target.TurnTo(Quaternion.Euler(_degrees), _upDuration), target.TurnTo(target.LocalRotation, _downDuration));
}
