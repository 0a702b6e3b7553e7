using Game.Backend;
using Game.Floor;
using Proto;
using Proto.Api.Game;

namespace Game.Meta;

/// Opens a chest that developers make for themselves. No backend hands out any yet: without a call it ends at once.
public sealed class GameActionGenerateDevChest(string id, ChestSource source, string dropTableId) : GameActionBase
{
    public string Id => id;
    public ChestSource Source => source;
    public string DropTableId => dropTableId;
    public ApiCall<DevChestRequest, DevChestResponse>? Request { get; init; }

    public override void OnStart() { }

    public override bool OnTick()
    {
        if (Request is not { } request) return false;
        if (request.KeepWaiting) return true;
        if (request.State == Session.State.Success)
        {
            Rozaru.Player.Get()?.UpdateInventoryByServer(request.Reply.NewInventory, "Opened dev chest");
            if (request.Reply.Chest is { } chest) QueueAfter(new GameActionOpenChest(chest, null, false));
        }
        else EngineConsole.Error("Unable to get dev chest");
        return false;
    }
}
