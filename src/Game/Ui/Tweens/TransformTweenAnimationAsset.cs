namespace Game.Ui;

/// Moves, turns, scales, punches or shakes an object.
public sealed class TransformTweenAnimationAsset : TweenAnimationAsset<Transform>
{
    public override Tween? CreateTween(Component target)
    {
        _target = target;
        if (Build(target.Transform) is { } built) tween = built;
        if (tween is null) return null;
        if (easeCurve is { } curve) tween.SetEase(curve);
        else tween.SetEase(easeType);
        return tween.SetDelay(delay).SetLoops(loops, loopType).SetTarget(target.Transform).SetTime(isIndependentUpdate ? TweenTime.Unscaled : TweenTime.Scaled);
    }

    private Tween? Build(Transform moved) => animationType switch
    {
        TweenAnimationType.Move => Snap(Travel(moved.Position, EndOfMove(), at => moved.Position = at, moved.MoveTo), moved),
        TweenAnimationType.LocalMove => Snap(Travel(moved.LocalPosition, endValueV3, at => moved.LocalPosition = at, moved.MoveLocalTo), moved),
        TweenAnimationType.Scale => Travel(moved.LocalScale, optionalBool0 ? new Vector3(endValueFloat, endValueFloat, endValueFloat) : endValueV3, scale => moved.LocalScale = scale, moved.ScaleTo),
        TweenAnimationType.Rotate => Turn(moved, moved.Angles, Quaternion.Inverse(moved.Parent?.Rotation ?? Quaternion.Identity)),
        TweenAnimationType.LocalRotate => Turn(moved, moved.LocalAngles, Quaternion.Identity),
        TweenAnimationType.PunchPosition => moved.PunchPosition(endValueV3, duration, optionalInt0),
        TweenAnimationType.PunchRotation => moved.PunchTurn(endValueV3, duration, optionalInt0),
        TweenAnimationType.PunchScale => moved.PunchScale(endValueV3.X, duration, optionalInt0),
        TweenAnimationType.ShakePosition => moved.ShakePosition(endValueV3, duration, optionalInt0),
        _ => null,
    };

    private Vector3 EndOfMove()
    {
        if (!useTargetAsV3) return endValueV3;
        isRelative = false;
        if (endValueTransform.Exists()) return endValueV3 = endValueTransform.Position;
        EngineConsole.Warning($"{Id} :: This tween's TO target is NULL, a Vector3 of (0,0,0) will be used instead");
        return endValueV3 = Vector3.Zero;
    }

    /// From here to the end, or from the end back to here.
    private Tween Travel(Vector3 here, Vector3 end, Action<Vector3> put, Func<Vector3, float, Tween> go)
    {
        if (isRelative) end += here;
        float seconds = isSpeedBased && duration > 0 ? Vector3.Distance(here, end) / duration : duration;
        if (!isFrom) return go(end, seconds);
        put(end);
        return go(here, seconds);
    }

    private Tween Turn(Transform moved, Vector3 angles, Quaternion toLocal)
    {
        if (optionalRotationMode == TweenRotationMode.Fast && !isRelative)
        {
            var end = toLocal * Quaternion.Euler(endValueV3);
            if (!isFrom) return moved.TurnTo(end, duration);
            var here = moved.LocalRotation;
            moved.LocalRotation = end;
            return moved.TurnTo(here, duration);
        }
        return moved.TurnBy(optionalRotationMode == TweenRotationMode.FastBeyond360 && !isRelative ? endValueV3 - angles : endValueV3, duration);
    }

    private Tween Snap(Tween made, Transform moved) => !optionalBool0 ? made : made.OnMove(() =>
    {
        var at = moved.LocalPosition;
        moved.LocalPosition = new Vector3(MathF.Round(at.X), MathF.Round(at.Y), MathF.Round(at.Z));
    });
}
