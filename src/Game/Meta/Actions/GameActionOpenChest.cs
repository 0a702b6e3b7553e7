using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// Opens a chest, and adds what was in it to what the screens show.
public sealed class GameActionOpenChest : GameActionBase
{
    private readonly ChestReward? _reward;
    private readonly Prize? _prize;
    private readonly GameplayConfig? _nextLevelConfig;
    private Modal? _modal;

    public GameActionOpenChest(ChestReward reward, GameplayConfig? nextLevelConfig, bool showAboveInspectHeroHack) =>
        (_reward, _nextLevelConfig) = (reward, nextLevelConfig);
    public GameActionOpenChest(Prize prize) => _prize = prize;

    public override void OnStart()
    {
        var shown = Rozaru.LocalInventory.Get();
        if (_reward is not null)
        {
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
