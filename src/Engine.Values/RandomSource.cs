namespace Engine;

/// Random numbers that repeat from a seed, on every machine.
public sealed class RandomSource
{
    private ulong _a, _b;

    public RandomSource(int seed) => Seed(seed);

    /// Two numbers that say where the sequence stands.
    public (ulong, ulong) State { get => (_a, _b); set => (_a, _b) = value; }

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
        if (min == max) return min;
        if (min > max) return min - Range(0, min - max);
        return (int)(min + (long)(((UInt128)NextBits() * (ulong)((long)max - min)) >> 64));
    }

    public Vector2 InsideUnitCircle
    {
        get
        {
            float radius = MathF.Sqrt(Value), angle = Value * MathF.Tau;
            return new Vector2(radius * MathF.Cos(angle), radius * MathF.Sin(angle));
        }
    }

    public Vector3 OnUnitSphere
    {
        get
        {
            float z = Range(-1f, 1f), angle = Value * MathF.Tau, radius = MathF.Sqrt(1 - z * z);
            return new Vector3(radius * MathF.Cos(angle), radius * MathF.Sin(angle), z);
        }
    }

    public Vector3 InsideUnitSphere => OnUnitSphere * MathF.Cbrt(Value);
    public Quaternion Rotation => Quaternion.FromTo(Vector3.Up, OnUnitSphere) * Quaternion.AngleAxis(Range(0f, 360f), Vector3.Up);
}

/// The game's one random source. Each thread has its own, so that tests beside each other repeat.
public static class Rng
{
    [ThreadStatic] private static RandomSource? _source;

    public static RandomSource Source { get => _source ??= new RandomSource(Environment.TickCount); set => _source = value; }

    public static void Seed(int seed) => Source.Seed(seed);
    public static float Value => Source.Value;
    public static float Range(float min, float max) => Source.Range(min, max);
    public static int Range(int min, int max) => Source.Range(min, max);
    public static Vector2 InsideUnitCircle => Source.InsideUnitCircle;
    public static Vector3 InsideUnitSphere => Source.InsideUnitSphere;
    public static Vector3 OnUnitSphere => Source.OnUnitSphere;
    public static Quaternion Rotation => Source.Rotation;
}
