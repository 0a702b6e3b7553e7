namespace Game.Floor;

public sealed partial class QuestGroupWrapper
{
    /// 0 for a quest that was given none.
    public int GetTotalizerPoints(ulong questId) => _questPointsById.GetValueOrDefault(questId);
}
