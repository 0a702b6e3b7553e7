namespace Game.Meta;

/// Products, and how they are bought.
public sealed partial class ShopService : Service<IOrrishBase, Player>
{
    public override void OnInitService(ServiceRef<IOrrishBase> orrishBase, ServiceRef<Player> player) => SignalReady();

    public override void OnDestroyService() { }
}
