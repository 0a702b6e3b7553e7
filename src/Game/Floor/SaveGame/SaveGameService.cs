using Proto;

namespace Game.Floor;

/// Holds the one local save game: options, and what the game remembers on this device.
public sealed class SaveGameService : Service<TimeService>
{
    private ServiceRef<TimeService>? _time;

    public override void OnInitService(ServiceRef<TimeService> time) => _time = time;

    public override void OnAllDependenciesReady()
    {
        Load();
        SignalReady();
    }

    public override void OnDestroyService() => SaveGameWrapper.Save(Now());

    public SaveGame Load() => SaveGameWrapper.Load(Now());
    public void Save() => SaveGameWrapper.Save(Now());
    public long LastSaveLocalTime => SaveGameWrapper.LastSaveLocalTime;
    public void WriteSaveGameAsJson() => SaveGameWrapper.WriteToJson();

    private long Now() => _time?.Get()?.GetUnixTime() ?? 0;
}
