using static Game.Battle.AimAssistDef;

namespace Game.Battle;

public static partial class Targeting
{
    public static void SortMatches(CharacterGo? source, SortingType sortMethod, bool sortByPriority, int maxCount, ref List<CharacterGo> matches)
    {
        _candidates.Clear();
        _candidates.AddRange(matches);
        SortAndFilter(_candidates, GetTargetingFilter<AnyTargetFilter>(), source, sortMethod, sortByPriority, maxCount, ref matches);
        _candidates.Clear();
    }
}
