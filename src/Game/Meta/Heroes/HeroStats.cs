/*
 * Computes the numbers that describe a hero in battle, from his definition, level, stars and
 * learned passives. Of gives the totals at his present state, while Growth compares two
 * neighbouring levels for display. Both look up the character asset themselves and keep no state.
 */
using Game.Battle;
using Game.Client;
using Game.Floor;
using Proto;
using StatType = Game.Client.StatsOutputTools.StatsOutputData.StatType;
using Hero = Proto.Player.Inventory.Types.Hero;

namespace Game.Meta;

/// What a hero brings to a battle, with everything that he has learned for good.
public readonly record struct HeroStats(float Power, float Health, float Dps, float Armor)
{
    /// <summary>
    /// Dps takes this number when the definition has no regular attack, and no damage bonus is
    /// applied to it.
    /// </summary>
    private const float NoAttack = 12345;

    /// <summary>
    /// All four numbers are 0 when the asset or the rules are missing.
    /// </summary>
    public static HeroStats Of(Hero hero, Rarity rarity)
    {
        if (NewCharacterAssets.Instance?.GetCharacterAsset(hero.Id, true)?.Def is not { } def || Rozaru.Player.Get()?.MetaGame is not { } rules) return default;
        int level = rules.GetRarityCorrectedHeroLevel(rarity, hero.Level);
        var bonus = StatBonusTools.GetStatBonuses(hero.PassivesOwned);
        // Worked out before the rest because the armor calculation takes the health as input.
        float health = CombatMaths.CalculateScaledHitpointsWithStatBonus(def, bonus, level, hero.StarRank, null);
        return new HeroStats(
            MetaGameTools.CalcHeroPower(def, level, hero.StarRank, hero.SpecialAbilityLevel, hero.PassivesOwned, 1, null),
            health,
            def.GetRegularAttackForStatsOutput() is { } attack
                ? InspectHeroFullScreenModal.CalculateTweakedDpsValue(attack, level, hero.StarRank) * (1 + bonus.DamagePercent) : NoAttack,
            CombatMaths.CalculateScaledCharacterArmorWithStatBonus(def, bonus, level, hero.StarRank, null, health));
    }

    /// What he could do a level ago, with what has come since.
    public static StatsOutputTools.StatsOutputData? Growth(Hero hero)
    {
        if (NewCharacterAssets.Instance?.GetCharacterAsset(hero.Id, true)?.Def is not { } def) return null;
        // The hero must already have his new level: at level 10 this compares 9 with 10. Stars and
        // passives are the present ones on both sides, so only the level makes the difference.
        var before = At(hero.Level - 1);
        before.SetBenefitsFromDiff(At(hero.Level));
        return before;

        StatsOutputTools.StatsOutputData At(int level) =>
            StatsOutputTools.CreateStatsOutput(def, hero.Id, level, StatBonusTools.GetStatBonuses(hero.PassivesOwned), hero.StarRank)
                .Filter([StatType.Health, StatType.Damage, StatType.Defense, StatType.Protection])!;
    }
}
