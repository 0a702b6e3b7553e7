using Proto;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// What side effects and summons are worth: by the calibration, a second.
public sealed partial class ActionScorer
{
    private const float LongestLife = 60;       // of a summon that would stay for ever

    private ActionScore CalculateSideEffectScore(CharacterGo target, PowerDef power, float level, PlayerGo player)
    {
        var score = power.SideEffectId == SideEffectId.None ? ActionScore.Zero : ScoreSideEffect(target, power.ConvertBaseSideEffect(), level, player);
        foreach (var effect in power.SideEffects ?? []) score = score.Combine(ScoreSideEffect(target, effect, level, player));
        return score;
    }

    private ActionScore ScoreSideEffect(CharacterGo target, SideEffectDef effect, float level, PlayerGo player)
    {
        if (target.SideEffectComponent.IsImmuneToSideEffect(effect.SideEffectId) || target.ArcheType == ArcheType.Building && effect.RespectArchetype) return ActionScore.Zero;
        float time = CalculateSideEffectTimer(level, player.LevelScene.GameMode.BattleRules.SideEffects, effect.SideEffectTimer, effect.SideEffectLevelTimeMultiplier, effect.SideEffectLevelAdd);
        float missingHealth = 1 - target.HealthNormalised;
        var c = _calibration;
        switch (effect.SideEffectId)
        {
            case SideEffectId.Vulnerable: return Score(offensive: c.VulnerableOffensiveSideEffectScore);
            case SideEffectId.Dazed: return Score(defensive: c.DazedDefensiveSideEffectScore, position: c.DazedPositionScore, moving: c.DazedPositionScoreMoving);
            case SideEffectId.Frozen: return Score(defensive: c.FrozenDefensiveSideEffectScore, position: c.FrozenPositionScore, moving: c.FrozenPositionScoreMoving);
            case SideEffectId.Enraged: return Score(offensive: c.EnragedOffensiveSideEffectScore);
            case SideEffectId.Protected: return Score(defensive: c.ProtectedDefensiveSideEffectScore);
            case SideEffectId.Taunted: return Score(defensive: c.TauntedDefensiveSideEffectScore);
            case SideEffectId.Frightened: return Score(defensive: c.FrightenedDefensiveSideEffectScore, position: c.FrightenedPositionScore);
            case SideEffectId.Slowed: return Score(position: c.SlowedPositionScore, moving: c.SlowedPositionScoreMoving);
            case SideEffectId.Revenge: return Score(offensive: c.RevengeOffensiveSideEffectScore);
            case SideEffectId.Weakened: return Score(defensive: c.WeakenedDefensiveSideEffectScore);
            case SideEffectId.Untargetable: return Score(defensive: c.UntargetableDefensiveSideEffectScore);
            case SideEffectId.Stunned: return Score(defensive: c.StunnedDefensiveSideEffectScore, position: c.StunnedPositionScore, moving: c.StunnedPositionScoreMoving);
            case SideEffectId.Chilled: return Score(defensive: c.ChilledDefensiveSideEffectScore, position: c.ChilledPositionScore, moving: c.ChilledPositionScoreMoving);
            case SideEffectId.HealingCurse:
                return Score(offensive: c.HealingCurseOffensiveSideEffectScore + c.HealingCurseOffensiveSideEffectScorePerMissingHealthFraction * missingHealth);
            case SideEffectId.Vampirism: return Score(defensive: c.VampirismDefensiveSideEffectScore);
            case SideEffectId.Fortitude: return Score(offensive: c.FortitudeOffensiveSideEffectScore, defensive: c.FortitudeDefensiveSideEffectScore);
            case SideEffectId.Trapped:
                return Score(offensive: c.TrappedOffensiveSideEffectScore, position: c.TrappedPositionScore + (HasMoveAbility(target) ? c.TrappedPositionScoreMoveAbility : 0),
                    moving: c.TrappedPositionScoreMoving);
            case SideEffectId.HealDebuffs:
                var healed = Score(defensive: c.HealDebuffsDefensiveSideEffectScore);
                healed.HealingScore = c.HealDebuffsHealingScorePerDebuff * target.SideEffectComponent.CountSideEffects(SideEffectId.Debuffs);
                return healed;
            case SideEffectId.SummonCurse:
                if (effect.SideEffectParams?.Summon is not { } summon) return ActionScore.Zero;
                return CalculateSummonScore(summon, level).Multiply(Maths.Clamp01(c.SummonCurseScoreBaseProb + time * c.SummonCurseScoreScaledProb * missingHealth));
            case SideEffectId.Speed: return Score(position: c.SpeedPositionSideEffectScore, moving: c.SpeedPositionSideEffectScoreMoving);
            case SideEffectId.Frailty: return Score(defensive: c.FrailtyDefensiveSideEffectScore);
            default: return ActionScore.Zero;
        }

        ActionScore Score(float offensive = 0, float defensive = 0, float position = 0, float moving = 0) => new()
        {
            OffensiveSideEffectScore = offensive * time, DefensiveSideEffectScore = defensive * time, PositioningScore = (position + (target.IsMoving() ? moving : 0)) * time,
        };
    }

    private static bool HasMoveAbility(CharacterGo target) => Moves(target.RegularAttack) || Moves(target.SpecialAbility);
    private static bool Moves(AbilityDef? ability) => ability is not null && (ability.GetAbilityTags() & AbilityTags.MovesUser) != 0;

    private ActionScore CalculateSummonScore(SummonDef summon, float casterLevel)
    {
        float drain = summon.Overrides is [{ HealthDrainMultiplier: >= 0 and var own }, ..] ? own : 1;
        return CalculateSummonScore(summon.CharacterId, summon.Count, summon.LevelAdd + summon.LevelMultiply * (summon.Level > 0 ? summon.Level : casterLevel), drain);
    }

    private ActionScore CalculateSummonScore(CharacterTypeId type, int count, float level, float drainFactor)
    {
        if (type == 0 || NewCharacterAssets.Instance?.GetCharacterAsset(type, false)?.Def is not { } character) return ActionScore.Zero;
        float drain = CalculateScaledHitpointDrainPercent(character, level, 1) * drainFactor;
        float life = drain > 0 ? _calibration.SummonLifeMultiplier / drain : _calibration.SummonLifeMultiplier * LongestLife;
        float damage = 0;
        if (character.RegularAttack is { } attack && attack.GetPowerDef() is { } power)
        {
            damage = CalculateScaledDamage(power, level, 1);
            if (CalculateScaledRecoverTime(attack, level, 1) is > 0 and var recovery) damage /= recovery;
        }
        return new ActionScore { DamageScore = damage * life * count, HealingScore = count * CalculateScaledHitpoints(character, level, 1, null) * _calibration.SummonDamageSpongeMultiplier };
    }
}
