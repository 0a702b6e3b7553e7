/*
 * Appends report names for the boosts on offer and for the activated ones to a list that the
 * caller owns. Both ways end in AddBoostToAnalyticsList, which adds to each name what the
 * definition's AnalyticsExtras ask for, taken from the context of the offer.
 */
using System.Globalization;
using System.Text;
using Game.Floor;
using Proto;

namespace Game.Battle;

/// Names of boosts for reports, with the heroes that they were offered for where a boost asks for it.
public sealed partial class PlacementRpgBoosts
{
    public void GetCurrentBoostsForSelectionForAnalytics(List<string> boosts)
    {
        _levelGo.AssertIsServer();
        // A boost without a stored context gets the default one, whose heroes are null, and so a
        // name without additions.
        foreach (var boost in _currentBoostsForSelection)
            AddBoostInstanceToAnalyticsList(boost, boosts, _contextsOfBoostsForSelection.GetValueOrDefault(boost));
    }

    public void GetActivatedBoostsForAnalytics(List<string> boosts)
    {
        _levelGo.AssertIsServer();
        foreach (var activated in _activatedBoosts) AddBoostInstanceToAnalyticsList(activated.Boost, boosts, activated.SelectionContext);
    }

    private static void AddBoostInstanceToAnalyticsList(BoostInstance instance, List<string> result, BoostSelectionContext context)
    {
        switch (instance.BoostCase)
        {
            case BoostInstance.BoostOneofCase.None: break;
            case BoostInstance.BoostOneofCase.PositiveNegativeBoostPair:
                // A pair gives two separate entries, the negative one first.
                AddBoostToAnalyticsList(instance.PositiveNegativeBoostPair.NegativeBoostId, result, context);
                AddBoostToAnalyticsList(instance.PositiveNegativeBoostPair.PositiveBoostId, result, context);
                break;
            case BoostInstance.BoostOneofCase.BoostId: AddBoostToAnalyticsList(instance.BoostId, result, context); break;
            default: throw new ArgumentOutOfRangeException(nameof(instance), instance.BoostCase, null);
        }
    }

    private static void AddBoostToAnalyticsList(ulong boostId, List<string> result, BoostSelectionContext context)
    {
        var data = Rozaru.GameData.Get()!;
        var name = new StringBuilder(data.GetAnalyticsName((RawAssetId)boostId));
        // The pattern fails for null and for an empty list, so first exists below. Additions
        // follow the order of AnalyticsExtras: hero ids add every hero, any other extra adds the
        // level that the first hero would reach, so level 2 with an increase of 1 gives _3.
        if (context.AffectedHeroes is [var first, ..] heroes && BoostTools.GetBoostDefForBoostAssetId(boostId, data.BoostAssets) is { } def)
            foreach (var extra in def.AnalyticsExtras ?? [])
                if (extra == BoostDef.AnalyticsExtra.AffectedHeroIds)
                    foreach (var hero in heroes) name.Append('_').Append(hero.CharacterType);
                else name.Append('_').Append(CultureInfo.InvariantCulture, $"{first.SpecialAbilityLevel + (def.Effect?.SpecialAbilityLevelIncrease ?? 0)}");
        result.Add(name.ToString());
    }
}
