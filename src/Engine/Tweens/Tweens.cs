/*
 * Builds tweens from a getter, a setter, an end value and a way to mix two values, and hands them
 * to the host's runner. The getter runs when the tween first moves, not when it is made, so a
 * delayed or sequenced tween starts from what the target is by then. Kinds that need more than a
 * start value, such as turns, shakes and paths, keep it in captured variables, which their getter
 * fills or their mixing function renews. The returned tween can still be given an ease, a delay or
 * loops, as the runner first moves it in a later step.
 */
using Engine.Ui;

namespace Engine;

/// Short ways to move things.
public static class Tweens
{
    private static TweenRunner Runner => Host.Current.Part<TweenRunner>();

    public static void Kill(object target, bool completes = false) => Runner.Kill(target, completes);

    /// <summary>
    /// Fill it before the runner's next step: an empty one has length 0 and is done in that step.
    /// </summary>
    public static Sequence Sequence() => Runner.Start(new Sequence());

    /// <summary>
    /// Without a target, Kill can't find it and no destroyed object ends it, unless SetTarget names
    /// one. The mix is unclamped, so eases that overshoot go beyond `to`.
    /// </summary>
    public static Tween Value(float from, float to, float seconds, Action<float> set) =>
        Start(null, seconds, () => from, set, to, Maths.LerpUnclamped);

    public static Tween Value(Color from, Color to, float seconds, Action<Color> set) => Start(null, seconds, () => from, set, to, Mix);

    public static Tween MoveTo(this Transform target, Vector3 position, float seconds) =>
        Start(target, seconds, () => target.Position, v => target.Position = v, position, Vector3.LerpUnclamped);
    public static Tween MoveLocalTo(this Transform target, Vector3 position, float seconds) =>
        Start(target, seconds, () => target.LocalPosition, v => target.LocalPosition = v, position, Vector3.LerpUnclamped);
    public static Tween AnchorTo(this UiRect target, Vector2 position, float seconds) =>
        Start(target, seconds, () => target.AnchoredPosition, v => target.AnchoredPosition = v, position, Vector2.LerpUnclamped);
    public static Tween SizeTo(this UiRect target, Vector2 size, float seconds) =>
        Start(target, seconds, () => target.SizeDelta, v => target.SizeDelta = v, size, Vector2.LerpUnclamped);
    public static Tween ScaleTo(this Transform target, Vector3 scale, float seconds) =>
        Start(target, seconds, () => target.LocalScale, v => target.LocalScale = v, scale, Vector3.LerpUnclamped);
    public static Tween ScaleTo(this Transform target, float scale, float seconds) => target.ScaleTo(new Vector3(scale, scale, scale), seconds);

    /// By degrees about each axis; more than a full circle goes round.
    public static Tween TurnBy(this Transform target, Vector3 degrees, float seconds)
    {
        // The tween runs over degrees from zero, and the setter puts them on top of the rotation
        // found at the start. Mixing two rotations would lose whole circles: with 720 degrees,
        // share 0.5 stands at 360. Other changes to the rotation are overwritten while it runs.
        var start = Quaternion.Identity;
        return Start(target, seconds, () => { start = target.LocalRotation; return Vector3.Zero; }, v => target.LocalRotation = start * Quaternion.Euler(v),
            degrees, Vector3.LerpUnclamped);
    }

    /// By the shorter way.
    public static Tween TurnTo(this Transform target, Quaternion turn, float seconds) =>
        Start(target, seconds, () => target.LocalRotation, v => target.LocalRotation = v, turn, static (a, b, t) => Quaternion.Slerp(a, b, t));

    public static Tween ColorTo(this Graphic target, Color color, float seconds) =>
        Start(target, seconds, () => target.Color, v => target.Color = v, color, Mix);
    public static Tween FadeTo(this Graphic target, float alpha, float seconds) =>
        Start(target, seconds, () => target.Alpha, v => target.Alpha = v, alpha, Maths.LerpUnclamped);
    public static Tween FadeTo(this CanvasGroup target, float alpha, float seconds) =>
        Start(target, seconds, () => target.Alpha, v => target.Alpha = v, alpha, Maths.LerpUnclamped);
    public static Tween ColorTo(this SpriteRenderer target, Color color, float seconds) =>
        Start(target, seconds, () => target.Color, v => target.Color = v, color, Mix);

    /// <summary>
    /// The property is read and written by name at each use, and the mix is unclamped like the
    /// others.
    /// </summary>
    public static Tween ValueTo(this Material target, string name, Vector4 value, float seconds) =>
        Start(target, seconds, () => target[name], v => target[name] = v, value, static (a, b, t) => a + (b - a) * t);

    /// Springs out by `by` and back, `swings` times to and fro. `elasticity` is how far it swings to the other side, as a share.
    public static Tween PunchScale(this Transform target, float by, float seconds, int swings = 3) =>
        target.PunchScale(new Vector3(by, by, by), seconds, swings);
    public static Tween PunchScale(this Transform target, Vector3 by, float seconds, int swings = 3, float elasticity = 1) =>
        Swing(target, seconds, swings, elasticity, () => target.LocalScale, v => target.LocalScale = v, by);

    public static Tween PunchPosition(this Transform target, Vector3 by, float seconds, int swings = 3, float elasticity = 1) =>
        Swing(target, seconds, swings, elasticity, () => target.LocalPosition, v => target.LocalPosition = v, by);

    public static Tween PunchTurn(this Transform target, Vector3 degrees, float seconds, int swings = 3, float elasticity = 1)
    {
        // As in TurnBy, the swing is in degrees around the rotation that the getter stores.
        var start = Quaternion.Identity;
        return Swing(target, seconds, swings, elasticity, () => { start = target.LocalRotation; return Vector3.Zero; },
            v => target.LocalRotation = start * Quaternion.Euler(v), degrees);
    }

