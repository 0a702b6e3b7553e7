namespace Engine;

/// Random numbers that repeat from a seed, on every machine.
public sealed class RandomSource
{
    private ulong _a, _b;

    public RandomSource(int seed) => Seed(seed);

    /// Two numbers that say where the sequence stands.
    public (ulong, ulong) State
    {
        get => (_a, _b);
        set
        {
            if (value is (0, 0)) Seed(0);      // from two zeros the sequence would never move on
            else (_a, _b) = value;
        }
    }

    public void Seed(int seed)
    {
        ulong state = (uint)seed;
        _a = Mix(ref state);
        _b = Mix(ref state);

        static ulong Mix(ref ulong state)
        {
            ulong z = state += 0x9E3779B97F4A7C15;
            z = (z ^ z >> 30) * 0xBF58476D1CE4E5B9;
            z = (z ^ z >> 27) * 0x94D049BB133111EB;
            return z ^ z >> 31;
        }
    }

    public ulong NextBits()
    {
        ulong a = _a, b = _b, result = ulong.RotateLeft(a + b, 17) + a;
        b ^= a;
        _a = ulong.RotateLeft(a, 49) ^ b ^ b << 21;
        _b = ulong.RotateLeft(b, 28);
        return result;
    }

    /// From 0 to 1, both possible.
    public float Value => (NextBits() >> 40) * (1f / 0xFFFFFF);

    /// Both ends possible.
    public float Range(float min, float max) => MathF.Min(MathF.Max(min, max), min + (max - min) * Value);

    /// Without `max`; `min` where both are equal.
    public int Range(int min, int max)
    {
        long span = (long)max - min;
        long way = (long)Math.BigMul(NextBits(), (ulong)Math.Abs(span), out _);
        return (int)(span < 0 ? min - way : min + way);
    }

    // Points are drawn until one fits: sines differ between machines, products and roots don't.

    public Vector2 InsideUnitCircle
    {
        get
        {
            while (true)
            {
                var point = new Vector2(Range(-1f, 1f), Range(-1f, 1f));
                if (point.SqrLength <= 1) return point;
            }
        }
    }

    public Vector3 InsideUnitSphere
    {
        get
        {
            while (true)
            {
                var point = new Vector3(Range(-1f, 1f), Range(-1f, 1f), Range(-1f, 1f));
                if (point.SqrLength <= 1) return point;
            }
        }
    }

    public Vector3 OnUnitSphere
    {
        get
        {
            while (true)
            {
                var point = InsideUnitSphere;
                if (point.SqrLength > 0.01f) return point.Normalized;
            }
        }
    }

    /// Every turn is as likely as any other.
    public Quaternion Rotation
    {
        get
        {
            while (true)
            {
                var point = new Vector4(Range(-1f, 1f), Range(-1f, 1f), Range(-1f, 1f), Range(-1f, 1f));
                if (point.SqrLength is <= 0.01f or > 1) continue;
                point /= point.Length;
                return new Quaternion(point.X, point.Y, point.Z, point.W);
            }
        }
    }
}
