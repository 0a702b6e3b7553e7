/*
 * Rates a spell by its predicted effect on each target, per point of mana. CalculateSpellScore
 * finds the average number of hits per target, lets ScorePower value a single hit, and applies the
 * custom rules before it sums up the targets. Summons are added on top, and the sum is divided by
 * the mana cost. CalculateActionScore then weighs the five kinds by personality and reports the
 * result to the historical scoring, so the memory holds personal scores and not raw ones.
 */
using Game.Backend;
using Proto.Config;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// What a spell is worth on those whom it will hit, for its mana.
public sealed partial class ActionScorer(string id, BotGameplayPersonality personality, BotCalibration calibration) : ActionPickerModuleBase(id)
{
    private readonly BotGameplayPersonality.Types.BotActionScoreModification _scoreModifiers = personality.ScoreModifiers;
    private readonly BotCalibration _calibration = calibration;

    public ActionScore CalculateActionScore(in BotAction action, ActionSource source, PlayerGo player, ActionCustomRules customRules,
        ActionHistoricalScoring? historicalScoring, List<CharacterGo>? predictedTargets, int hierarchyLevel)
    {
        // A missing list means that nothing was predicted. An empty list goes on, as a summon
        // spell has worth without targets.
        if (predictedTargets is null) return ActionScore.Zero;
        switch (action.Action)
        {
            case BotAction.ActionType.CastSpell:
                var score = CalculateSpellScore(source, player, customRules, predictedTargets);
                score.DamageScore *= _scoreModifiers.DamageScoreMultiplier;
                score.HealingScore *= _scoreModifiers.HealingScoreMultiplier;
                score.OffensiveSideEffectScore *= _scoreModifiers.OffensiveSideEffectScoreMultiplier;
                score.DefensiveSideEffectScore *= _scoreModifiers.DefensiveSideEffectScoreMultiplier;
                score.PositioningScore *= _scoreModifiers.PositioningScoreMultiplier;
                historicalScoring?.OnActionScoreCalculated(source, hierarchyLevel, score);
                return score;
            case BotAction.ActionType.HeroSpecialAbility: throw new NotImplementedException("Scoring of Hero special abilities is not implemented yet");
            default: return ActionScore.Zero;
        }
    }

    /// <summary>
    /// A spell that is not found in the inventory, or a player without one, counts as level 1 on
    /// the branch that is not the client's.
    /// </summary>
    private static int LevelOf(PlayerGo player, Proto.SpellTypeId spell) =>
        player.IsClient ? player.GetSpellLevelFromInventory(spell) : player.Inventory?.FindSpell(spell)?.Level ?? 1;

    private ActionScore CalculateSpellScore(ActionSource source, PlayerGo player, ActionCustomRules customRules, List<CharacterGo> targets)
    {
        var spell = source.Spell!.Def;
        float level = LevelOf(player, spell.Id);
        var sum = ActionScore.Zero;
        if (spell.GetPowerDef() is { } power)
        {
            float hits = CalculateTargetHitMultiplier(spell, power, targets.Count);
            foreach (var target in targets)
            {
                // The caps in ScorePower apply to a single hit; the multiplication comes after
                // them, so several hits may add up to more than the target has left.
                var score = ScorePower(target, power, level, player).Multiply(hits);
                if (spell.Tornado is { } tornado && CanBeMoved(target, power))
                {
                    // Pulling is not stronger for several hits, so the factor stops at 1; below 1
                    // it shares the duration among the targets.
                    float time = MathF.Min(hits, 1) * tornado.Duration;
                    score.PositioningScore += time * _calibration.TornadoPositionScore;
                    if (target.IsMoving()) score.PositioningScore += time * _calibration.TornadoPositionScoreMoving;
                }
                // Rules see the score of one target with its hits counted in, but still without
                // mana and personality.
                foreach (var rule in customRules.GetRulesUsedThisCycle()) rule.ModifyActionScoreForTarget(source, player, target, ref score);
                sum = sum.Combine(score);
            }
        }
        if (spell.Summon is { CharacterId.Length: > 0 } summon)
            sum = sum.Combine(CalculateSummonScore(NewCharacterAssets.CharacterTypeIdConverter(summon.CharacterId), summon.CharacterCount, level, 1));
        // A cost below 1 counts as 1, which avoids a division by zero for free spells. A sum of
        // 120 for 4 mana gives 30.
        return sum.Multiply(1f / Math.Max(spell.ManaCost, 1));
    }

