namespace Engine;

/// The game's one random source. Each thread has its own, so that tests beside each other repeat.
public static class Rng
{
    [ThreadStatic] private static RandomSource? _source;

    public static RandomSource Source { get => _source ??= new RandomSource(Random.Shared.Next()); set => _source = value; }

    public static void Seed(int seed) => Source.Seed(seed);
    public static float Value => Source.Value;
    public static float Range(float min, float max) => Source.Range(min, max);
    public static int Range(int min, int max) => Source.Range(min, max);
    public static Vector2 InsideUnitCircle => Source.InsideUnitCircle;
    public static Vector3 InsideUnitSphere => Source.InsideUnitSphere;
    public static Vector3 OnUnitSphere => Source.OnUnitSphere;
    public static Quaternion Rotation => Source.Rotation;
}
