namespace Game.Client;

public enum HapticPreset { LightImpact, MediumImpact, HeavyImpact }

/// Lets the device shake under the player's finger. None that the game runs on can, so far.
public static class Haptics
{
    public static bool IsAvailable => false;
    public static bool Enabled { get; set; } = true;

    public static void Play(HapticPreset preset) { }
}
