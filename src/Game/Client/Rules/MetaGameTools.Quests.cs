/*
 * Counts what a player can collect from quests, for badges. A quest line counts 1 during its intro
 * or outro; otherwise its current group goes to GetQuestPendingCollectCount, which adds up
 * finished quests and reached checkpoints. Progress comes from the inventory and definitions from
 * the game data, joined by id through AssetOf.
 */
using Game.Floor;
using Proto.Extensions;
using Proto.GameData.Quests;
using Proto.GameData.Totalizer;
using Proto.Player.Quests;
using LineState = Proto.Player.Quests.QuestLineProgressState;
using QuestState = Proto.GameData.Quests.QuestProgressState;

namespace Game.Client;

/// What quests have ready for the player.
public sealed partial class MetaGameTools
{
    public QuestGroupProgress? GetQuestGroupProgress(ulong groupId) => Inventory.QuestGroupProgress.Find(groupId, static (group, id) => group.Id == id);
    public QuestLineProgress? GetQuestLineProgress(ulong id) => Inventory.QuestLineProgress.Find(id, static (line, id) => line.Id == id);

    public int CalculateQuestLineBadgeCount()
    {
        int count = 0;
        foreach (var line in Inventory.QuestLineProgress.Each()) count += CalculateQuestLineBadgeCount(line);
        return count;
    }

    /// A story that waits to be told counts too.
    public int CalculateQuestLineBadgeCount(QuestLineProgress line) =>
        line.State is LineState.Intro or LineState.Outro ? 1 : GetQuestPendingCollectCount([line.CurrentGroupId]);

    /// <summary>
    /// Groups without progress in the inventory are passed over, so ids of groups not yet begun may
    /// be given.
    /// </summary>
    public int GetQuestPendingCollectCount(ReadOnlySpan<ulong> groupIds)
    {
        int count = 0;
        foreach (ulong id in groupIds)
        {
            if (GetQuestGroupProgress(id) is not { } group) continue;
            // Checkpoints need both the progress and the group's record; where one is missing, the
            // quests below still count.
            if (group.TotalizerProgress is { } points && AssetOf<QuestGroup>(id) is { } record) count += GetTotalizerCollectCount(points, record.TotalizerId);
            foreach (var quest in group.Quests.Each())
                if (quest.State == QuestState.PendingCollect || quest.State == QuestState.Active && HasPlayedLongEnough(quest.Id)) count++;
        }
        return count;
    }

    public int GetTotalizerCollectCount(Proto.Totalizer.Progress progress, ulong totalizerId)
    {
        if (AssetOf<Totalizer>(totalizerId) is not { } totalizer) return 0;
        int count = 0;
        // A checkpoint is known by its points: with 50 points, checkpoints at 20, 40 and 60, and
        // 20 collected, the count is 1.
        foreach (var checkpoint in totalizer.Checkpoints.Each())
            if (checkpoint.Points <= progress.Points && !progress.CollectedCheckpointPoints.Contains(checkpoint.Points)) count++;
        return count;
    }

    /// Minutes are counted here, before the backend knows of them.
    private static bool HasPlayedLongEnough(ulong questId) =>
        AssetOf<QuestDefinition>(questId) is { Type: QuestType.MinutesPlayed } quest
        && (int)((Rozaru.SaveGame.Get()?.Load().PlayTime?.SecondsPlayedToday ?? 0) / 60) >= quest.Target;

    /// <summary>
    /// Null while the game data is not there, and for an id that yields no asset of this type.
    /// </summary>
    private static T? AssetOf<T>(ulong id) where T : class, Google.Protobuf.IMessage =>
        Rozaru.GameData.Get() is { } assets && assets.GetAssetRaw<T>(id, out var found) ? found : null;
}
