/*
 * Turns an ability's stats, for a given character, level and star rank, into text. CreateString
 * has the output built and prints it; the nested data class holds one pair for each stat type and
 * hands out its value, text or label.
 */
using Game.Battle;
using Game.Floor;

namespace Game.Client;

public static partial class StatsOutputTools
{
    public static string CreateString(AbilityDef abilityDef, CharacterDef characterDef, int gameplayLevel, int displayLevel, float starRank,
        StatBonusDef statBonuses) =>
        CreateStatsOutput(abilityDef, characterDef, gameplayLevel, displayLevel, starRank, statBonuses, false).ToString();

    public sealed partial class StatsOutputData
    {
        /// <summary>
        /// A stat that was not added reads as 0; the two members below have no such fallback.
        /// </summary>
        public float GetValue(StatType type) => GetStatPair(type)?.Value.Value ?? 0;
        public string GetValueString(StatType type) => _statValues[type].Value.GetLocalizedString();
        public void SetupLocalizedName(LocalizedTextLabel label, StatType type) => _statValues[type].SetupLocalizedName(label);

        /// <summary>
        /// Takes the format before the value and only swaps them for the overload below.
        /// </summary>
        public StatsPair Add(StatType type, string? format, float value, LocalizedKey? key, CardSetup.FormatType cardFormat) =>
            Add(type, value, format, key, cardFormat);

        public StatsPair Add(StatType type, float value, string? format, LocalizedKey? key, CardSetup.FormatType cardFormat) =>
            Add(type, new StatsPair(type, format, value, key, cardFormat));
    }
}
