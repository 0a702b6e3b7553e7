/*
 * Gives a difficulty its localized name, in red for 3, in orange for 2 and uncoloured for other
 * numbers.
 */
using Game.Floor;

namespace Game.Meta;

public static class QuestGoalExtension
{
    /// The harder, the warmer.
    public static string CampaignDifficultyToString(int difficulty)
    {
        string name = LocalizationGlobals.GetLocalizedDifficulty(difficulty);
        return difficulty switch { 3 => TextTools.Color(name, Color.Red), 2 => TextTools.Color(name, "#FFA500FF"), _ => name };
    }
}
