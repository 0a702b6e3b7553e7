namespace Game.App;

/// Remembers what the player has seen on this device.
public sealed partial class LocalInventoryService : Service<Player>
{
    public override void OnInitService(ServiceRef<Player> player) => SignalReady();

    public override void OnDestroyService() { }
}
