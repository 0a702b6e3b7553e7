namespace Game.Floor;

/// An authored sound event; delay and cooldown in seconds, the probability in per cent.
[Authored]
public sealed class AudioEvent
{
    public string? Name;
    public float Delay, Cooldown;
    public int Probability = 100;

    internal static void RegisterLoader()
    {
        if (!Host.Current.Part<AssetStore>().Loaders.Any(loader => loader is DataLoader<AudioEvent>))
            Engine.Assets.Register(new DataLoader<AudioEvent>(".event"));
    }
}
