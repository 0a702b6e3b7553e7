/*
 * Finds the prize for an owned hero's next star rank, else null.
 */
using Proto;

namespace Game.Meta;

public sealed partial class HeroesService
{
    public Prize? GetHeroEvolvePrize(CharacterTypeId heroId) =>
        Owned(heroId) is var (hero, rarity) ? GetHeroEvolvePrizeData(rarity, hero.StarRank + 1) : null;
}
