namespace Game.Client;

/// How the battle's camera shakes.
[Authored]
public sealed class LevelCameraTweaks
{
    public float shakeMultiplier = 1;
    public float shakeMaxXDisplacement = 50, shakeMaxYDisplacement = 35;      // world units
    public float shakeMaxRotation = 4;                                        // degrees
    public float shakeTimeDecayMultiplier = 1.5f;                             // of the whole shock, a second
    public bool useUnscaledTime = true;
}

