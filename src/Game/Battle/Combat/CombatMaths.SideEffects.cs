using System.Collections.Frozen;
using Game.Battle.Definitions;
using Proto.GameData.GameMode;

namespace Game.Battle;

/// How long side effects last, and what shows them.
public static partial class CombatMaths
{
    private const float ResistanceScale = 20;

    public static readonly FrozenDictionary<SideEffectId, GlobalEffectId> SideEffectVfxMap = new Dictionary<SideEffectId, GlobalEffectId>
    {
        [SideEffectId.Vulnerable] = GlobalEffectId.CharacterVulnerable, [SideEffectId.Dazed] = GlobalEffectId.CharacterDazed,
        [SideEffectId.Frozen] = GlobalEffectId.CharacterFreeze, [SideEffectId.Enraged] = GlobalEffectId.CharacterEnraged,
        [SideEffectId.Protected] = GlobalEffectId.CharacterInvincible, [SideEffectId.Taunted] = GlobalEffectId.CharacterTaunted,
        [SideEffectId.Frightened] = GlobalEffectId.CharacterFrightened, [SideEffectId.Slowed] = GlobalEffectId.CharacterSlowed,
        [SideEffectId.Revenge] = GlobalEffectId.CharacterRevenge, [SideEffectId.Weakened] = GlobalEffectId.CharacterWeakened,
        [SideEffectId.Stunned] = GlobalEffectId.CharacterStunned, [SideEffectId.Chilled] = GlobalEffectId.CharacterChilled,
        [SideEffectId.HealingCurse] = GlobalEffectId.CharacterHealingCurse, [SideEffectId.Vampirism] = GlobalEffectId.CharacterVampirism,
        [SideEffectId.Fortitude] = GlobalEffectId.CharacterFortitude, [SideEffectId.Trapped] = GlobalEffectId.CharacterTrapped,
        [SideEffectId.HealDebuffs] = GlobalEffectId.CharacterHealDebuffs, [SideEffectId.SummonCurse] = GlobalEffectId.CharacterSummonCurse,
        [SideEffectId.Frailty] = GlobalEffectId.CharacterFrailty,
    }.ToFrozenDictionary();

    /// The share of a side effect's time that the character's resistance leaves. Resistance from bonuses counts only partly.
    public static float CalculateMagicalEffectScale(CharacterGo character, float casterLevel, int casterLevelAdd)
    {
        float bare = character.CalculateMagicalDefense(false, true), full = character.CalculateMagicalDefense(false, false);
        float protection = character.LevelScene.GameConfiguration?.DynamicMetaGameSetup?.Gameplay?.SideEffectDurationStatBonusProtectionMultiplier ?? 0;
        float resistance = (bare + (full - bare) * Maths.Clamp01(protection)) / (casterLevel + casterLevelAdd);
        return 1 - resistance / (resistance + ResistanceScale);
    }

    public static float CalculateSideEffectTimer(float attackerLevel, SideEffectRules? rules, PowerDef power) =>
        CalculateSideEffectTimer(attackerLevel, rules, power.SideEffectTimer, power.SideEffectLevelTimeMultiplier, power.SideEffectLevelAdd);

    /// In seconds.
    public static float CalculateSideEffectTimer(float attackerLevel, SideEffectRules? rules, float sideEffectTimer, float sideEffectLevelTimeMultiplier, int sideEffectLevelAdd) =>
        sideEffectTimer + MathF.Max(sideEffectLevelTimeMultiplier, 0) * (MathF.Max(sideEffectLevelAdd + attackerLevel, 1) - 1);
}
