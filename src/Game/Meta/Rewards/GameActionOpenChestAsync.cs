using Game.Floor;
using Proto;

namespace Game.Meta;

/// Shows a chest that waits for its contents while the backend still opens it.
public sealed class GameActionOpenChestAsync(ChestPrize chestPrize, OpenChestModal? modal) : GameActionBase
{
    private OpenChestModal? _modal = modal;
    private ChestReward? _reward;

    public override void OnStart() => _modal ??= _reward is not null ? OpenChestModal.Open(_reward) : OpenChestModal.Open(chestPrize);
    public override bool OnTick() => _modal.Exists();

    public void TakeBack()
    {
        if (_modal.Exists()) _modal!.Close();
    }

    public void TopUpChestRewards(ChestReward reward)
    {
        if (_modal.Exists()) _modal!.SetupReward(reward);
        else _reward = reward;
    }
}
