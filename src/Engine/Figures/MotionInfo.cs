namespace Engine.Figures;

/// What is known of a motion without drawing it. `Hit` is when a blow lands or an arrow leaves; one round of a walk covers `Stride` units.
public readonly record struct MotionInfo(string Name, float Seconds, bool Loop, float? Hit, float Stride)
{
    /// How fast the motion must run so that the feet keep up with the ground.
    public float PaceAt(float unitsPerSecond) => Stride > 0 ? unitsPerSecond * Seconds / Stride : 1;
}