    private static Tween Swing(Transform target, float seconds, int swings, float elasticity, Func<Vector3> get, Action<Vector3> set, Vector3 by) =>
        Start(target, seconds, get, set, by, (start, way, t) =>
        {
            // Each swing is half a sine wave, and 1 - t shrinks it until it ends on the start
            // value. With 3 swings, t = 0.5 gives -1 * 0.5 = -0.5; an elasticity of 0.2 makes that
            // -0.1 of `by`. Elasticity 0 keeps it on one side.
            float swing = MathF.Sin(t * MathF.PI * swings) * (1 - t);
            return start + way * (swing < 0 ? swing * elasticity : swing);
        }).SetEase(Ease.Linear);

    /// Trembles to and fro, `rate` times a second, each time up to `randomness` degrees off the line that it came by. It calms down, or ends at once.
    public static Tween ShakePosition(this Transform target, Vector3 strength, float seconds, float rate = 30, float randomness = 90, bool calmsDown = true) =>
        Shake(target, seconds, rate, randomness, calmsDown, () => target.LocalPosition, v => target.LocalPosition = v, strength);

    public static Tween ShakeScale(this Transform target, Vector3 strength, float seconds, float rate = 30, float randomness = 90) =>
        Shake(target, seconds, rate, randomness, true, () => target.LocalScale, v => target.LocalScale = v, strength);

    public static Tween ShakeTurn(this Transform target, Vector3 degrees, float seconds, float rate = 30, float randomness = 90)
    {
        var start = Quaternion.Identity;
        return Shake(target, seconds, rate, randomness, true, () => { start = target.LocalRotation; return Vector3.Zero; },
            v => target.LocalRotation = start * Quaternion.Euler(v), degrees);
    }

    private static Tween Shake(Transform target, float seconds, float rate, float randomness, bool calmsDown, Func<Vector3> get, Action<Vector3> set,
        Vector3 strength)
    {
        // Step -1 matches no real step, so the first move already picks a new direction.
        var (way, step) = (Along(Rng.OnUnitSphere, strength), -1);
        return Start(target, seconds, get, set, strength, (start, by, t) =>
        {
            // Without calming down the last offset is still at full strength, so the end has to
            // return the start itself.
            if (t >= 1) return start;
            // 0.5 seconds at rate 30 make 15 steps; t = 0.5 falls in step 7. Frames within one
            // step share a direction, and slow frames skip steps, so it changes at most once a
            // move.
            int now = (int)(t * seconds * rate);
            // The minus sends it to the other side, and the random turn bends that line;
            // randomness 0 goes straight to and fro. Along then drops the axes without strength
            // again, since the turn may have brought them in.
            if (now != step) (way, step) = (Along(Quaternion.AngleAxis(Rng.Range(-randomness, randomness), Rng.OnUnitSphere) * -way, by), now);
            return start + new Vector3(way.X * by.X, way.Y * by.Y, way.Z * by.Z) * (calmsDown ? 1 - t : 1);
        }).SetEase(Ease.Linear);
    }

    /// As long as one, and only in the directions that `by` has.
    private static Vector3 Along(Vector3 way, Vector3 by) => new Vector3(by.X == 0 ? 0 : way.X, by.Y == 0 ? 0 : way.Y, by.Z == 0 ? 0 : way.Z).Normalized;

    /// Smoothly through all points, in the parent's space.
    public static Tween FollowPath(this Transform target, IReadOnlyList<Vector3> points, float seconds)
    {
        // Filled when the tween begins, with the position of that moment as first point, so the
        // list is read only then. The start and end values that the tween carries are ignored; the
        // share alone picks the place.
        Vector3[] way = [];
        return Start(target, seconds, () => { way = [target.LocalPosition, .. points]; return way[0]; }, v => target.LocalPosition = v, Vector3.Zero,
            (_, _, t) =>
        {
            // Clamped, as there is no path beyond its ends for an overshoot. Each stretch gets the
            // same share of time, whatever its length: 3 points make 4 with the start, so t = 0.5
            // gives 1.5, halfway from way[1] to way[2].
            float at = Maths.Clamp01(t) * (way.Length - 1);
            // At t = 1 this stays on the last stretch, with a remainder of 1, instead of reading
            // past the end. With no points it is -1, and the target stays where it is.
            int i = Math.Min((int)at, way.Length - 2);
            return i < 0 ? way[0] : Smooth(way[Math.Max(0, i - 1)], way[i], way[i + 1], way[Math.Min(way.Length - 1, i + 2)], at - i);
        });
    }

    /// <summary>
    /// Gives b at t = 0 and c at t = 1; a and d only shape the bend. The direction at b follows
    /// from c - a, so neighbouring stretches join without a kink.
    /// </summary>
    private static Vector3 Smooth(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t) =>
        (b * 2 + (c - a) * t + (a * 2 - b * 5 + c * 4 - d) * (t * t) + (b * 3 - a - c * 3 + d) * (t * t * t)) * 0.5f;

    private static Color Mix(Color a, Color b, float t) => a + (b - a) * t;

    /// <summary>
    /// The target is more than a label: the runner kills the tween once a target that is an
    /// EngineObject is destroyed, even while it is paused.
    /// </summary>
    private static Tween Start<T>(object? target, float seconds, Func<T> get, Action<T> set, T end, Func<T, T, float, T> lerp) =>
        Runner.Start(new Tween<T>(seconds, get, set, end, lerp)).SetTarget(target);
}
