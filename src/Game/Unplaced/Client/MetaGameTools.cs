/*
 * Answers questions about progress from the player's inventory and the game's configuration: what
 * can be upgraded and at what price, how strong a loadout is, which seasons have a leaderboard and
 * how many days old the account is. Upgrade prices are read from tables through Upgrades.ByUpgrade
 * by the current level, and each caller picks its own fallback for a missing entry. The static
 * power methods take a loadout or a list of ids, and both reach a spell's power through the same
 * private helper. Checks for cards, gold and level are separate, so a caller has to combine those
 * it needs.
 */
using Economy;
using Game.Backend;
using Game.Battle;
using Game.Floor;
using Proto;
using Proto.Config;
using Proto.GameData.Leaderboard;
using Proto.Player;
using BoardType = Proto.LeaderboardTypes.Types.Type;
using DailyBonus = Proto.Config.DailyBonusCalendar.Types.DailyBonus;

namespace Game.Client;

public sealed partial class MetaGameTools
{
    private const int SuperiorPresenceLevels = 6, StrongPresenceLevels = 3;

    public static bool HasClanLeaderboard(LeaderboardConfig leaderBoardPayouts) => HasLeaderboardByType(leaderBoardPayouts, BoardType.Clan);

    public bool CurrentOrPreviousSeasonHasLeaderboard() => CurrentSeasonHasLeaderboard() || PreviousSeasonHasLeaderboard();

    /// The heroes with their synergies, and the spells.
    public static (float Heroes, float Spells) CalcLoadoutPower(LoadoutInstance loadoutInstance)
    {
        // Slots with hero id 0 are empty and are dropped here, so they add no power and do not
        // appear in the team's ids. The synergy lookup below gets those ids, but also the
        // loadout's unfiltered heroes.
        var heroes = loadoutInstance.Heroes.Where(hero => hero.HeroId != 0).Select(hero => new TeamMember(hero.HeroId, hero.Level, 1, hero.SpecialAbilityLevel,
            [.. hero.Passives.Select(passive => new Inventory.Types.Passive { Id = passive.PassiveId, Level = passive.Level })])).ToList();
        var team = heroes.Select(hero => hero.Id).ToList();

        float heroPower = CalcTeamPower(heroes, team, loadoutInstance.HeroLeader, null);
        // Synergies are added on top of the team's power; a null list counts as none.
        foreach (var synergy in GetHeroSynergies(team, loadoutInstance.HeroLeader, loadoutInstance.Heroes) ?? []) heroPower += synergy.PowerScore;

        float spellPower = 0;
        foreach (var spell in loadoutInstance.Spells) spellPower += CalcSpellPower(spell.SpellId, spell.Level);
        return (heroPower, spellPower);
    }

    /// <summary>
    /// Looks at gold alone, and having exactly the price is enough.
    /// </summary>
    public bool CanAffordSpellAspectUpgrade(Inventory.Types.Spell spellStats) =>
        Gold >= GetGoldRequiredForUpgradingSpellAspect(spellStats.AspectLevel, spellStats.TypeId);

    public void GetCollectedSpellIds(out List<SpellTypeId> spells, Rarity rarity) =>
        spells = [.. Inventory.Spells.Select(spell => spell.TypeId).Where(id => SpellMatchesRarity(World.GetSpellDef(id), rarity))];

    /// Spells whose cards are enough for a step, whatever its gold.
    public int SpellsCountToUpgrade() => Inventory.Spells.Count(spell => IsMaxSpellLevel(spell.Level)
        ? !IsMaxSpellAspectLevel(spell.AspectLevel, spell.TypeId, true) && spell.CardsOwned >= CalcSpellCardRequirementForNextAspectLevel(spell.AspectLevel)
        : spell.CardsOwned >= CalcSpellCardRequirementForNextLevel(spell.Level));

    /// The player's own spells, without their aspects.
    public static float CalcSpellsPower(IEnumerable<SpellTypeId> spells)
    {
        float power = 0;
        // An id that the player does not own adds nothing, and without a player the sum is 0. An
        // id given twice is added twice.
        foreach (var id in spells)
            if (Rozaru.Player.Get()?.Inventory?.FindSpell(id) is { } spell) power += CalcSpellPower(id, spell.Level);
        return power;
    }

    /// <summary>
    /// Null both when no filters are configured and when none has this id.
    /// </summary>
    public LevelLoadoutFilter? GetLoadoutFilterById(string id) => WorldConfiguration.LevelLoadoutFilters?.Filters.FirstOrDefault(filter => filter.Id == id);

