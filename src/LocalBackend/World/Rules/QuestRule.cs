/*
 * Checks that quests can be counted, finished and reached. FindFaults compares each quest with its
 * QuestKind, which tells how high the count can go, and looks at chains, groups and quest lines.
 * FindLost goes the other way, from what groups, chains and weeks refer to, and reports quests and
 * lines that nothing leads to, or that lack a text. Ids are followed through Records.
 */
using Proto.GameData.HomeBase;
using Proto.GameData.Quests;
using Transfer = Proto.GameData.Quests.QuestDefinition.Types.ProgressTransferType;

namespace LocalBackend;

/// Quests are offered, counted, and can be done.
internal sealed class QuestRule : WorldRule
{
    protected override IEnumerable<string> FindFaults(AuthoredWorld world)
    {
        // Points and quests have to be equal in number, as three quests with two points would
        // leave one without.
        foreach (var (at, group) in world.All<QuestGroup>())
            if (group.TotalizerPoints.Count != group.QuestIds.Count)
                yield return $"{at} totalizer_points has {group.TotalizerPoints.Count} entries for {group.QuestIds.Count} quests.";
        foreach (var (at, quest) in world.All<QuestDefinition>())
        {
            if (quest.Target < 1) yield return $"{at} target is {quest.Target}; expected is 1 or more.";
            // A chain matters only if the count is handed on. Type and metadata must then both
            // match; Equals compares the metadata by content, and two missing ones are equal.
            if (quest.ChainedQuestTransferType != Transfer.None && world.Records.Find<QuestDefinition>(quest.ChainedId) is { } next
                && (next.Type != quest.Type || !Equals(next.MetaData, quest.MetaData)))
                yield return $"{at} hands its count on to {world.FileOf(next.Header.Id)}, which counts something else.";
            // A type without a kind has no maximum, so its target is tested only in the branch
            // below. There "is var" merely names the result.
            if (QuestKind.All.GetValueOrDefault(quest.Type) is not { } kind)
                yield return $"{at} type {quest.Type} is counted by nobody: it would stand at 0 for ever. Its entry in {nameof(QuestKind)}.{nameof(QuestKind.All)} says how.";
            else if (kind.Most(world.Records, quest) is var most && quest.Target > most)
                yield return $"{at} target {quest.Target} is never reached; {PlaceOf(quest)} allows {most}.";
        }
        // A kind with an IsOpen test isn't open at all times, so a line that needs such a quest
        // could get stuck. Ids that lead to no group or quest are skipped.
        foreach (var (at, line) in world.All<QuestLine>())
            foreach (ulong id in line.QuestGroups.SelectMany(group => world.Records.Find<QuestGroup>(group)?.QuestIds ?? []))
                if (world.Records.Find<QuestDefinition>(id) is { } quest && QuestKind.All.GetValueOrDefault(quest.Type)?.IsOpen is not null)
                    yield return $"{at} waits for {world.FileOf(id)}, and there isn't always anything to do for {quest.Type}: it would never end.";

        // A quest without metadata looks for building 0; where no building is found, the message
        // speaks of the game as a whole.
        string PlaceOf(QuestDefinition quest) =>
            world.Records.FindByValue<HomeBaseObject>(quest.MetaData?.HomeBaseObjectId ?? 0) is { } building ? world.FileOf(building.Header.Id) : "the game";
    }

    protected override IEnumerable<string> FindLost(AuthoredWorld world)
    {
        // A quest counts as offered if a group lists it or another quest names it as its next.
        var offered = world.World.QuestGroups.SelectMany(static group => group.QuestIds)
            .Concat(world.World.Quests.Select(static quest => quest.ChainedId)).ToHashSet();
        // A line can be told by the home base or by a themed week, there as its main line or its
        // sequel.
        var told = world.Records.QuestRules.HomeBaseQuestLines.Concat(world.Records.ThemedWeeks.SelectMany(static week => new[] { week.QuestLine, week.Sequel }))
            .ToHashSet();
        foreach (var (at, line) in world.All<QuestLine>())
            if (!told.Contains(line.Header.Id))
                yield return $"{at} nobody tells this line: neither home_base_quest_lines of quest_config nor a week of backend/themed_weeks.json has it.";
        var described = world.All<QuestConfig.Types.QuestTypeConfig>().ToLookup(static config => config.Part.QuestType, static config => config.Part.GoalTextRef);
        // Without a daily group the set is empty, and the check against a day's purse never
        // applies.
        var ofTheDay = world.Records.Find<QuestGroup>(world.Records.QuestRules.DailyQuests)?.QuestIds.ToHashSet() ?? [];
        foreach (var (at, quest) in world.All<QuestDefinition>())
        {
            if (!offered.Contains(quest.Header.Id)) yield return $"{at} no group of quest_groups has this quest: nobody is ever offered it.";
            // This test has to come before First, which throws for a type without entries. A
            // quest's own goal text goes before that of its type, of which the first entry counts.
            if (!described.Contains(quest.Type)) yield return $"{at} quest_config has no entry for {quest.Type}.";
            else if ((quest.GoalTextRef ?? described[quest.Type].First()) is null)
                yield return $"{at} goal_text is missing, as it is for {quest.Type} in quest_config.";
            // For an unknown kind the limit is null and the comparison false, so the quest isn't
            // reported here.
            if (ofTheDay.Contains(quest.Header.Id) && quest.Target > QuestKind.All.GetValueOrDefault(quest.Type)?.MostADay(world.Records, quest))
                yield return $"{at} target {quest.Target} asks for more dungeons in a day than a full purse pays.";
        }
    }
}
