namespace Engine;

public sealed partial class SoundRoom
{
    private readonly Dictionary<string, AssetHandle<SoundBank>?> _banks = [];
    private readonly Dictionary<string, SoundEvent> _events = [];

    /// In the background: `sounds/NAME.bank`. One that nobody authored is ready at once, and empty.
    public void LoadBank(string name)
    {
        if (_banks.ContainsKey(name)) return;
        string address = $"sounds/{name}.bank";
        _banks[name] = null;
        if (!Assets.Has(address)) return;
        var handle = Assets.Load<SoundBank>(address);
        _banks[name] = handle;
        handle.Completed += _ =>
        {
            if (_banks.GetValueOrDefault(name) == handle) Learn(handle.Result);
        };
    }

    /// What sounds goes on.
    public void UnloadBank(string name)
    {
        if (!_banks.Remove(name, out var handle)) return;
        handle?.Release();
        _events.Clear();
        _quiets.Clear();
        foreach (var other in _banks.Values) Learn(other?.Result);
    }

    private void Learn(SoundBank? bank)
    {
        foreach (var made in bank?.Events ?? [])
        {
            made.Layers.RemoveAll(layer => layer.Sound is null);
            foreach (var name in made.Names) _events.TryAdd(name, made);
        }
        if (bank is not null) _quiets.AddRange(bank.Quiets);
    }

    /// It was asked for, and there is nothing more to wait for.
    public bool IsBankReady(string name) => _banks.TryGetValue(name, out var handle) && handle is null or { IsDone: true };

    private SoundEvent? Find(string name) => _events.GetValueOrDefault(name);
}

/// The sounds of the game, from anywhere in it.
public static class Sounds
{
    public static SoundRoom Room => Host.Current.Part<SoundRoom>();

    public static void Post(string name, object? owner = null, float delay = 0, Action? ended = null) => Room.Post(name, owner, delay, ended);
}
