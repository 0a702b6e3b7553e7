namespace Game.Battle;

/// What an ability shows and plays at a moment of its act; times in seconds.
public sealed partial class TriggeredActComponentDef
{
    public TriggerType TriggerOn;
    public float Delay;
    public VfxComponentDef? Vfx;
    public SfxComponentDef? Sfx;
    public YOffsetComponentDef? YOffset;
}

/// Effects that may end before they have run out; a negative time never comes.
public sealed class VfxComponentDef
{
    public VfxSetupDef[]? VfxToPlay;
    public float RunToEndAfter = -1, StopAfter = -1;
}

public sealed class SfxComponentDef
{
    public SoundDef[]? SoundsToPlay;
}

/// Makes the character bob.
public sealed class YOffsetComponentDef
{
    public YOffsetShapeDef? Shape;
    public bool OffsetHealthBar;
}

/// The curve of a bob; times in seconds.
public sealed class YOffsetShapeDef
{
    public enum Shape { Trapezoid, Parabola, SemiSinusoid, SemiEllipse }

    public float Time, MaxYOffset;
    public Shape ShapeType = Shape.Parabola;
    public float RiseTime, FallTime;        // of a trapezoid
    public YOffsetOscillatorDef[]? MultiplierOscillators;
}

/// A wobble that is multiplied into a bob.
public sealed class YOffsetOscillatorDef
{
    public float Period, Magnitude;
}
