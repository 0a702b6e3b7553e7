/*
 * Finds the heroes and spells whose cards a chest can hold for this player. A RewardFilter, the
 * group's own or UsualCards, is tested against each record in the overloads that take a filter: by
 * name, ownership, restriction and version. Growing then narrows the result to those who still
 * need cards, and widens it again for chests that are sold. Nothing is drawn or changed here; the
 * chest code picks from the lists.
 */
using Proto;
using Proto.Config;
using static Proto.Chest.Types;
using Base = Proto.Chest.Types.RewardFilter.Types.BaseSet;
using Ownership = Proto.Chest.Types.RewardFilter.Types.OwnershipFilter;
using Restriction = Proto.Chest.Types.RewardFilter.Types.RestrictionFilter;

namespace LocalBackend;

/// Whose cards a chest can hold for this player.
internal sealed partial class Session
{
    /// For groups that name no filter.
    private static readonly RewardFilter UsualCards = new()
    {
        BaseSet = Base.Everything, OwnershipFilter = Ownership.Unlocked, RestrictionFilter = Restriction.OnlyUnrestricted,
    };

    /// Those of whom the player gets cards in chests.
    public IEnumerable<CharacterTypeId> UsualHeroes(Rarity rarity) => HeroesFor(UsualCards, rarity);

    /// Who pays finds more in a chest than the few that a new player knows.
    private IEnumerable<CharacterTypeId> HeroesFor(ContentGroup? group, Rarity rarity, bool isSold) =>
        Growing(group?.Filter ?? UsualCards, isSold ? ChestRules.StoreChestMinHeroPoolSize : 0, filter => HeroesFor(filter, rarity), NeedsCards);
    /// <summary>
    /// For a chest that is not sold the least size is 0, so its pool is never widened.
    /// </summary>
    private IEnumerable<SpellTypeId> SpellsFor(ContentGroup? group, Rarity rarity, bool isSold) =>
        Growing(group?.Filter ?? UsualCards, isSold ? ChestRules.StoreChestMinSpellPoolSize : 0, filter => SpellsFor(filter, rarity), NeedsCards);

    /// Those whom cards still help, while there are any.
    private static List<T> Growing<T>(RewardFilter filter, int least, Func<RewardFilter, IEnumerable<T>> find, Predicate<T> needsCards)
    {
        // Kept as a list because it is also the answer when nobody in it needs cards.
        var all = find(filter).ToList();
        var pool = all.FindAll(needsCards);
        // Widens only filters that stop at what is unlocked. With a least size of 5 and 2 in the
        // pool, up to 3 more come in the order of the records, whoever owns them or not, if they
        // need cards and pass the rest of the filter. The filter is copied, since the one passed
        // in can be the shared UsualCards.
        if (pool.Count < least && filter.OwnershipFilter is Ownership.Unlocked or Ownership.UnlockedPlusLevelUpRewards)
            pool.AddRange(find(new(filter) { OwnershipFilter = Ownership.AllOwnership }).Where(id => needsCards(id)).Except(pool).Take(least - pool.Count));
        // If all are finished, they come nevertheless, so that the chest does not lose these
        // cards. The list is empty only if the filter itself lets nobody through and nothing was
        // added.
        return pool.Count > 0 ? pool : all;
    }

    private IEnumerable<CharacterTypeId> HeroesFor(RewardFilter filter, Rarity rarity)
    {
        var records = Records.World.Heroes?.Heroes_ ?? [];
        // Relative versions count from this one. It is taken over all records, also those that are
        // skipped below, and is 0 if there are none.
        int newest = records.Select(record => record.ReleasedInContentVersion).DefaultIfEmpty().Max();
        foreach (var record in records)
        {
            bool isOwned = FindHero(record.Id) is not null;
            // Rarity.Invalid stands for any rarity here.
            if (rarity != Rarity.Invalid && record.Rarity != rarity || record.WorkInProgress || record.Visibility == Hero.Types.ListState.Unlisted) continue;
            // One match is enough, by element, role or id. It matters only where the base set is
            // not Everything.
            bool isNamed = filter.IncludedElements.Contains(record.ElementalType) || filter.IncludedHeroRoles.Contains(record.RoleType)
                || filter.IncludedHeroes.Contains(record.Id);
            // Exclusion wins: a hero named by id still drops out if the element is excluded.
            bool isExcluded = filter.ExcludedElements.Contains(record.ElementalType) || filter.ExcludedHeroRoles.Contains(record.RoleType)
                || filter.ExcludedHeroes.Contains(record.Id);
            // Wider than owned: cards in hand, or a place among HeroesNotOwned, which a
            // HeroUnlocks prize gives, will do.
            bool isUnlocked = isOwned || CardsOf(record.Id) > 0 || Inventory.HeroesNotOwned.Contains(record.Id);
            if ((isNamed || filter.BaseSet == Base.Everything) && !isExcluded
                && IsWithin(filter, isOwned, isUnlocked, prize => prize.HeroUnlocks.Contains(record.Id)) && IsAllowed(filter, record.RestrictionState, isOwned)
                && IsWithin(filter.VersionFilter, record.ReleasedInContentVersion, newest, isOwned))
                yield return record.Id;
        }
    }

