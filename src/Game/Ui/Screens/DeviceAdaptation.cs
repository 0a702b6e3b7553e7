namespace Game.Ui;

// What authored scenes ask of phones. A desktop has the pixels, the mouse and no falling toys: these keep their settings and change nothing.

/// Would draw fewer pixels where the graphics card is slow.
public sealed class DynamicResolution : Component
{
    public enum Target { Disabled, FullFramerate, HalfFramerate, Framerate20 }

    public static Target targetMode = Target.Framerate20;

    protected override void OnFirstFrame()
    {
        if (targetMode == Target.Disabled) return;
        EngineConsole.Warning("Dynamic resolution not supported by device");
        targetMode = Target.Disabled;
    }
}

/// Fingers tremble over more pixels on finer screens.
public sealed class DragThresholdCorrector : Component
{
    private const float UsualDensity = 160;      // pixels an inch

    public static int Corrected(int pixels, float density) => Math.Max(pixels, (int)(density * pixels / UsualDensity));
}

public sealed class OverrideGlobalPhysicsSettings : Component
{
    [Authored] public Vector3 Gravity = new(0, -9.8f, 0);
    [Authored] public float BounceThreshold = 2, DefaultMaxDepenetrationVelocity = 10, SleepThreshold = 0.005f, DefaultContactOffset = 0.01f;
}

public sealed class OverrideObjectPhysicsSettings : Component
{
    [Authored] public bool StartSleeping = true;
}
