using Game.Floor;
using Proto;

namespace Game.Unplaced;

/// Nobody hands out developers' chests: it asks for none.
public sealed class GameActionGenerateDevChest(string id, ChestSource source, string dropTableId) : GameActionBase
{
    public string Id => id;
    public ChestSource Source => source;
    public string DropTableId => dropTableId;

    public override void OnStart() { }
    public override bool OnTick() => false;
}
