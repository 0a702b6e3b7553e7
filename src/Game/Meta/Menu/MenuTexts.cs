/*
 * Names the localisation keys of the menu's pages in one place, so that pages refer to a field and
 * not to a string. Each field is built once by Key, which adds the shared table and prefix.
 */
using Game.Floor;

namespace Game.Meta;

/// The texts of the menu's own pages.
internal static class MenuTexts
{
    /// <summary>
    /// A field's name and its entry may differ: Build reads "menu:home_build" and Clear
    /// "menu:home_clear".
    /// </summary>
    public static readonly LocalizedKey
        Play = Key("play"), Room = Key("room"), RuledBy = Key("ruled_by"),
        Gifts = Key("gifts"), More = Key("more"), DailyGift = Key("daily_gift"), DailySpin = Key("daily_spin"), DailyDamage = Key("daily_damage"), Season = Key("season"), News = Key("news"),
        YourTeam = Key("your_team"), Picture = Key("picture"), NoSpells = Key("no_spells"), KeysFull = Key("keys_full"), Home = Key("home"), Build = Key("home_build"), Clear = Key("home_clear"), Language = Key("language"), Account = Key("account"), DamageNumbers = Key("damage_numbers"), CoarseWhenSlow = Key("coarse_when_slow"), Credits = Key("credits"),
        NameRefusedTitle = Key("name_refused_title"), NameRefused = Key("name_refused"), NameTakenTitle = Key("name_taken_title"), NameTaken = Key("name_taken"), NameFixedTitle = Key("name_fixed_title"), NameFixed = Key("name_fixed"),
        NoAccounts = Key("no_accounts"), NoAccountsMessage = Key("no_accounts_message"),
        Trophies = Key("trophies"), Almanac = Key("almanac"), Essences = Key("essences"), EssencesMessage = Key("essences_message"), Skip = Key("skip"), TurnThePage = Key("turn_the_page"),
        TeamFull = Key("team_full"), AreaClosed = Key("area_closed");

    /// <summary>
    /// Takes the entry without its prefix: "play" becomes "menu:play" in the table "MenuTexts".
    /// </summary>
    private static LocalizedKey Key(string entry) => new("MenuTexts", "menu:" + entry);
}
