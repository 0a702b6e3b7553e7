namespace Game.App;

/// Keeps texts that are made over and over.
public sealed partial class StringCacheService : Service
{
    public override void OnInitService() => SignalReady();

    public override void OnDestroyService() { }
}
