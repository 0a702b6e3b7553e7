/*
 * Computes how long side effects last, and maps them to the global effects that show them.
 * CalculateSideEffectTimer lengthens the authored time by level, and CalculateMagicalEffectScale
 * gives the share that resistance leaves. Neither applies the other.
 */
using System.Collections.Frozen;
using Proto.GameData.GameMode;

namespace Game.Battle;

/// How long side effects last, and what shows them.
public static partial class CombatMaths
{
    private const float ResistanceScale = 20;

    /// <summary>
    /// Side effects that show nothing have no entry, so a lookup must expect a miss.
    /// </summary>
    public static readonly FrozenDictionary<SideEffectId, GlobalEffectId> SideEffectVfxMap =
        SideEffectKind.All.Where(known => known.Value.Effect is not (null or GlobalEffectId.None))
            .ToFrozenDictionary(known => known.Key, known => known.Value.Effect!.Value);

    /// The share of a side effect's time that the character's resistance leaves. Resistance from bonuses counts only partly.
    public static float CalculateMagicalEffectScale(CharacterGo character, float casterLevel, int casterLevelAdd)
    {
        // The difference is what bonuses add. Bare 100, full 200, protection 0.5 and caster level
        // 10 give 150 / 10 = 15, which leaves 1 - 15 / 35, about 0.57.
        float bare = character.CalculateMagicalDefense(false, true), full = character.CalculateMagicalDefense(false, false);
        float protection = character.LevelScene.GameConfiguration?.DynamicMetaGameSetup?.Gameplay?.SideEffectDurationStatBonusProtectionMultiplier ?? 0;
        float resistance = (bare + (full - bare) * Maths.Clamp01(protection)) / (casterLevel + casterLevelAdd);
        return 1 - resistance / (resistance + ResistanceScale);
    }

    /// <summary>
    /// Time 5, multiplier 0.5, level add 2 and level 3 give 5 + 0.5 * 4 = 7. It can't fall below
    /// the authored time.
    /// </summary>
    public static float CalculateSideEffectTimer(float attackerLevel, SideEffectRules? rules, PowerDef power) =>
        CalculateSideEffectTimer(attackerLevel, rules, power.SideEffectTimer, power.SideEffectLevelTimeMultiplier, power.SideEffectLevelAdd);

    /// In seconds.
    public static float CalculateSideEffectTimer(float attackerLevel, SideEffectRules? rules, float sideEffectTimer, float sideEffectLevelTimeMultiplier,
        int sideEffectLevelAdd) =>
        sideEffectTimer + MathF.Max(sideEffectLevelTimeMultiplier, 0) * (MathF.Max(sideEffectLevelAdd + attackerLevel, 1) - 1);
}
