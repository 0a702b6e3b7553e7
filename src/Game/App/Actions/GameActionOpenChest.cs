/*
 * Adds rewards to the inventory that the screens show and presents them in modals, as steps of an
 * action queue. OnStart does the work, and OnTick holds the queue for as long as it returns true,
 * here while the modal exists. GameActionOpenChest changes the local inventory and
 * GameActionCleanLocalInventory clears it again; GameActionDisplayPrize opens its modal and leaves
 * the inventory alone.
 */
using Proto;

namespace Game.App;

/// Opens a chest, and adds what was in it to what the screens show.
public sealed class GameActionOpenChest : GameActionBase
{
    /// <summary>
    /// One constructor sets _reward and the other _prize; OnStart picks its branch by which of them
    /// is not null.
    /// </summary>
    private readonly ChestReward? _reward;
    private readonly Prize? _prize;
    private readonly GameplayConfig? _nextLevelConfig;
    private Modal? _modal;

    public GameActionOpenChest(ChestReward reward, GameplayConfig? nextLevelConfig, bool showAboveInspectHeroHack) => (_reward, _nextLevelConfig) = (reward, nextLevelConfig);
    public GameActionOpenChest(Prize prize) => _prize = prize;

    public override void OnStart()
    {
        var shown = Rozaru.LocalInventory.Get();
        if (_reward is not null)
        {
            // Applied before the modal opens, so the screens already count the contents while it
            // is up.
            shown?.ApplyChestRewardToLocalInventory(_reward);
            _modal = OpenChestModal.Open(_reward, _nextLevelConfig);
        }
        else if (_prize is not null)
        {
            shown?.ApplyPrizeToLocalInventory(_prize);
            _modal = OpenChestModal.Open(_prize);
        }
    }

    public override bool OnTick() => _modal.Exists();
}

public sealed class GameActionDisplayPrize(Prize prize) : GameActionBase
{
    private Modal? _modal;

    public override void OnStart() => _modal = DisplayPrizeModal.Open(prize);
    public override bool OnTick() => _modal.Exists();
}

/// The screens show what the player really has again.
public sealed class GameActionCleanLocalInventory : GameActionBase
{
    public override void OnStart() => Rozaru.LocalInventory.Get()?.ClearLocalInventory();
    public override bool OnTick() => false;
}

/// Nobody hands out developers' chests: it asks for none.
public sealed class GameActionGenerateDevChest(string id, ChestSource source, string dropTableId) : GameActionBase
{
    public string Id => id;
    public ChestSource Source => source;
    public string DropTableId => dropTableId;

    public override void OnStart() { }
    public override bool OnTick() => false;
}
