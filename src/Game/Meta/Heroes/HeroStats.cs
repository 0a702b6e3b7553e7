using Game.Battle;
using Game.Battle.Definitions;
using Proto;
using Hero = Proto.Player.Inventory.Types.Hero;

namespace Game.Meta;

/// What a hero brings to a battle, with everything that he has learned for good.
public readonly record struct HeroStats(float Power, float Health, float Dps, float Armor)
{
    private const float NoAttack = 12345;

    public static HeroStats Of(Hero hero, Rarity rarity)
    {
        if (NewCharacterAssets.Instance?.GetCharacterAsset(hero.Id, true)?.Def is not { } def || Rozaru.Player.Get()?.MetaGame is not { } rules) return default;
        int level = rules.GetRarityCorrectedHeroLevel(rarity, hero.Level);
        var bonus = MetaGameTools.GetOnCreationPassiveStatBonuses(hero.PassivesOwned);
        float health = CombatMaths.CalculateScaledHitpoints(def, level, hero.StarRank, null) * (1 + bonus.HitpointsPercent) + bonus.HitpointsAbs;
        return new HeroStats(
            MetaGameTools.CalcHeroPower(def, level, hero.StarRank, hero.SpecialAbilityLevel, hero.PassivesOwned, 1, null),
            (int)health,
            def.GetRegularAttackForStatsOutput() is { } attack ? InspectHeroFullScreenModal.CalculateTweakedDpsValue(attack, level, hero.StarRank) * (1 + bonus.DamagePercent) : NoAttack,
            CombatMaths.CalculateScaledCharacterArmor(def, level, hero.StarRank, null) * (1 + bonus.ArmorPercent) + bonus.ArmorAbs);
    }
}
