/*
 * Finds the product that unlocks a boost for a hero, by running a predicate over prizes.
 */
using Proto;

namespace Game.Meta;

public static partial class ProductFinder
{
    public static ProductInfo GetUnlockBoostProductInfo(CharacterTypeId heroId) => GetProductInfoInternal(UnlockBoostMatch(heroId));
    /// <summary>
    /// A null prize does not match, and one boost for the hero among several is enough.
    /// </summary>
    public static Func<Prize?, bool> UnlockBoostMatch(CharacterTypeId heroId) => prize => prize?.HeroLevelBoosts.Any(boost => boost.HeroId == heroId) ?? false;
}
