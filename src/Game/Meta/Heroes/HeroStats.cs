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
            def.GetRegularAttackForStatsOutput() is { } attack
                ? InspectHeroFullScreenModal.CalculateTweakedDpsValue(attack, level, hero.StarRank) * (1 + bonus.DamagePercent) : NoAttack,
            CombatMaths.CalculateScaledCharacterArmor(def, level, hero.StarRank, null) * (1 + bonus.ArmorPercent) + bonus.ArmorAbs);
    }

    /// What the last level has brought, for lists of stats.
    public static StatsOutputTools.StatsOutputData Growth(Hero hero)
    {
        var rarity = World.GetHeroDef(hero.Id)?.Rarity ?? Rarity.Common;
        var past = hero.Clone();
        past.Level--;
        var (before, now) = (Of(past, rarity), Of(hero, rarity));
        var list = new StatsOutputTools.StatsOutputData(StatsOutputTools.StatsOutputData.DataType.CharacterDef, " ");
        Add(StatType.Health, before.Health, now.Health);
        Add(StatType.Damage, before.Dps, now.Dps);
        Add(StatType.Armor, before.Armor, now.Armor);
        return list;

        void Add(StatType type, float was, float becomes)
        {
            // Whole numbers, as on the hero's page.
            float shown = MathF.Round(was), gain = MathF.Round(becomes) - shown;
            if (becomes > 0) list.Add(type, shown, "{0:0}", null, CardSetup.FormatType.Unspecified).SetBenefitValue(gain, "{0:0}", null);
        }
    }
}