    public void ValidateBoosts() { }

    /// <summary>
    /// Aspects open only at the spell's top level; cards and gold are not looked at here.
    /// </summary>
    public bool SpellMeetsAspectUpgradeRequirements(Inventory.Types.Spell spell) => IsMaxSpellLevel(spell.Level);

    /// <summary>
    /// An index outside the configured chests gives null instead of an exception.
    /// </summary>
    public ClanRules.Types.TotalizerChest? GetClanTotalizerChest(int chestIndex) =>
        chestIndex >= 0 && chestIndex < ClanRules.TotalizerChests.Count ? ClanRules.TotalizerChests[chestIndex] : null;

    public void ValidateCharactersAndSpells() { }

    /// <summary>
    /// Both times are cut to midnight UTC before the subtraction, so this counts calendar days and
    /// not spans of 24 hours. An account made at 23:50 is 1 day old at 00:10, twenty minutes later.
    /// </summary>
    public int GetPlayerEpochDaysUTC() =>
        (TimeFloorToDay(DateTimeOffset.FromUnixTimeSeconds(_player.ServerTimeRaw).UtcDateTime)
            - TimeFloorToDay(DateTimeOffset.FromUnixTimeSeconds(_player.CreateTimeUtc).UtcDateTime)).Days;

    /// <summary>
    /// Matches the bonus's own DayIndex, not its place in the calendar.
    /// </summary>
    public DailyBonus? GetDailyBonusByIndex(uint index) => Calendar.FirstOrDefault(bonus => bonus.DayIndex == index);

    /// Owned heroes whose cards are enough for a step, whatever its gold.
    public int HeroesCardsCountToUpgrade() => Inventory.Heroes.Count(hero =>
        !IsMaxHeroLevel(hero.Level, hero.StarRank) && CardsOf(hero.Id) >= GetCardsRequiredForLevelingUpCard(hero.Level)
        || HeroMeetsSpecialAbilityUpgradeRequirements(hero) && !IsMaxHeroSpecialAbilityLevel(hero.SpecialAbilityLevel, hero.Id, true)
            && CardsOf(hero.Id) >= GetCardsRequiredForUpgradingHeroSpecialAbility(hero.SpecialAbilityLevel));

    public int GetHeroStarRank(CharacterTypeId id) => Inventory.FindHero(id)?.StarRank ?? 0;

    // What upgrades grant, by the levels before them.
    public int CalcXpFromHeroLevelUp(int currentHeroLevel) => Experience.FromHeroLevel(currentHeroLevel);

    public int CalcXpFromSpellAspectUpgrade(int spellLevel, int spellAspectBeforeUpgrade) => Experience.FromSpellAspect(spellLevel, spellAspectBeforeUpgrade);

    public static bool HasLeaderboardByType(LeaderboardConfig leaderBoardPayouts, BoardType payoutType) => leaderBoardPayouts.Type == payoutType;

    /// <summary>
    /// A missing season and a payout id of 0 both mean that there is no leaderboard.
    /// </summary>
    public bool CurrentSeasonHasLeaderboard() => (_player.GameConfiguration.CurrentSeason?.Season?.TrophyLeaderboardPayoutId ?? 0) != 0;

    public bool PreviousSeasonHasLeaderboard() => (_player.GameConfiguration.PrevSeason?.Season?.TrophyLeaderboardPayoutId ?? 0) != 0;

    /// <summary>
    /// Falls back to 0 when the rules or the entry are missing, whereas the gold methods fall back
    /// to NotAvailable.
    /// </summary>
    public int CalcSpellCardRequirementForNextAspectLevel(int currentAspectLevel) =>
        Upgrades.ByUpgrade(Setup.SpellAspectRules?.UpgradeCardRequirements, currentAspectLevel) ?? 0;

    /// <summary>
    /// Marks the result as UTC without converting it, so the argument must already be in UTC; a
    /// local time would keep its local date.
    /// </summary>
    public static DateTime TimeFloorToDay(DateTime t) => new(t.Year, t.Month, t.Day, 0, 0, 0, DateTimeKind.Utc);

    public bool DoesPlayerOwnHeroSkin(HeroSkinUnlock unlock) => DoesPlayerOwnHeroSkin(unlock.Id);

    public void GetCollectedHeroIds(out List<CharacterTypeId> heroes, Rarity rarity) =>
        heroes = [.. Inventory.Heroes.Select(hero => hero.Id).Where(id => HeroMatchesRarity(World.GetHeroDef(id), rarity))];

