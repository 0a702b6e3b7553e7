using Game.Floor;

namespace Game.Meta;

/// The screens show what the player really has again.
public sealed class GameActionCleanLocalInventory : GameActionBase
{
    public override void OnStart()
    {
        Rozaru.LocalInventory.Get()?.ClearLocalInventory();
        Rozaru.Player.Get()?.InvokeInventoryChanged();
    }

    public override bool OnTick() => false;
}
