using Proto;
using Proto.GameData.Features;
using Proto.GameData.Quests;
using Proto.Player.Quests;

namespace LocalBackend;

/// Weeks with a theme follow one another by the calendar, and come again when all have been.
public sealed partial class Backend
{
    private ThemedWeek? ThemeOf(long week) => _world.ThemedWeeks is { Count: > 0 } all ? all[(int)(week % all.Count)] : null;

    /// The wheel and the boards change for everybody; letter and story come once there is a page of events.
    private void SettleThemedWeek()
    {
        long week = WeekOf(Today);
        if (Local.ThemedWeek == week || !HasFeature(FeatureId.Events) || ThemeOf(week) is not { } theme) return;
        Local.ThemedWeek = week;
        foreach (var other in _world.ThemedWeeks) EndStory(other.QuestLine);
        Post(theme.Letter.Clone());
    }

    /// Its rewards come by mail, and what it opened stays open: with the next time it begins anew.
    private void EndStory(ulong id)
    {
        if (Inventory.QuestLineProgress.FirstOrDefault(line => line.Id == id) is not { } line || _world.Find<QuestLine>(id) is not { } record) return;
        if (line.State == QuestLineProgressState.Complete && !Local.FinishedStories.Contains(id)) Local.FinishedStories.Add(id);
        Inventory.QuestLineProgress.Remove(line);
        foreach (var group in record.QuestGroups.Select(FindGroup).OfType<QuestGroupProgress>())
        {
            PostRewards(group);
            Inventory.QuestGroupProgress.Remove(group);
        }
    }
}
