/*
 * Evaluates a smooth curve through keys sorted by time. Evaluate first wraps the time into the
 * range of the keys, then answers the ends directly, and otherwise finds the two neighbouring keys
 * and blends them by value and slope. The constructor and the setter of Keys both sort, because
 * the search relies on that order.
 */
namespace Engine;

/// A value over time through authored points.
public sealed class Curve
{
    private Keyframe[] _keys;

    public Curve(params Keyframe[] keys) => _keys = [.. keys.OrderBy(key => key.Time)];

    public IReadOnlyList<Keyframe> Keys { get => _keys; set => _keys = [.. value.OrderBy(key => key.Time)]; }
    public CurveWrap Before { get; set; }
    public CurveWrap After { get; set; }

    public static Curve Constant(float value) => new(new Keyframe(0, value), new Keyframe(1, value));

    public static Curve Linear(float fromTime = 0, float fromValue = 0, float toTime = 1, float toValue = 1)
    {
        float slope = toTime == fromTime ? 0 : (toValue - fromValue) / (toTime - fromTime);
        return new Curve(new Keyframe(fromTime, fromValue, slope, slope), new Keyframe(toTime, toValue, slope, slope));
    }

    public static Curve EaseInOut(float fromTime = 0, float fromValue = 0, float toTime = 1, float toValue = 1) =>
        new(new Keyframe(fromTime, fromValue), new Keyframe(toTime, toValue));

    /// 0 for a curve without keys.
    public float Evaluate(float time)
    {
        var keys = _keys;
        if (keys.Length == 0) return 0;
        time = Wrap(time, keys[0].Time, keys[^1].Time);
        if (time <= keys[0].Time) return keys[0].Value;
        if (time >= keys[^1].Time) return keys[^1].Value;

        // Throughout, keys[low].Time <= time < keys[high].Time, so the span below is above zero
        // even where keys share a time.
        int low = 0, high = keys.Length - 1;
        while (high - low > 1)
        {
            int middle = (low + high) / 2;
            if (keys[middle].Time <= time) low = middle;
            else high = middle;
        }
        ref var a = ref keys[low];
        ref var b = ref keys[high];
        // A step holds the earlier value until the next key's time.
        if (float.IsInfinity(a.OutTangent) || float.IsInfinity(b.InTangent)) return a.Value;

        // Cubic Hermite blend; slopes are per unit of time, hence the factor span. From 0 to 1
        // with flat slopes, t = 0.25 gives 0.15625.
        float span = b.Time - a.Time, t = (time - a.Time) / span, t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * span * a.OutTangent
            + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * span * b.InTangent;
    }

    private float Wrap(float time, float first, float last)
    {
        // The last key's own time is not wrapped, so a loop still reaches its end value. With keys
        // from 0 to 2, time 2.5 becomes 0.5 in a loop and 1.5 in ping-pong.
        var wrap = time < first ? Before : time > last ? After : CurveWrap.Clamp;
        return wrap switch
        {
            CurveWrap.Loop when last > first => first + Maths.Repeat(time - first, last - first),
            CurveWrap.PingPong when last > first => first + Maths.PingPong(time - first, last - first),
            _ => time,
        };
    }
}
