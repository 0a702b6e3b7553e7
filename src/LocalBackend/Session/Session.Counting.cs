using Proto;
using Proto.GameData.Quests;
using Proto.Level.GameResult;
using Proto.Player;
using Proto.Player.PlayerHomeBase;
using Proto.Player.Quests;
using Kind = Proto.InventoryTransaction.InventoryTransactionType;
using Meta = Proto.GameData.Quests.QuestDefinition.Types.MetaData;
using Transfer = Proto.GameData.Quests.QuestDefinition.Types.ProgressTransferType;

namespace LocalBackend;

/// Quests that see what the player does. A field of their data that is set says which currency, hero, building or dungeon counts.
internal sealed partial class Session
{
    public void Count(QuestType type, int amount, Func<Meta, bool>? fits = null)
    {
        if (amount <= 0) return;
        foreach (var (quest, definition) in Counting(type))
            if (fits is null || definition.MetaData is not { } meta || fits(meta)) quest.Progress = Sum(quest.Progress, amount);
    }

    /// Those that run, and those whose surplus the next one will inherit.
    private IEnumerable<(QuestProgress Quest, QuestDefinition Definition)> Counting(QuestType type)
    {
        foreach (var group in Inventory.QuestGroupProgress)
            foreach (var quest in group.Quests)
                if (quest.State is QuestProgressState.Active or QuestProgressState.PendingCollect && Records.Find<QuestDefinition>(quest.Id) is { } definition
                    && definition.Type == type
                    && (quest.State == QuestProgressState.Active || definition is { ChainedId: not 0, ChainedQuestTransferType: not Transfer.None }))
                    yield return (quest, definition);
    }

    public void Count(QuestType type, int amount, LastStartedGameMode run) => Count(type, amount, meta =>
        (meta.AnyGameModeSlotIds.Count == 0 || meta.AnyGameModeSlotIds.Contains(run.SlotId)) && (meta.DungeonId == 0 || meta.DungeonId == run.DungeonId));

    public void CountKills(KillCount kill) => Count(QuestType.EnemiesWithTraitKilled, kill.Count, meta => kill.EnemyTrait.Contains(meta.CharacterTrait));

    public void CountBuilding(QuestType type, CityElement element) =>
        Count(type, 1, meta => meta.HomeBaseObjectId == 0 || meta.HomeBaseObjectId == element.ObjectId);

    public void CountEmbedded(ulong id)
    {
        foreach (var (quest, definition) in Counting(QuestType.CompleteEmbeddedDungeon))
            if (definition.Header.Id == id) quest.Progress = Sum(quest.Progress, 1);
    }

    public void CountSpent(ulong currency, int amount, Kind kind)
    {
        CountMoney(QuestType.CurrencySpent, currency, amount, kind);
        if (kind == Kind.TradePayment) CountMoney(QuestType.CurrencyGive, currency, amount, kind);
    }

    private void CountEarned(ulong currency, int amount, Kind kind) => CountMoney(QuestType.CurrencyEarned, currency, amount, kind);

    public void CountMoney(QuestType type, ulong currency, int amount, Kind kind)
    {
        var config = Records.World.QuestConfig.FirstOrDefault()?.QuestConfigs.FirstOrDefault(config => config.QuestType == type);
        var kinds = config?.TransactionRequirement?.ValidTransactionTypes;
        if (kinds is { Count: > 0 } ? kinds.Contains(kind) : kind is not (Kind.Init or Kind.Unspecified))
            Count(type, amount, meta => meta.CurrencyEnumId == 0 || meta.CurrencyEnumId == currency);
    }

    /// The check names triggers that wait for others.
    public static readonly PlayerInteraction[] CountedInteractions =
        [PlayerInteraction.ExpeditionStart, PlayerInteraction.CampaignNormalStart, PlayerInteraction.ArenaStart, PlayerInteraction.ActiveEventAnyModeStart];

    public void Interact(PlayerInteraction kind)
    {
        if (Inventory.Interactions.FirstOrDefault(known => known.Id == kind) is not { } tracking) Inventory.Interactions.Add(tracking = new() { Id = kind });
        tracking.Count++;
        tracking.LastInteraction = Now;
    }
}
