using Game.Floor;

namespace Game.Meta;

/// The texts that only the events have.
internal static class EventTexts
{
    public static readonly LocalizedKey
        Rooms = Key("rooms"), WithPass = Key("with_pass"), FreeGifts = Key("free_gifts"), CollectAll = Key("collect_all"), GetPass = Key("get_pass"),
        GiftTitle = Key("gift_title"), CalendarTitle = Key("calendar_title"), Calendar = Key("calendar"), Trips = Key("trips"), Boards = Key("boards"),
        NextSpin = Key("next_spin"), Chances = Key("chances"), OnTheWay = Key("on_the_way"), Back = Key("back"), Rewards = Key("board_rewards"), Alone = Key("alone"), Clans = Key("clans"), MinimumContribution = Key("minimum_contribution"),
        EventsTitle = Key("title"), OneAtATime = Key("one_at_a_time"), GoldCollected = Key("gold_collected"),
        PassGifts = Key("pass_gifts"), PassStep = Key("pass_step"), PassReady = Key("pass_ready"), WhereTrophiesAre = Key("where_trophies_are");

    private static LocalizedKey Key(string entry) => new("MenuTexts", "events:" + entry);
}
