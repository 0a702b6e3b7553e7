using Game.Floor;
using Proto.GameData.Quests;
using Proto.GameData.Totalizer;
using Proto.Player.Quests;
using LineState = Proto.Player.Quests.QuestLineProgressState;
using QuestState = Proto.GameData.Quests.QuestProgressState;

namespace Game.Client;

/// What quests have ready for the player.
public sealed partial class MetaGameTools
{
    public QuestGroupProgress? GetQuestGroupProgress(ulong groupId) => Inventory.QuestGroupProgress.FirstOrDefault(group => group.Id == groupId);

    /// The town asks every frame: no enumerator.
    public QuestLineProgress? GetQuestLineProgress(ulong id)
    {
        for (int i = 0; i < Inventory.QuestLineProgress.Count; i++)
            if (Inventory.QuestLineProgress[i].Id == id) return Inventory.QuestLineProgress[i];
        return null;
    }

    public int CalculateQuestLineBadgeCount() => Inventory.QuestLineProgress.Sum(CalculateQuestLineBadgeCount);

    /// A story that waits to be told counts too.
    public int CalculateQuestLineBadgeCount(QuestLineProgress line) => line.State is LineState.Intro or LineState.Outro ? 1 : GetQuestPendingCollectCount([line.CurrentGroupId]);

    public int GetQuestPendingCollectCount(ReadOnlySpan<ulong> groupIds)
    {
        int count = 0;
        foreach (ulong id in groupIds)
        {
            if (GetQuestGroupProgress(id) is not { } group) continue;
            if (group.TotalizerProgress is { } points && AssetOf<QuestGroup>(id) is { } record) count += GetTotalizerCollectCount(points, record.TotalizerId);
            count += group.Quests.Count(quest => quest.State == QuestState.PendingCollect || quest.State == QuestState.Active && HasPlayedLongEnough(quest.Id));
        }
        return count;
    }

    public int GetTotalizerCollectCount(Proto.Totalizer.Progress progress, ulong totalizerId) =>
        AssetOf<Totalizer>(totalizerId)?.Checkpoints.Count(checkpoint => checkpoint.Points <= progress.Points && !progress.CollectedCheckpointPoints.Contains(checkpoint.Points)) ?? 0;

    /// Minutes are counted here, before the backend knows of them.
    private static bool HasPlayedLongEnough(ulong questId) =>
        AssetOf<QuestDefinition>(questId) is { Type: QuestType.MinutesPlayed } quest
        && (int)((Rozaru.SaveGame.Get()?.Load().PlayTime?.SecondsPlayedToday ?? 0) / 60) >= quest.Target;

    private static T? AssetOf<T>(ulong id) where T : class, Google.Protobuf.IMessage => Rozaru.GameData.Get() is { } assets && assets.GetAssetRaw<T>(id, out var found) ? found : null;
}
