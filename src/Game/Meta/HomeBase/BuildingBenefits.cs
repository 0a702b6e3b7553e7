/*
 * Compares two upgrades of a building and yields a line for each thing the later one offers.
 * Passing null as the earlier one lists everything the later one gives, which is how the present
 * level is described. Mine yields, new recipes, queue depth, orders and perks follow in that
 * order, and the helpers below turn prizes and perks into pictures, names and amounts.
 */
using Game.Battle;
using Game.Client;
using Game.Floor;
using Proto.GameData.HomeBase;
using Proto.GameData.Perks;

namespace Game.Meta;

/// Says in short lines what a building is good for, and what more its next level brings.
internal static class BuildingBenefits
{
    /// `Before` is what stood there until now; a new thing has none.
    public sealed record Line(string Icon, string Text, string Amount, string? Before = null, bool IsNew = false);

    /// <summary>
    /// Runs only while it is enumerated, so the texts are made then, and made again if it is
    /// enumerated twice.
    /// </summary>
    public static IEnumerable<Line> Of(HomeBaseObjectUpgrade? now, HomeBaseObjectUpgrade? next)
    {
        // Yields are matched by their position in the two lists. Only the first currency of a
        // yield counts, and a yield without any gives no line.
        foreach (var (i, yield) in (next?.Mine?.Yields ?? []).Index())
            if (yield.Yield?.GameCurrencies.FirstOrDefault() is { } made)
                yield return new(IconOf(yield.Yield), $"{NameOf(yield.Yield)} {HomeBaseTexts.Each(yield.Duration)}", $"{made.Count}",
                    Before(now?.Mine?.Yields.ElementAtOrDefault(i)?.Yield?.GameCurrencies.FirstOrDefault()?.Count, made.Count));

        // Recipes already known are taken out, so each of the rest is marked as new.
        foreach (ulong id in next?.Factory?.AvailableRecipesIds.Except(now?.Factory?.AvailableRecipesIds ?? []) ?? [])
            if (Rozaru.GameData.Get()!.GetAssetRaw<Recipe>(id, out var recipe))
                yield return new(IconOf(recipe.ResourcesExchange.OutputResources),
                    LocalizationEntries.MENU_HOME_MAKES.CopyWithArguments(NameOf(recipe.ResourcesExchange.OutputResources)).GetLocalizedString(), "",
                    IsNew: true);
        // The depth is listed even when it stays the same, then without a former value.
        if (next?.Factory is { MaxQueueDepth: var depth })
            yield return new("Kit[clock]", LocalizationEntries.MENU_HOME_IN_THE_WORKS.GetLocalizedString(), $"{depth}",
                Before(now?.Factory?.MaxQueueDepth, depth));

        if (next?.RequestBoard is { AvailableRequests: var orders })
            yield return new("Kit[quests]", LocalizationEntries.MENU_HOME_ORDERS.GetLocalizedString(), $"{orders}",
                Before(now?.RequestBoard?.AvailableRequests, orders));

        var before = BuildingDetailModal.PerksOf(now);
        foreach (var perk in BuildingDetailModal.PerksOf(next))
            yield return new(perk.Presentation?.Icon?.Address ?? "Kit[star]", NameOf(perk), AmountOf(perk),
                before.Find(known => known.Presentation?.Name?.KeyId == perk.Presentation?.Name?.KeyId) is { } old ? AmountOf(old) : null);
    }

    /// <summary>
    /// 3 and 5 give "3"; 5 and 5 give null, and so does a missing former value, so no arrow is
    /// drawn where nothing changed.
    /// </summary>
    private static string? Before(int? before, int now) => before is { } count && count != now ? $"{count}" : null;

    public static string NameOf(Perk perk) => LocalizedKey.FromTextRef(perk.Presentation?.Name).GetLocalizedString();

    public static string AmountOf(Perk perk)
    {
        // A stat bonus is formatted by the common stat tools, and its first value is taken. Other
        // perks are read as extra loot below.
        if (perk.PlayerStatBonus?.StatBonus is { } bonus)
            return StatsOutputTools.CreateStatsOutput(new StatBonusDef(bonus), null).StatValues.Values.FirstOrDefault()?.Value.GetLocalizedString() ?? "";
        var (value, format) = CardUtils.GetDisplayAsCardValueAndFormat(perk.ExtraLootBonus?.ExtraValue);
        // The cast drops the fraction: 12.7 is shown as 12.
        return (format == CardSetup.FormatType.PlusPp
            ? LocalizationEntries.UI_STATS_FORMAT_PLUS_PP : LocalizationEntries.UI_STATS_FORMAT_PLUS_PCT).CopyWithArguments((int)value).GetLocalizedString();
    }

    /// <summary>
    /// A prize with no picture to show gets the gift.
    /// </summary>
    private static string IconOf(Proto.Prize? prize) => BuildingDetailModal.GoodOf(prize)?.DisplayedSprite?.Address ?? "Kit[gift]";
    private static string NameOf(Proto.Prize? prize) => LocalizedKey.FromTextRef(BuildingDetailModal.GoodOf(prize)?.DisplayedNameV2).GetLocalizedString();
}
