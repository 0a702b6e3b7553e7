namespace Game.Client;

/// For those who film a battle. Nothing reads it.
public sealed class RecordingCamera : Component
{
    public enum OperatingMode { Game, Scrub, Playback }

    public float scrub, speed = 10;
}
