/*
 * Turns heroes into one power number: hitpoints, armor, attack and special power are weighed and
 * added for each hero, and a team gets the sum of its heroes plus the scores of its synergies.
 * CalcShownPower settles the leader and calls CalcHeroesPower, which looks the heroes up in the
 * inventory of the current player and needs that player to be there. CalcTeamPower then gathers
 * the squad passives before it rates a single member, as one hero's passive can raise another. The
 * leader counts twice: for squad passives and for synergies.
 */
using Game.Backend;
using Game.Battle;
using Game.Floor;
using Proto;
using Proto.Player;
using StatBonusDef = Game.Battle.StatBonusDef;

namespace Game.Client;

/// Heroes and teams as one number.
public sealed partial class MetaGameTools
{
    private const float AttackWeight = 5, RangedFactor = 1.3f, ArmorWeight = 1.25f, ToughnessWeight = 0.25f, HeroPowerScale = 3;

    /// The number that every screen shows for a team.
    public static int CalcShownPower(IEnumerable<CharacterTypeId> team, CharacterTypeId chosenLeader)
    {
        // A copy, because CalcHeroesPower removes the empty slots from the list it gets and the
        // caller's team must keep its own.
        List<CharacterTypeId> heroes = [.. team];
        return (int)CalcHeroesPower(heroes, LeaderOf(heroes, chosenLeader), null, null, true);
    }

    /// Whoever was chosen, else the first who can lead.
    public static CharacterTypeId LeaderOf(IReadOnlyList<CharacterTypeId> team, CharacterTypeId chosen) =>
        team.Contains(chosen) && CanLead(chosen) ? chosen : team.FirstOrDefault(CanLead);

    /// <summary>
    /// Owning a passive that works for leaders is enough, whatever its level. A hero the player
    /// does not own cannot lead, and a team without any leader makes LeaderOf answer 0.
    /// </summary>
    public static bool CanLead(CharacterTypeId hero) =>
        Rozaru.Player.Get()?.Inventory?.FindHero(hero)?.PassivesOwned.Any(passive =>
            World.GetPassiveDef(passive.Id)?.EnableWhen == PassiveDef.EnableType.Leader) == true;

    /// Takes the empty slots out of the caller's list.
    public static float CalcHeroesPower(List<CharacterTypeId> heroes, CharacterTypeId heroLeader, IReadOnlyDictionary<ElementalType, int>? elementalEnhancement,
        IList<Synergies.Types.Synergy>? synergies, bool getSynergiesIfNull)
    {
        heroes.RemoveAll(id => id == 0);
        var inventory = Rozaru.Player.Get()!.Inventory;
        // Heroes the player does not own drop out here and add no power of their own, but they
        // stay in `heroes` and so still count towards synergies.
        var members = heroes.Select(inventory.FindHero).OfType<Inventory.Types.Hero>()
            .Select(hero => new TeamMember(hero.Id, hero.Level, hero.StarRank, hero.SpecialAbilityLevel, hero.PassivesOwned)).ToList();
        synergies ??= GetHeroSynergies(heroes, heroLeader, null);
        return CalcTeamPower(members, heroes, heroLeader, elementalEnhancement) + (synergies?.Sum(synergy => synergy.PowerScore) ?? 0);
    }

    private readonly record struct TeamMember(CharacterTypeId Id, int Level, int StarRank, int SpecialAbilityLevel, IList<Inventory.Types.Passive> Passives);

    /// <summary>
    /// Each member must also be in `team`, since the bonuses are looked up by the ids of the team.
    /// </summary>
    private static float CalcTeamPower(List<TeamMember> members, List<CharacterTypeId> team, CharacterTypeId leader,
        IReadOnlyDictionary<ElementalType, int>? elementalEnhancement)
    {
        var bonuses = GetSquadBonuses(members, team, leader);
        float power = 0;
        foreach (var member in members)
        {
            // A member without a definition adds nothing, though its passives have already gone
            // into the bonuses of the others.
            if (World.GetHeroDef(member.Id) is not { } hero || NewCharacterAssets.Instance?.GetCharacterAsset(member.Id, true)?.Def is not { } definition)
                continue;
            // The enhancement is in levels, not in percent: a corrected level of 10 with an
            // enhancement of 2 is rated as 12.
            int level = Rozaru.Player.Get()!.MetaGame!.GetRarityCorrectedHeroLevel(hero.Rarity, member.Level)
                + (elementalEnhancement?.GetValueOrDefault(hero.ElementalType) ?? 0);
            power += CalcHeroPower(definition, level, member.StarRank, member.SpecialAbilityLevel, member.Passives, 1, bonuses[member.Id]);
        }
        return power;
    }