    /// <summary>
    /// Like the one for heroes, but by id alone and without a rarity that stands for all. Cards
    /// need no look of their own, as the first card already makes a spell owned.
    /// </summary>
    private IEnumerable<SpellTypeId> SpellsFor(RewardFilter filter, Rarity rarity)
    {
        var records = Records.World.Spells?.Spells_ ?? [];
        int newest = records.Select(record => record.ReleasedInContentVersion).DefaultIfEmpty().Max();
        foreach (var record in records)
        {
            bool isOwned = FindSpell(record.TypeId) is not null;
            if (record.Rarity != rarity || record.WorkInProgress) continue;
            if ((filter.IncludedSpells.Contains(record.TypeId) || filter.BaseSet == Base.Everything) && !filter.ExcludedSpells.Contains(record.TypeId)
                && IsWithin(filter, isOwned, isOwned || Inventory.SpellIdsNotOwned.Contains(record.TypeId),
                    prize => prize.SpellIdUnlocks.Contains(record.TypeId))
                && IsAllowed(filter, record.RestrictionState, isOwned) && IsWithin(filter.VersionFilter, record.ReleasedInContentVersion, newest, isOwned))
                yield return record.TypeId;
        }
    }

    /// <summary>
    /// Each step includes the one before: owned, unlocked, unlocked within some levels. Any other
    /// value sets no limit, and Growing relies on that when it asks for AllOwnership.
    /// </summary>
    private bool IsWithin(RewardFilter filter, bool isOwned, bool isUnlocked, Func<Prize, bool> unlocks) => filter.OwnershipFilter switch
    {
        Ownership.Owned => isOwned,
        Ownership.Unlocked => isUnlocked,
        Ownership.UnlockedPlusLevelUpRewards => isUnlocked || ComesWithin(filter.OwnershipFilterNumLevelUps, unlocks),
        _ => true,
    };

    /// <summary>
    /// Looks at levels after the present one, the last included: at level 10 with 3 levels these
    /// are 11, 12 and 13. With 0 levels nothing matches.
    /// </summary>
    public bool ComesWithin(int levels, Func<Prize, bool> unlocks) => Records.Levels.LevelUpPrizes.Any(entry => entry.PlayerLevel > Inventory.Player.Level
        && entry.PlayerLevel <= Inventory.Player.Level + levels && entry.Prize is { } prize && unlocks(prize));

    /// <summary>
    /// Only the state Restricted holds anything back; a filter can lift that for everybody or for
    /// owners.
    /// </summary>
    private static bool IsAllowed(RewardFilter filter, RestrictionState state, bool isOwned) =>
        state != RestrictionState.Restricted || filter.RestrictionFilter == Restriction.IgnoreRestrictions
            || filter.RestrictionFilter == Restriction.IgnoreRestrictionsIfOwned && isOwned;

    private static bool IsWithin(VersionFilter? filter, int version, int newest, bool isOwned)
    {
        if (filter is null || filter.IgnoreVersionIfOwned && isOwned) return true;
        // Both ends belong to the range, and an end that is not given leaves that side open.
        return version >= (Of(filter.MinVersion) ?? int.MinValue) && version <= (Of(filter.MaxVersion) ?? int.MaxValue);

        // Absolute versions stand as they are, relative ones are added to the newest: with 40 as
        // the newest, -2 means 38.
        int? Of(VersionFilter.Types.VersionReference? reference) => reference?.VersionCase switch
        {
            VersionFilter.Types.VersionReference.VersionOneofCase.AbsoluteContentVersion => reference.AbsoluteContentVersion,
            VersionFilter.Types.VersionReference.VersionOneofCase.RelativeContentVersion => newest + reference.RelativeContentVersion,
            _ => null,
        };
    }
}