    /// <summary>
    /// Looks up the configuration by its payout id and leaves the choice of segment to the overload
    /// that takes it.
    /// </summary>
    public Segment? GetLeaderboardConfigSegmentByType(string boardId, ulong boardPayoutId, BoardType payoutType, bool isInCheaterSegment) =>
        GetLeaderboardConfigSegmentByType(boardId, GetLeaderboardConfigById(boardPayoutId), payoutType, isInCheaterSegment);

    /// The order does not count.
    public bool AreSavedLoadoutsContentDifferent(SavedLoadout? loadout1, SavedLoadout? loadout2) =>
        loadout1 is null || loadout2 is null
            ? loadout1 != loadout2
            : loadout1.Heroes.Count != loadout2.Heroes.Count || loadout1.Heroes.Any(hero => !SavedLoadoutContainsHero(loadout2, hero.HeroId))
                || loadout1.Spells.Count != loadout2.Spells.Count || loadout1.Spells.Any(spell => !loadout2.Spells.Contains(spell))
                || loadout1.HeroLeader != loadout2.HeroLeader;

    public bool SavedLoadoutContainsHero(SavedLoadout loadout, CharacterTypeId heroId) => loadout.Heroes.Any(hero => hero.HeroId == heroId);
    public int GetPassiveLevel(CharacterTypeId id, int index) => Inventory.FindHero(id) is { } hero ? GetPassiveLevel(hero, index) : 0;

    /// <summary>
    /// Superior presence is tested first, so a type listed in both gets 6 levels, not 3 and not 9.
    /// </summary>
    public int GetElementalLevelBoost(ElementalType heroType, ElementalEnhancement? enhancement) =>
        enhancement is null ? 0
        : enhancement.SuperiorPresence.Contains(heroType) ? SuperiorPresenceLevels
        : enhancement.StrongPresence.Contains(heroType) ? StrongPresenceLevels
        : 0;

    /// Everything that raises an owned hero's level, together; 0 for others.
    public int GetAdjustedHeroLevelFromInventory(CharacterTypeId id, ElementalEnhancement? enhancement)
    {
        if (Inventory.FindHero(id) is not { } hero || World.GetHeroDef(id) is not { } definition) return 0;
        // Only what the rarity correction adds is kept, so that the parts can be summed. A level 5
        // hero corrected to 8, with strong presence and a boost of 2, ends at 5 + 3 + 3 + 2 = 13.
        int fromRarity = GetRarityCorrectedHeroLevel(definition.Rarity, hero.Level) - hero.Level;
        int fromBoost = Inventory.GetUnlockHeroBoost(id)?.LevelsBoosted ?? 0;
        // The inner limit lifts a stored level below 1 before anything is added; the outer one
        // keeps the sum at 1 or more if a part is negative.
        return Math.Max(1, Math.Max(1, hero.Level) + fromRarity + GetElementalLevelBoost(definition.ElementalType, enhancement) + fromBoost);
    }

    /// <summary>
    /// The level comes from the caller, the definition from the loaded assets; a spell without an
    /// asset counts as 0.
    /// </summary>
    private static float CalcSpellPower(SpellTypeId id, int level) =>
        NewCharacterAssets.Instance?.GetSpellAsset(id) is { } asset ? CalcSpellPower(asset.Def, level, 0) : 0;

    /// <summary>
    /// Only the rarity of the spell matters for the price; a spell without a definition gets
    /// NotAvailable.
    /// </summary>
    public int GetGoldRequiredForUpgradingSpellAspect(int currentAspect, SpellTypeId spellTypeId) =>
        World.GetSpellDef(spellTypeId) is { } spell ? GetGoldRequiredForUpgradingSpellAspect(currentAspect, spell.Rarity) : NotAvailable;

    public int GetGoldRequiredForUpgradingSpellAspect(int currentAspect, Rarity rarity)
    {
        var rules = Setup.SpellAspectRules;
        // The rarity picks one of three price tables, then the current aspect level picks the
        // entry in it. Missing rules, table or entry end in NotAvailable.
        return Upgrades.ByUpgrade(Upgrades.OfRarity(rarity, rules?.UpgradeCommonGoldRequirements, rules?.UpgradeRareGoldRequirements,
            rules?.UpgradeEpicGoldRequirements), currentAspect)
            ?? NotAvailable;
    }
}
