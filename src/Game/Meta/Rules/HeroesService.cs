using Economy;
using Game.Backend;
using Game.Battle;
using Proto;

namespace Game.Meta;

/// What the player receives for the next level and the next star of a hero.
public sealed partial class HeroesService : PlayerDataService
{
    public Prize? GetHeroLevelUpPrize(CharacterTypeId heroId) =>
        Owned(heroId) is var (hero, rarity) ? GetHeroLevelUpPrizeData(rarity, hero.Level + 1) : null;

    public Prize? GetHeroLevelUpPrizeData(Rarity rarity, int level) =>
        Setup?.HeroLevelReward(level, rarity);

    public Prize? GetHeroEvolvePrizeData(Rarity rarity, int starRank) =>
        Setup?.EvolveReward(starRank, rarity);

    private DynamicMetaGameSetup? Setup => _playerService?.Get()?.MetaGameSetup;

    private (Proto.Player.Inventory.Types.Hero Hero, Rarity Rarity)? Owned(CharacterTypeId heroId) =>
        _playerService?.Get()?.Inventory?.FindHero(heroId) is { } hero && World.GetHeroDef(heroId) is { } definition ? (hero, definition.Rarity) : null;
}
