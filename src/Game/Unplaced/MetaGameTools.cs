/*
 * Answers questions about the player's progress: how strong loadouts and spells are, how many
 * cards could be upgraded, which seasons have leaderboards, and how old the account is. The static
 * methods work from what they are given or look the player up themselves, while the others read
 * this instance's inventory and configuration. Most are short rules over helpers such as
 * CalcSpellPower and IsMaxSpellLevel, and they change no state.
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
    public static bool HasClanLeaderboard(LeaderboardConfig leaderBoardPayouts) => HasLeaderboardByType(leaderBoardPayouts, BoardType.Clan);

    public bool CurrentOrPreviousSeasonHasLeaderboard() => CurrentSeasonHasLeaderboard() || PreviousSeasonHasLeaderboard();

    /// The heroes with their synergies, and the spells.
    public static (float Heroes, float Spells) CalcLoadoutPower(LoadoutInstance loadoutInstance)
    {
        // Places with hero id 0 are empty and would count as members if they stayed.
        var heroes = loadoutInstance.Heroes.Where(hero => hero.HeroId != 0).Select(hero => new TeamMember(hero.HeroId, hero.Level, 1, hero.SpecialAbilityLevel,
            [.. hero.Passives.Select(passive => new Inventory.Types.Passive { Id = passive.PassiveId, Level = passive.Level })])).ToList();
        var team = heroes.Select(hero => hero.Id).ToList();

        // The leader is passed to both the power and the synergies, as either may depend on who
        // leads.
        float heroPower = CalcTeamPower(heroes, team, loadoutInstance.HeroLeader, null);
        // Each synergy adds its own score on top of the members' power. Null counts as no
        // synergies.
        foreach (var synergy in GetHeroSynergies(team, loadoutInstance.HeroLeader, loadoutInstance.Heroes) ?? []) heroPower += synergy.PowerScore;

        float spellPower = 0;
        foreach (var spell in loadoutInstance.Spells) spellPower += CalcSpellPower(spell.SpellId, spell.Level);
        return (heroPower, spellPower);
    }

    /// <summary>
    /// Looks at the gold alone; level and cards are checked elsewhere.
    /// </summary>
    public bool CanAffordSpellAspectUpgrade(Inventory.Types.Spell spellStats) =>
        Gold >= GetGoldRequiredForUpgradingSpellAspect(spellStats.AspectLevel, spellStats.TypeId);

    /// <summary>
    /// Hands out a new list, so whatever the caller's variable held before is replaced.
    /// </summary>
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
        // A spell that the player doesn't own adds nothing, and without a player the sum is 0.
        foreach (var id in spells)
            if (Rozaru.Player.Get()?.Inventory?.FindSpell(id) is { } spell) power += CalcSpellPower(id, spell.Level);
        return power;
    }

    public LevelLoadoutFilter? GetLoadoutFilterById(string id) => WorldConfiguration.LevelLoadoutFilters?.Filters.FirstOrDefault(filter => filter.Id == id);

    public void ValidateBoosts() { }

    /// <summary>
    /// Aspects open once a spell is at its highest level, the same border at which
    /// SpellsCountToUpgrade turns from levels to aspects.
    /// </summary>
    public bool SpellMeetsAspectUpgradeRequirements(Inventory.Types.Spell spell) => IsMaxSpellLevel(spell.Level);

    /// <summary>
    /// Null for an index outside the list, negative ones included, so callers may ask for the chest
    /// after the last.
    /// </summary>
    public ClanRules.Types.TotalizerChest? GetClanTotalizerChest(int chestIndex) =>
        chestIndex >= 0 && chestIndex < ClanRules.TotalizerChests.Count ? ClanRules.TotalizerChests[chestIndex] : null;

    public void ValidateCharactersAndSpells() { }

    /// <summary>
    /// Counts midnights in UTC, not spans of 24 hours: an account made at 23:50 is one day old at
    /// 00:10. On the day of creation it is 0.
    /// </summary>
    public int GetPlayerEpochDaysUTC() =>
        (TimeFloorToDay(DateTimeOffset.FromUnixTimeSeconds(_player.ServerTimeRaw).UtcDateTime)
            - TimeFloorToDay(DateTimeOffset.FromUnixTimeSeconds(_player.CreateTimeUtc).UtcDateTime)).Days;

    /// <summary>
    /// Searches by the day written in the bonus, not by its place in the calendar. Null if no bonus
    /// has that day.
    /// </summary>
    public DailyBonus? GetDailyBonusByIndex(uint index) => Calendar.FirstOrDefault(bonus => bonus.DayIndex == index);

    /// Owned heroes whose cards are enough for a step, whatever its gold.
    public int HeroesCardsCountToUpgrade() => Inventory.Heroes.Count(hero =>
        !IsMaxHeroLevel(hero.Level, hero.StarRank) && CardsOf(hero.Id) >= GetCardsRequiredForLevelingUpCard(hero.Level)
        || HeroMeetsSpecialAbilityUpgradeRequirements(hero) && !IsMaxHeroSpecialAbilityLevel(hero.SpecialAbilityLevel, hero.Id, true)
            && CardsOf(hero.Id) >= GetCardsRequiredForUpgradingHeroSpecialAbility(hero.SpecialAbilityLevel));

    /// <summary>
    /// 0 also stands for a hero who isn't owned.
    /// </summary>
    public int GetHeroStarRank(CharacterTypeId id) => Inventory.FindHero(id)?.StarRank ?? 0;

    // What upgrades grant, by the levels before them.
    public int CalcXpFromHeroLevelUp(int currentHeroLevel) => Experience.FromHeroLevel(currentHeroLevel);

    public int CalcXpFromSpellAspectUpgrade(int spellLevel, int spellAspectBeforeUpgrade) => Experience.FromSpellAspect(spellLevel, spellAspectBeforeUpgrade);

    /// <summary>
    /// A configuration is of one type, so this compares and doesn't search.
    /// </summary>
    public static bool HasLeaderboardByType(LeaderboardConfig leaderBoardPayouts, BoardType payoutType) => leaderBoardPayouts.Type == payoutType;

    /// <summary>
    /// A missing season and a payout id of 0 both mean that there is no leaderboard.
    /// </summary>
    public bool CurrentSeasonHasLeaderboard() => (_player.GameConfiguration.CurrentSeason?.Season?.TrophyLeaderboardPayoutId ?? 0) != 0;

    public bool PreviousSeasonHasLeaderboard() => (_player.GameConfiguration.PrevSeason?.Season?.TrophyLeaderboardPayoutId ?? 0) != 0;

    /// <summary>
    /// 0 if no requirement is found, which any number of cards would meet. SpellsCountToUpgrade
    /// therefore checks for the highest aspect first.
    /// </summary>
    public int CalcSpellCardRequirementForNextAspectLevel(int currentAspectLevel) =>
        Upgrades.ByUpgrade(Setup.SpellAspectRules?.UpgradeCardRequirements, currentAspectLevel) ?? 0;

    /// <summary>
    /// Drops the time of day and labels the result as UTC without converting it, so the time passed
    /// in must already be UTC.
    /// </summary>
    public static DateTime TimeFloorToDay(DateTime t) => new(t.Year, t.Month, t.Day, 0, 0, 0, DateTimeKind.Utc);
}
