/*
 * Answers for a hero's card whether it can be levelled up or evolved, and whether it is at its
 * limit. Level decides who is judged: at -1 the rules look up the player's own hero, else the
 * card's own values count, and the card can't be levelled up.
 */
using Game.Meta;
using Game.Ui;
using Proto;

namespace Game.Client;

/// A hero's card. Without a level of its own it stands for the player's hero, as that is now.
public sealed class HeroCardSetup(CharacterTypeId heroId) : CardSetup
{
    public readonly CharacterTypeId HeroId = heroId;
    public int Level = -1, StarRank = -1, SpecialAbilityLevel = -1;
    public bool IsItNewUnlock;
    public int CardsRequiredUnlock = -1;
    private readonly string _sortParam = heroId.ToString();

    public override bool CanLevelUpCard() => Level == -1 && Rules is { } rules && (rules.CanHeroLevelUp(HeroId) || rules.CanHeroUpgradeSpecialAbility(HeroId));

    public override bool IsMaxLevel() => Rules is { } rules && (Level == -1
        ? rules.IsOwnedHeroMaxLevel(HeroId) && rules.IsOwnedHeroMaxSpecialAbilityLevel(HeroId)
        : rules.IsMaxHeroLevel(Level, StarRank) && rules.IsMaxHeroSpecialAbilityLevel(SpecialAbilityLevel, HeroId, true));

    public override bool CanEvolveCard() => CardsOwned >= CardsRequired;
    public override bool IsMaxStarRank() => StarRank == MaxStarRank;
    public override string GetSortParameter() => _sortParam;
    public override Modal? OpenInspectModalInExamineMode() => InspectHeroFullScreenModal.Open()?.SetHero(HeroId);

    /// <summary>
    /// Cards of one hero are equal whatever their level or amount, so a set keeps just one of them.
    /// GetHashCode has to use the same id.
    /// </summary>
    public override bool Equals(object? other) => other is HeroCardSetup hero && hero.HeroId == HeroId;
    public override int GetHashCode() => HeroId.GetHashCode();
}
