/*
 * Index quest records when they are initialised, so that later questions need a dictionary lookup
 * and no search. Both wrappers fill their tables in OnInit from Data.
 */
using Proto.GameData.Quests;
using Proto.Vantor;

namespace Game.Floor;

/// What each type of quest says and shows.
public sealed class QuestConfigWrapper : AssetWrapper<QuestConfig>
{
    private readonly Dictionary<QuestType, TextRef> _questPointsById = [];
    private readonly Dictionary<QuestType, QuestConfig.Types.QuestTypeShowMeAction> _questTypeShowMeActions = [];

    protected override void OnInit()
    {
        foreach (var config in Data.QuestConfigs)
        {
            // A config may lack either part and then gets no entry in that table. Add throws if
            // two configs give the same part for one quest type.
            if (config.GoalTextRef is { } text) _questPointsById.Add(config.QuestType, text);
            if (config.ShowMeAction is { } action) _questTypeShowMeActions.Add(config.QuestType, action);
        }
    }

    /// <summary>
    /// Falls back to a visible placeholder, so callers get a text even for a type without one.
    /// </summary>
    public TextRef GetTextRef(QuestType type) => _questPointsById.GetValueOrDefault(type) ?? new TextRef { RawText = "QUEST TYPE NOT FOUND" };
    public QuestConfig.Types.QuestTypeShowMeAction? GetShowMeAction(QuestType type) => _questTypeShowMeActions.GetValueOrDefault(type);
}

/// The points that each quest of a group is worth.
public sealed partial class QuestGroupWrapper : AssetWrapper<QuestGroup>
{
    private Dictionary<ulong, int> _questPointsById = [];

    protected override void OnInit()
    {
        // Points pair with quests by position. Two points for three quests leave the third quest
        // without an entry, while three points for two quests throw here, before an index could
        // run past the quest ids.
        if (Data.TotalizerPoints.Count > Data.QuestIds.Count)
            throw new InvalidDataException($"{PrintableName} has {Data.TotalizerPoints.Count} points for {Data.QuestIds.Count} quests.");
        _questPointsById = new Dictionary<ulong, int>(Data.QuestIds.Count);
        // Add throws if a quest id repeats among those that have points.
        for (int i = 0; i < Data.TotalizerPoints.Count; i++) _questPointsById.Add(Data.QuestIds[i], Data.TotalizerPoints[i]);
    }
}
