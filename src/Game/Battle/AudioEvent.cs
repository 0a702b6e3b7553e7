namespace Game.Battle;

/// An authored sound event; delay and cooldown in seconds, the probability in per cent.
public sealed class AudioEvent
{
    public string? Name;
    public float Delay, Cooldown;
    public int Probability = 100;
}
