using Game.Floor;

namespace Game.Meta;

/// The texts of a spell's page.
internal static class SpellTexts
{
    public static readonly LocalizedKey
        TakeAlong = Key("take_along"), LeaveAtHome = Key("leave_at_home"), WhoStays = Key("who_stays"), WhoComes = Key("who_comes"), TapOne = Key("tap_one"), ThreeComeAlong = Key("three_come_along"), Costs = Key("costs");

    private static LocalizedKey Key(string entry) => new("MenuTexts", "spell:" + entry);
}