    private static bool CanBeMoved(CharacterGo target, PowerDef power) => !power.RespectArchetype || target.ArcheType != ArcheType.Building;

    private ActionScore ScorePower(CharacterGo target, PowerDef power, float level, PlayerGo player)
    {
        var score = ActionScore.Zero;
        float damage = CalculateScaledDamage(power, level, 1), healing = CalculateScaledHealing(power, level, 1);
        float charge = CalculateScaledChargeGain(power, level, 1), armor = CalculateScaledArmor(power, level, 1);
        // Damage beyond the hit points left is worth nothing: 300 on a target with 120 counts as
        // 120. Healing is capped by the missing hit points in the same way.
        if (damage > 0) score.DamageScore += MathF.Min(damage, target.Hitpoints);
        if (healing > 0) score.HealingScore += MathF.Min(healing, target.MaxHitpoints - target.Hitpoints);
        // Only the part of the charger that is still empty can be filled: a gain of 0.5 on a
        // charge of 0.8 counts as 0.2.
        if (charge > 0) AddCharge(ref score, MathF.Min(charge, 1 - target.GetSpecialCharger().ChargeNormalized));
        // Armor counts only as far as it exceeds what the target has: 50 on 30 is worth 20, and 20
        // on 30 nothing.
        if (armor > 0) score.HealingScore += MathF.Max(armor - target.Armor, 0);
        score = score.Combine(CalculateSideEffectScore(target, power, level, player));

        if (power.KnockBackDistance > 0 && CanBeMoved(target, power) && !target.SideEffectComponent.HasSideEffect(SideEffectId.Trapped))
            score.PositioningScore += power.KnockBackDistance * _calibration.PositionScorePerKnockbackDistance;
        if (power.Harvest is not { } harvest || damage <= 0) return score;

        // The damage here is limited by the harvest's own cap and not by the target's hit points.
        // Fixed 5, fraction 0.2, damage 400 and cap 300 give 5 + 0.2 * 300 = 65, before the
        // multiplier.
        float harvested = _calibration.DamageHarvestMultiplier
            * (harvest.FixedAmount + harvest.DamageConversionFraction * MathF.Min(damage, harvest.ConvertedDamageCap));
        if (harvest.Product == HarvestReceiverDef.HarvestResourceType.Charge) AddCharge(ref score, harvested);
        else if (harvest.Product == HarvestReceiverDef.HarvestResourceType.Hitpoints) score.HealingScore += harvested;
        return score;
    }

    /// <summary>
    /// Charge serves attack and support alike, so one gain raises both kinds; 1 stands for a full
    /// charge.
    /// </summary>
    private void AddCharge(ref ActionScore score, float gain)
    {
        score.DamageScore += gain * _calibration.DamageScoreForTotalChargeGain;
        score.HealingScore += gain * _calibration.HealingScoreForTotalChargeGain;
    }

    /// How often the spell hits each of them.
    private float CalculateTargetHitMultiplier(SpellDef spell, PowerDef power, int targets)
    {
        // Keeps the divisions below from dividing by zero.
        if (targets == 0) return 0;
        float hits = spell.Periodic is { } periodic
            ? MathF.Max(_calibration.PeriodicMinTriggerNum, _calibration.PeriodicTriggerNumMultiplier * periodic.Triggers) : 1;
        bool targetsCharacters = spell.GetTargetsCharacters();
        // Up to here `hits` counts triggers; now it becomes hits over all targets. A cap below 1
        // means no cap. With one trigger, a cap of 2 and 5 targets there are 2 hits, or 0.4 for
        // each target.
        if (targetsCharacters) hits *= spell.TargetCap < 1 ? targets : Math.Min(spell.TargetCap, targets);
        // One hit per target at most, so the total cannot exceed their number, however many
        // triggers there are.
        if (spell.Periodic is { OnlyDamageOnce: true }) hits = MathF.Min(hits, targets);
        if (!power.IsAoe) return hits / targets;

        float share = AREAS[spell.RangeFilter] is > 0 and var area ? AREAS[power.RangeFilter] / area : 1;
        // The ratio of ranges is squared because area grows with the square. When characters are
        // aimed at, the one struck is certain and only the others depend on the share: with share
        // 0.5, 5 targets and 2 hits, 2 * (0.25 * 4 + 1) / 5 = 0.8 each.
        return hits * (targetsCharacters ? share * share * (targets - 1) + 1 : share * share * targets) / targets;
    }
}
