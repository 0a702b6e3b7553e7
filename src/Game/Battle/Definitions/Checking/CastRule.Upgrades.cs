/*
 * Checks the steps by which a hero's special ability grows. CheckUpgrades looks at what each step
 * says, its override and the values for its description. CheckGrowth looks at what the steps do:
 * it has PowerAt build the ability for each level and number of stars and compares it with one
 * step less.
 */
namespace Game.Battle;

public sealed partial class CastRule
{
    private void CheckUpgrades(string at, SpecialAbilityLevelDef[]? steps)
    {
        // Without steps the length is null, the comparison false, and nothing is checked.
        for (int i = 0; i < steps?.Length; i++)
        {
            if (steps[i].OverrideId.Length > 0) CheckAction($"{at}[{i}].OverrideId", steps[i].OverrideId);
            // Needs _character to be set. Values are compared only if ChangesBy finds some, and
            // then they are reported either way, as needless or as wrong.
            if (steps[i].DescriptionValues is { } told && _character!.Def.ChangesBy(steps[i]) is { Length: > 0 } changes)
                Fault($"{at}[{i}].DescriptionValues",
                    told.SequenceEqual(changes)
                        ? "may stay away: they come from the Mod."
                        : $"[{string.Join(", ", told)}] are not what the Mod does, [{string.Join(", ", changes)}]; they may stay away.");
        }
    }

    /// No step makes a hero's power worse than the one before.
    private void CheckGrowth(CharacterDef hero)
    {
        if (hero.SpecialAbility is null) return;
        // Level 0 is the ability without upgrades, so level 3 comes from entry 2. A missing list
        // makes the comparison with null false, and the loop doesn't run.
        for (int level = 0; level <= hero.SpecialAbilityUpgrades?.Length; level++)
            for (int stars = 1; stars <= 1 + hero.StarRankSpecialAbilityUpgrades?.Length; stars++)
            {
                var (worth, reach) = PowerAt(hero, level, stars);
                // Between levels only the worth counts, so an upgrade may trade reach for it.
                // Stars may lower neither.
                if (level > 0 && worth < PowerAt(hero, level - 1, stars).Worth) Fault($"Def.SpecialAbilityUpgrades[{level - 1}]", "makes the power worse.");
                // Stars count from 1, which needs no upgrade, so two stars belong to entry 0.
                if (stars > 1 && PowerAt(hero, level, stars - 1) is var before && (worth < before.Worth || reach < before.Reach))
                    Fault($"Def.StarRankSpecialAbilityUpgrades[{stars - 2}]", $"makes the power of level {level} worse.");
            }
    }

    /// <summary>
    /// Builds the ability afresh each time. Worth is a plain sum: 100 damage, 20 armor and a timer
    /// of 3 make 123, so 10 damage given up for 10 healing counts as no loss.
    /// </summary>
    private static (float Worth, float Reach) PowerAt(CharacterDef hero, int level, int stars)
    {
        var builder = new AbilityBuilder(hero.SpecialAbility);
        hero.ApplySpecialAbilityUpgrades(builder, level, stars);
        var power = builder.Build(out _)!;
        return (power.GetAllPowerDefs().Sum(part => part is null ? 0 : part.BaseDamage + part.Healing + part.Armor + part.SideEffectTimer),
            power.GetCatchArea().GetMaxSize());
    }
}
