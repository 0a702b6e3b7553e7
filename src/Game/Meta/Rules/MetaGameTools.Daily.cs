using Proto.GameData.Features;

namespace Game.Meta;

/// What waits for the player each day.
public sealed partial class MetaGameTools
{
    public bool IsDailyLoginBonusAvailable() =>
        Rozaru.Features.Get()?.IsFeatureUnlockedAndEnabled(FeatureId.DailyBonus) == true && _player.ServerTimeRaw >= (Inventory.Rewards?.DailyBonusCanCollectAt ?? 0);

    /// Quests give nothing yet.
    public int GetQuestPendingCollectCount(ulong[] groupIds) => 0;
}
