namespace Engine.Figures;

/// How parts that came off their figures move, in the whole host.
public sealed class PhysicsSettings
{
    /// Metres a second, each second.
    public Vector3 Gravity { get; set; } = new(0, -9.8f, 0);

    /// What lands more slowly doesn't bounce, in metres a second.
    public float BounceThreshold { get; set; } = 2;

    /// What lies on the floor with less energy comes to rest, in joules a kilogram.
    public float SleepThreshold { get; set; } = 0.005f;

    /// What is this near to the floor touches it, and is stopped before it sinks in, in metres.
    public float ContactOffset { get; set; } = 0.01f;

    /// So fast does the floor push out what has sunk in, in metres a second.
    public float MaxDepenetrationVelocity { get; set; } = 10;
}
