namespace Game.Meta;

/// What the city says that no general text does.
internal static class HomeBaseTexts
{
    public static readonly LocalizedKey
        WhereTo = Key("where"), PullIt = Key("pull"), PutHere = Key("put_here"), ReadyForYou = Key("ready"), FullIn = Key("full_in"), StorageFull = Key("storage_full"),
        EveryTime = Key("every"), Gives = Key("gives"), NotEnough = Key("not_enough"), StillNeed = Key("still_need"), ComesFrom = Key("comes_from"), GoThere = Key("go_there"),
        OpensAtLevel = Key("opens_at"), LeavesBehind = Key("leaves"), Fight = Key("fight"), NoCity = Key("no_city"), InTheWorks = Key("in_the_works"), Free = Key("free_place"), MoreOf = Key("more");

    private static LocalizedKey Key(string entry) => new("MenuTexts", "menu:home_" + entry);
}
