using System.Collections;
using Proto.Orrish;

namespace Game.App;

/// Knows when the game's servers close for good.
public sealed partial class SunsetService : Service<SaveGameService>
{
    public override void OnInitService(ServiceRef<SaveGameService> saveGame) => SignalReady();
    public override void OnDestroyService() { }

    public bool IsAfterServerShutdown => false;
    public bool ShouldBlockAtStartScreen => false;
    public void OnSunsetConfigAvailable(AppConfiguration.Types.Client.Types.Sunset? config) { }
    public void OnFailHelloAfterServerShutdown() { }
    public IEnumerator OnStartGame() { yield break; }
}
