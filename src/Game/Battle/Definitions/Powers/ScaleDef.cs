namespace Game.Battle;

/// A change of size, for characters with dynamic scaling.
public sealed class ScaleDef
{
    public enum ScalingTarget { Target, Self }

    public bool IsEnabled;
    public float ScaleAbs;
    public ScalingTarget ApplyScalingTo;
}
