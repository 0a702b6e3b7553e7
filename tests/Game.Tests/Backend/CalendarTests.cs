using Proto.GameData.Quests;

/// What changes with the date.
public sealed class CalendarTests
{
    private static List<QuestDefinition> QuestsOf(BackendPlayer player, ulong group) =>
        [.. player.Inventory.QuestGroupProgress.Single(progress => progress.Id == group).Quests.Select(quest => BackendPlayer.Records.Find<QuestDefinition>(quest.Id)!)];

    [Theory]
    [InlineData(3, 10)]       // quests have just opened
    [InlineData(30, 17)]
    public void Each_day_brings_other_quests_that_can_be_done(int level, int leastSeen)
    {
        var rules = BackendPlayer.Records.World.QuestConfig.Single();
        var player = new BackendPlayer();
        player.Inventory.Player.Level = level;
        player.Wait(24);
        player.Login();
        var (before, seen) = (new List<QuestDefinition>(), new HashSet<QuestDefinition>());
        for (int day = 0; day < 30; day++, before = QuestsOf(player, rules.DailyQuests), player.Wait(24), player.Login())
        {
            var quests = QuestsOf(player, rules.DailyQuests);
            Assert.Equal(5, quests.Count);
            Assert.Empty(quests.Intersect(before));
            Assert.Equal(5, quests.Select(quest => quest.Type).Distinct().Count());
            if (level < 8) Assert.DoesNotContain(quests, quest => quest.Type is QuestType.DungeonsEnded or QuestType.LuckyWheelSpun);
            seen.UnionWith(quests);
        }
        Assert.True(seen.Count >= leastSeen, $"{seen.Count}");
    }
}