    /// What the passives of a team give its members when it is formed.
    private static Dictionary<CharacterTypeId, StatBonusDef> GetSquadBonuses(List<TeamMember> members, List<CharacterTypeId> team, CharacterTypeId leader)
    {
        // Distinct, since a second entry with the same id would make ToDictionary throw.
        var bonuses = team.Distinct().ToDictionary(id => id, _ => new StatBonusDef());
        foreach (var member in members)
            foreach (var owned in member.Passives)
            {
                if (World.GetPassiveDef(owned.Id) is not { Trigger: PassiveDef.TriggerType.SquadCreation } passive || !HasLevel(passive, owned.Level)) continue;
                // Owned levels count from 1 and the bonuses from 0, so level 1 is passed as 0.
                // HasLevel has ruled out levels outside the list.
                var bonus = PassiveBonuses.GetSquadPassiveStatBonuses(passive, owned.Level - 1, member.Id, member.Id == leader, team);
                if (passive.EffectAppliesTo == PassiveDef.AppliesTo.Owner) bonuses[member.Id].AddBonuses(bonus, 1);
                else if (passive.EffectAppliesTo == PassiveDef.AppliesTo.Squad)
                    foreach (var id in team) bonuses[id].AddBonuses(bonus, 1);
            }
        return bonuses;
    }

    private static bool HasLevel(PassiveDef passive, int level) => level >= 1 && level <= (passive.StatBonuses?.Length ?? 0);

    public static StatBonusDef GetOnCreationPassiveStatBonuses(IEnumerable<Inventory.Types.Passive> passives) => StatBonusTools.GetStatBonuses(passives);

    public static float CalcHeroPower(CharacterDef def, int level, int starRank, int specialAbilityLevel, IEnumerable<Inventory.Types.Passive>? passives,
        float elementalEffectPct, StatBonusDef? miscStatBonuses)
    {
        var bonus = new StatBonusDef();
        if (passives is not null) bonus.AddBonuses(GetOnCreationPassiveStatBonuses(passives), 1);
        if (miscStatBonuses is not null) bonus.AddBonuses(miscStatBonuses, 1);

        // Hitpoints come first because the armor calculation takes them as input.
        float hitpoints = CombatMaths.CalculateScaledHitpointsWithStatBonus(def, bonus, level, starRank, null);
        float armor = CombatMaths.CalculateScaledCharacterArmorWithStatBonus(def, bonus, level, starRank, null, hitpoints);
        // With 1000 hitpoints and 200 armor this is 1250, which adds 312.5 before the final scale
        // and 937.5 after it.
        float toughness = hitpoints + ArmorWeight * armor;
        // Takes no `bonus`: passives and squad bonuses leave this part as it is.
        float special = CombatMaths.CalculateScaledBaseSpecialPower(def, level, starRank, specialAbilityLevel);
        return (special + (AttackPower(def, level, starRank, bonus) + toughness * ToughnessWeight)) * elementalEffectPct * HeroPowerScale;
    }

    /// <summary>
    /// The average damage in a second, critical hits included, times the weights. A hero without a
    /// regular attack gets 0 and is rated by the rest alone.
    /// </summary>
    private static float AttackPower(CharacterDef def, float level, float starRank, StatBonusDef bonus)
    {
        // Heroes that change their shape have an attack for each.
        var ability = def.GetRegularAttackForStatsOutput()
            ?? def.GetAction(def.CharacterVariations.FirstOrDefault(variation => variation.IsDefault)?.RegularAttackId);
        if (ability?.GetPowerDef() is not { } power) return 0;

        // The percent values are fractions: 100 damage with 0.1 and an absolute bonus of 5 gives
        // 115.
        float damage = CombatMaths.CalculateScaledDamage(power, level, starRank) * (bonus.DamagePercent + 1) + bonus.DamageAbs;
        float recover = CombatMaths.CalculateScaledRecoverTime(ability, level, starRank);
        if (recover <= 0) recover = 1;      // a hit a second, where nothing tells
        float critRate = bonus.CriticalRateAbs + CombatMaths.CalculateScaledCritChance(power, level, starRank) * (bonus.CriticalRatePercent + 1);
        float critHit = bonus.CriticalDamageAbs
            + damage * (CombatMaths.CalculateScaledCritDamageMultiplier(power, level, starRank) + 1 + bonus.CriticalDamagePercent);
        // Damage 100, a critical rate of 0.2, critical hits of 150 and 2 seconds to recover give
        // (80 + 30) / 2 = 55, weighed as 275, or 357.5 for a ranged attack.
        return (damage * (1 - critRate) + critRate * critHit) / recover * AttackWeight * (ability.RangedCombat is null ? 1 : RangedFactor);
    }
}
