using Game.Battle.Definitions;

namespace Game.Battle;

/// Authored stats at a level: most grow by a tenth with each. Some have an entry of their own for a star rank.
public static partial class CombatMaths
{
    public const float LevelGrowth = 1.1f;

    private static float LevelFactor(float level) => MathF.Pow(LevelGrowth, level - 1);
    private static T OfStar<T>(T[]? byStar, float starRank, T otherwise) => (int)starRank is var star and > 0 && byStar?.Length >= star ? byStar[star - 1] : otherwise;

    public static float CalculateScaledDamage(PowerDef power, float level, float starRank) => OfStar(power.StarBaseDamage, starRank, power.BaseDamage) * LevelFactor(level);
    public static float CalculateScaledCritDamageMultiplier(PowerDef power, float level, float starRank) => power.CriticalDamage;
    public static float CalculateScaledCritChance(PowerDef power, float level, float starRank) => power.CanLandCriticalHit ? power.CriticalRate : 0;
    public static float CalculateScaledRecoverTime(AbilityDef ability, float level, float starRank) => ability.RecoveryTime;

    public static int CalculateScaledHitpoints(CharacterDef character, float level, float starRank, CharacterVariationsDef? variation) =>
        (int)((CharacterDef.Other(variation)?.Health ?? OfStar(character.StarHealth, starRank, character.Health)) * LevelFactor(level));
    public static float CalculateScaledCharacterArmor(CharacterDef character, float level, float starRank, CharacterVariationsDef? variation) =>
        (CharacterDef.Other(variation)?.Armor ?? (character.StarArmor is { } stars ? OfStar([.. stars.Select(armor => (float)armor)], starRank, character.Armor) : character.Armor)) * LevelFactor(level);
    public static float CalculateScaledBaseSpecialPower(CharacterDef character, float level, float starRank, int specialAbilityLevel) =>
        character.BaseSpecialPower * MathF.Pow(LevelGrowth, specialAbilityLevel + level - 1);
}
