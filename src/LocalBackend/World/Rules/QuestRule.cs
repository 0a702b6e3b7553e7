using Proto.GameData.HomeBase;
using Proto.GameData.Quests;
using Transfer = Proto.GameData.Quests.QuestDefinition.Types.ProgressTransferType;

namespace LocalBackend;

/// Quests are offered, counted, and can be done.
internal sealed class QuestRule : WorldRule
{
    protected override IEnumerable<string> FindFaults(AuthoredWorld world)
    {
        foreach (var (at, group) in world.All<QuestGroup>())
            if (group.TotalizerPoints.Count != group.QuestIds.Count)
                yield return $"{at} totalizer_points has {group.TotalizerPoints.Count} entries for {group.QuestIds.Count} quests.";
        foreach (var (at, quest) in world.All<QuestDefinition>())
        {
            if (quest.Target < 1) yield return $"{at} target is {quest.Target}; expected is 1 or more.";
            if (quest.ChainedQuestTransferType != Transfer.None && world.Records.Find<QuestDefinition>(quest.ChainedId) is { } next
                && (next.Type != quest.Type || !Equals(next.MetaData, quest.MetaData)))
                yield return $"{at} hands its count on to {world.FileOf(next.Header.Id)}, which counts something else.";
            if (world.Records.FindByValue<HomeBaseObject>(quest.MetaData?.HomeBaseObjectId ?? 0) is not { } building) continue;
            int most = quest.Type switch
            {
                QuestType.BuildingBuild or QuestType.BuildingHold when building.MaxOwned > 0 => building.MaxOwned,
                QuestType.BuildingReachLevel => building.Upgrades.Count,
                _ => int.MaxValue,
            };
            if (quest.Target > most) yield return $"{at} target {quest.Target} is never reached; {world.FileOf(building.Header.Id)} allows {most}.";
        }
    }

    protected override IEnumerable<string> FindLost(AuthoredWorld world)
    {
        var offered = world.World.QuestGroups.SelectMany(static group => group.QuestIds)
            .Concat(world.World.Quests.Select(static quest => quest.ChainedId)).ToHashSet();
        var described = world.All<QuestConfig.Types.QuestTypeConfig>().Select(static config => config.Part.QuestType).ToHashSet();
        var ofTheDay = world.Records.Find<QuestGroup>(world.Records.QuestRules.DailyQuests)?.QuestIds.ToHashSet() ?? [];
        foreach (var (at, quest) in world.All<QuestDefinition>())
        {
            if (!offered.Contains(quest.Header.Id)) yield return $"{at} no group of quest_groups has this quest: nobody is ever offered it.";
            if (!described.Contains(quest.Type)) yield return $"{at} quest_config has no entry for {quest.Type}.";
            if (ofTheDay.Contains(quest.Header.Id) && IsAboveEnergy(world.Records, quest))
                yield return $"{at} target {quest.Target} asks for more dungeons in a day than a full purse pays.";
        }
    }

    private static bool IsAboveEnergy(GameRecords records, QuestDefinition quest)
    {
        if (quest.Type is not (QuestType.DungeonsAttempted or QuestType.DungeonsCompleted or QuestType.DungeonsEnded)) return false;
        var slots = quest.MetaData?.AnyGameModeSlotIds ?? [];
        // Matches cost nothing, and are no dungeons.
        var modes = records.Modes.Where(mode => slots.Count == 0 ? mode.Mode.Cost?.Items.Count > 0 : slots.Contains(mode.Slot)).Select(mode => mode.Mode).ToList();
        return modes.Count > 0 && modes.TrueForAll(mode => mode.Cost?.Items.Any(price =>
            (long)price.Amount * quest.Target > records.RecordOf(price.CurrencyEnumId)?.InitialCap) == true);
    }
}
