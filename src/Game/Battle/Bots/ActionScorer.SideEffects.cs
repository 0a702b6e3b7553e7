/*
 * Puts a number on the lasting effects of a power and on summoned characters.
 * CalculateSideEffectScore adds up the effects of a power on one target; most of the worth comes
 * from a table of kinds and grows with the duration, while a summoning curse is valued by the
 * character that it would bring. CalculateSummonScore estimates what such a character deals and
 * absorbs during its life, and the spell scoring uses it directly for summon spells.
 */
using Proto;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// What side effects and summons are worth: by the calibration, a second.
public sealed partial class ActionScorer
{
    private const float LongestLife = 60;       // of a summon that would stay for ever

    private ActionScore CalculateSideEffectScore(CharacterGo target, PowerDef power, float level, PlayerGo player)
    {
        // A power can carry one effect in its own fields and more in a list; both count, and a
        // missing list counts as empty.
        var score = power.SideEffectId == SideEffectId.None ? ActionScore.Zero : ScoreSideEffect(target, power.ConvertBaseSideEffect(), level, player);
        foreach (var effect in power.SideEffects ?? []) score = score.Combine(ScoreSideEffect(target, effect, level, player));
        return score;
    }

    private ActionScore ScoreSideEffect(CharacterGo target, SideEffectDef effect, float level, PlayerGo player)
    {
        // Effects that cannot take hold are worth nothing: the target is immune, or it is a
        // building and the effect respects archetypes.
        if (target.SideEffectComponent.IsImmuneToSideEffect(effect.SideEffectId) || target.ArcheType == ArcheType.Building && effect.RespectArchetype)
            return ActionScore.Zero;
        float time = CalculateSideEffectTimer(level, player.LevelScene.GameMode.BattleRules.SideEffects, effect.SideEffectTimer,
            effect.SideEffectLevelTimeMultiplier, effect.SideEffectLevelAdd);
        if (effect.SideEffectId == SideEffectId.SummonCurse) return ScoreCurse(target, effect, level, time);
        // A kind without an entry, or one that has no worth for this target, scores zero.
        if (SideEffectKind.All.GetValueOrDefault(effect.SideEffectId)?.WorthTo(_calibration, target) is not { } worth) return ActionScore.Zero;
        // Worth is by the second except for healing, which is taken once. An offensive worth of 3
        // over 4 seconds gives 12. The moving part is added only if the target is moving now.
        return new ActionScore
        {
            OffensiveSideEffectScore = worth.Offensive * time, DefensiveSideEffectScore = worth.Defensive * time, HealingScore = worth.Healing,
            PositioningScore = (worth.Position + (target.IsMoving() ? worth.Moving : 0)) * time,
        };
    }

    /// <summary>
    /// The summon counts only as far as the target is likely to fall. With base 0.2, scale 0.1, 5
    /// seconds and 40% health left: 0.2 + 5 * 0.1 * 0.6 = 0.5. At full health only the base
    /// remains, and the clamp stops at 1.
    /// </summary>
    private ActionScore ScoreCurse(CharacterGo target, SideEffectDef effect, float level, float time) =>
        effect.SideEffectParams?.Summon is not { } summon ? ActionScore.Zero
        : CalculateSummonScore(summon, level)
            .Multiply(Maths.Clamp01(_calibration.SummonCurseScoreBaseProb + time * _calibration.SummonCurseScoreScaledProb * (1 - target.HealthNormalised)));

    internal static bool HasMoveAbility(CharacterGo target) => Moves(target.RegularAttack) || Moves(target.SpecialAbility);
    private static bool Moves(AbilityDef? ability) => ability is not null && (ability.GetAbilityTags() & AbilityTags.MovesUser) != 0;

    private ActionScore CalculateSummonScore(SummonDef summon, float casterLevel)
    {
        // Only the first override is read; if it is missing or negative the drain stays as it is.
        float drain = summon.Overrides is [{ HealthDrainMultiplier: >= 0 and var own }, ..] ? own : 1;
        // A level of its own replaces the caster's. With LevelAdd 1, LevelMultiply 0.5 and caster
        // level 8, the summon has level 5.
        return CalculateSummonScore(summon.CharacterId, summon.Count,
            summon.LevelAdd + summon.LevelMultiply * (summon.Level > 0 ? summon.Level : casterLevel), drain);
    }

    private ActionScore CalculateSummonScore(CharacterTypeId type, int count, float level, float drainFactor)
    {
        // An unknown type, or assets that are not loaded, score zero instead of failing.
        if (type == 0 || NewCharacterAssets.Instance?.GetCharacterAsset(type, false)?.Def is not { } character) return ActionScore.Zero;
        float drain = CalculateScaledHitpointDrainPercent(character, level, 1) * drainFactor;
        // Life is the inverse of the drain: with a multiplier of 1, a drain of 0.05 gives 20.
        // Without drain the division is impossible, so the fixed longest life stands in.
        float life = drain > 0 ? _calibration.SummonLifeMultiplier / drain : _calibration.SummonLifeMultiplier * LongestLife;
        float damage = 0;
        if (character.RegularAttack is { } attack && attack.GetPowerDef() is { } power)
        {
            damage = CalculateScaledDamage(power, level, 1);
            // Turns damage per hit into damage per second: 30 with a recovery of 1.5 gives 20.
            // Without a positive recovery time the hit itself is used.
            if (CalculateScaledRecoverTime(attack, level, 1) is > 0 and var recovery) damage /= recovery;
        }
        // Hit points count as healing, since a summon soaks up damage meant for others. They do
        // not depend on its life, while damage does.
        return new ActionScore { DamageScore = damage * life * count,
            HealingScore = count * CalculateScaledHitpoints(character, level, 1, null) * _calibration.SummonDamageSpongeMultiplier };
    }
}
