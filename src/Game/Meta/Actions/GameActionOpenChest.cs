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
            _modal = (Modal?)OpenChestModal.Open(_reward, _nextLevelConfig) ?? DisplayPrizeModal.Open(ContentsOf(_reward));
        }
        else if (_prize is not null)
        {
            shown?.ApplyPrizeToLocalInventory(_prize);
            _modal = (Modal?)OpenChestModal.Open(_prize) ?? DisplayPrizeModal.Open(_prize);
        }
    }

    /// Until chests open by themselves, their contents are shown at once.
    internal static Prize ContentsOf(ChestReward chest) => new()
    {
        HeroCards = { chest.HeroCards }, SpellCards = { chest.SpellCards }, GameCurrencies = { chest.GameCurrencies }, HeroSkins = { chest.HeroSkins },
        PlayerIconsV2 = { chest.PlayerIconsV2 }, PlayerIconFramesV2 = { chest.PlayerIconFramesV2 }, ElementalTokens = { chest.ElementalTokens },
    };

    public override bool OnTick() => _modal.Exists();
}
