/*
 * Turns a character's special-ability level and star rank into changes on an AbilityBuilder, and
 * works out the numbers for a step's text. Both ways go through Apply, which puts the replacement
 * on the builder before the mod.
 */
namespace Game.Battle;

public sealed partial class CharacterDef
{
    /// Puts the steps for the special-ability level and the star rank on the builder, in this order: of two replacements the later counts.
    public void ApplySpecialAbilityUpgrades(AbilityBuilder builder, int specialAbilityLevel, int starRank)
    {
        if (specialAbilityLevel > 0)
        {
            if (SpecialAbilityUpgrades is not { Length: > 0 } steps) EngineConsole.Warning($"No special ability levels defined for '{CharTypeId}'");
            else
            {
                if (specialAbilityLevel > steps.Length)
                    EngineConsole.Info($"Tried to apply invalid special ability level {specialAbilityLevel} for '{CharTypeId}'");
                // Levels count from 1 and the array from 0; with 5 steps, level 7 becomes 5 and
                // takes steps[4].
                int level = Math.Min(specialAbilityLevel, steps.Length);
                Apply(builder, steps[level - 1], $"special ability level {level}");
            }
        }
        // Rank 1 has no step, so rank 2 takes ranks[0]; with 3 entries, rank 6 takes ranks[2].
        if (starRank > 1 && StarRankSpecialAbilityUpgrades is { Length: > 0 } ranks)
            Apply(builder, ranks[Math.Min(starRank - 2, ranks.Length - 1)], $"star rank {starRank}");
    }

    /// For the text of one step.
    public object?[] NumbersOf(SpecialAbilityLevelDef step) => [.. (step.DescriptionValues ?? ChangesBy(step)).Cast<object?>()];

    internal float[] ChangesBy(SpecialAbilityLevelDef step)
    {
        // Builds the ability with this step alone and compares it with the authored one.
        if (SpecialAbility is not { } authored) return [];
        var builder = new AbilityBuilder(authored);
        Apply(builder, step, "a text");
        return UpgradeNumbers.Of(authored, builder.Build(out _)!);
    }

    private void Apply(AbilityBuilder builder, SpecialAbilityLevelDef step, string which)
    {
        // A filled OverrideId wins over Override, even when no action has that id; then only the
        // mod applies.
        var replacement = string.IsNullOrEmpty(step.OverrideId) ? step.Override : GetAction(step.OverrideId);
        if (replacement is not null) builder.OverrideAbility(replacement);
        else if (!string.IsNullOrEmpty(step.OverrideId))
            EngineConsole.Warning($"Invalid ability override ID '{step.OverrideId}' for {which} for '{CharTypeId}'");
        if (step.Mod is not null) builder.ApplyMod(step.Mod);
    }
}
