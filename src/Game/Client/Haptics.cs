namespace Game.Client;

/// Whether the device may shake under the player's finger. Nothing here can.
public static class Haptics
{
    public static bool Enabled { get; set; } = true;
}
