using Game.Floor;

namespace Game.Meta;

/// What the city says that no general text does.
internal static class HomeBaseTexts
{
    private const long Hour = 3600;

    public static readonly LocalizedKey
        WhereTo = Key("where"), PullIt = Key("pull"), WhatToMove = Key("what"), TouchIt = Key("touch"), ReadyForYou = Key("ready"), FullIn = Key("full_in"), Full = Key("full"), StorageFull = Key("storage_full"),
        EachTime = Key("each"), EachHour = Key("each_hour"), Gives = Key("gives"), NotEnough = Key("not_enough"), StillNeed = Key("still_need"), ComesFrom = Key("comes_from"), GoThere = Key("go_there"),
        OpensAtLevel = Key("opens_at"), LeavesBehind = Key("leaves"), Fight = Key("fight"), NoCity = Key("no_city"), InTheWorks = Key("in_the_works"), MoreOf = Key("more"),
        Stands = Key("stands"), NextLevel = Key("next_level"), YouNeed = Key("you_need"), Makes = Key("makes"), Orders = Key("orders"), LevelMakes = Key("level_makes"), Next = Key("next"), New = Key("new"),
        Wanted = Key("wanted"), Shelves = Key("shelves"), NoRoomYet = Key("waiting_goods"), PutAway = Key("put_away"), WorksFull = Key("works_full");

    public static LocalizedKey WishOf(string wisher) => Key("wish_" + wisher);

    private static LocalizedKey Key(string entry) => new("MenuTexts", "menu:home_" + entry);

    /// How long something takes. What comes out even is said without its empty rest: "2h", not "2h 0m".
    public static string TimeOf(long seconds)
    {
        string text = LocalizationGlobals.ToLocalizedTimeFormat(seconds, out var parts).CopyWithArguments(parts).GetLocalizedString();
        bool isEven = parts.Length == 2 && Convert.ToInt64(parts[1], System.Globalization.CultureInfo.InvariantCulture) == 0;
        return isEven && text.LastIndexOf(" 0", StringComparison.Ordinal) is > 0 and var end ? text[..end] : text;
    }

    /// "every hour", "every 30m".
    public static string Each(long seconds) => (seconds == Hour ? EachHour : EachTime.CopyWithArguments(TimeOf(seconds))).GetLocalizedString();
}
