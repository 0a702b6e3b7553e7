/*
 * Turns the authored settings into one tween on the target's transform. CreateTween lets Build
 * choose the movement by animationType, then adds ease, delay, loops and clock. Travel handles
 * moves and scales, Turn handles rotations, and both deal with relative ends, reversed direction
 * and speed. Types that don't concern a transform give null.
 */
namespace Game.Ui;

/// Moves, turns, scales, punches or shakes an object.
public sealed class TransformTweenAnimationAsset : TweenAnimationAsset<Transform>
{
    public override Tween? CreateTween(Component target)
    {
        _target = target;
        tween = Build(target.Transform);
        if (tween is null) return null;
        if (easeCurve is { } curve) tween.SetEase(curve);
        else tween.SetEase(easeType);
        return tween.SetDelay(delay).SetLoops(loops, loopType).SetTarget(target.Transform).SetTime(isIndependentUpdate ? TweenTime.Unscaled : TweenTime.Scaled);
    }

    /// <summary>
    /// optionalBool0 depends on the type: for positions it rounds to whole units, for Scale it
    /// takes endValueFloat for all three axes.
    /// </summary>
    private Tween? Build(Transform moved) => animationType switch
    {
        TweenAnimationType.Move =>
            Snap(Travel(moved.Position, EndOfMove(), at => moved.Position = at, moved.MoveTo), () => moved.Position = Whole(moved.Position)),
        TweenAnimationType.LocalMove => SnapLocal(Travel(moved.LocalPosition, endValueV3, at => moved.LocalPosition = at, moved.MoveLocalTo), moved),
        TweenAnimationType.Scale =>
            Travel(moved.LocalScale, optionalBool0 ? new Vector3(endValueFloat, endValueFloat, endValueFloat) : endValueV3, scale => moved.LocalScale = scale,
                moved.ScaleTo),
        TweenAnimationType.Rotate => Turn(moved, moved.Angles, Quaternion.Inverse(moved.Parent?.Rotation ?? Quaternion.Identity)),
        TweenAnimationType.LocalRotate => Turn(moved, moved.LocalAngles, Quaternion.Identity),
        TweenAnimationType.PunchPosition => SnapLocal(moved.PunchPosition(endValueV3, duration, optionalInt0, optionalFloat0), moved),
        TweenAnimationType.PunchRotation => moved.PunchTurn(endValueV3, duration, optionalInt0, optionalFloat0),
        TweenAnimationType.PunchScale => moved.PunchScale(endValueV3, duration, optionalInt0, optionalFloat0),
        TweenAnimationType.ShakePosition => SnapLocal(moved.ShakePosition(endValueV3, duration, optionalInt0, optionalFloat0), moved),
        TweenAnimationType.ShakeRotation => moved.ShakeTurn(endValueV3, duration, optionalInt0, optionalFloat0),
        TweenAnimationType.ShakeScale => moved.ShakeScale(endValueV3, duration, optionalInt0, optionalFloat0),
        _ => null,
    };

    /// <summary>
    /// Runs before Travel's body, as one of its arguments, so the isRelative cleared here already
    /// holds there. A target's position is absolute and must not be added to the start. The end
    /// found is also kept in endValueV3.
    /// </summary>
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
        // From x 10 with a relative end of 5, the end is 15. With isFrom the object is put at 15
        // and travels back to 10.
        if (isRelative) end += here;
        float seconds = SecondsFor(end - here);
        if (!isFrom) return go(end, seconds);
        // The jump happens while the tween is built, before any delay.
        put(end);
        return go(here, seconds);
    }

    /// <summary>
    /// With isSpeedBased, duration is units per second: a way of 300 at 100 takes 3 seconds. A
    /// duration of 0 is returned as it is, which avoids dividing by it.
    /// </summary>
    private float SecondsFor(Vector3 way) => isSpeedBased && duration > 0 ? way.Length / duration : duration;

    /// <summary>
    /// toLocal brings world angles into the parent's space. It is the identity when the angles are
    /// local already.
    /// </summary>
    private Tween Turn(Transform moved, Vector3 angles, Quaternion toLocal)
    {
        // The comparison relies on the enum's order: both Add modes come after FastBeyond360, and
        // their end value is the turn itself.
        var way = isRelative || optionalRotationMode > TweenRotationMode.FastBeyond360 ? endValueV3 : endValueV3 - angles;
        float seconds = SecondsFor(way);
        // From 90 to 450, Fast sees the same rotation and has nothing to turn, while FastBeyond360
        // turns by the full 360.
        bool takesShorterWay = optionalRotationMode == TweenRotationMode.Fast && !isRelative;
        if (!isFrom) return takesShorterWay ? moved.TurnTo(toLocal * Quaternion.Euler(endValueV3), seconds) : moved.TurnBy(way, seconds);

        var here = moved.LocalRotation;
        // Starts from the end, then turns back to the rotation read above.
        moved.LocalRotation = takesShorterWay ? toLocal * Quaternion.Euler(endValueV3) : here * Quaternion.Euler(way);
        return takesShorterWay ? moved.TurnTo(here, seconds) : moved.TurnBy(-way, seconds);
    }

    private Tween SnapLocal(Tween made, Transform moved) => Snap(made, () => moved.LocalPosition = Whole(moved.LocalPosition));
    /// <summary>
    /// Rounds after each step of the tween, not just at its end.
    /// </summary>
    private Tween Snap(Tween made, Action round) => optionalBool0 ? made.OnMove(round) : made;
    /// <summary>
    /// Halves go to the even neighbour: 2.5 becomes 2 and 3.5 becomes 4.
    /// </summary>
    private static Vector3 Whole(Vector3 at) => new(MathF.Round(at.X), MathF.Round(at.Y), MathF.Round(at.Z));
}
