namespace LocalBackend;

/// The chapters, each after those that it needs. One that nobody else needs answers its operations all the same.
public sealed partial class Backend
{
    private readonly Session _session;
    private readonly Replies _replies;
    private readonly Entrance _entrance;
    private readonly TimeZones _timeZones;
    private readonly CatchingUp _catchingUp;
    private readonly NewPlayers _newPlayers;
    private readonly Training _training;
    private readonly Clans _clans;
    private readonly ClanChat _chat;
    private readonly Town _town;
    private readonly BuildingPlans _buildingPlans;
    private readonly Packs _packs;
    private readonly Banners _banners;
    private readonly ShopWindow _window;
    private readonly LuckyWheel _wheel;
    private readonly Gifts _gifts;
    private readonly Mailbox _mailbox;
    private readonly Vouchers _vouchers;
    private readonly Quests _quests;
    private readonly QuestLines _lines;
    private readonly GameModes _modes;
    private readonly Boards _boards;
    private readonly Seasons _seasons;
    private readonly ArenaResults _arenaResults;

    public Backend(PlayerStore store, GameRecords world, TimeProvider? time = null)
    {
        (_store, _clock, _session) = (store, new BackendClock(time ?? TimeProvider.System), new Session(world));

        var people = new OtherPeople(_session);
        _clans = new(_session, people);
        _replies = new(_session, _clans, Describe);
        var teams = new Teams(_session, _replies);
        _chat = new(_session, people, _clans, teams);
        _ = new Membership(_session, people, _clans);
        _ = new PlayerStats(_session, people, _clans);

        _ = new Profile(_session);
        var seen = new Seen(_session, _replies);
        _training = new(_session);
        _quests = new(_session);
        _lines = new(_session, _quests);

        var timers = new Timers(_session);
        _town = new(_session, timers, new RequestBoards(_session, timers));
        _buildingPlans = new(_session, timers);
        _ = new Builders(_session, timers, _town, _buildingPlans);
        _ = new Workshops(_session, timers, _town);
        _ = new Storehouse(_session, _town);

        var offers = new Offers(_session);
        var contents = new PackContents(_session, people);
        _packs = new(_session, offers, new OfferConditions(_session), contents);
        _banners = new(_session, offers);
        _window = new(_session, offers, new DailyDeals(_session), _packs);
        var purchases = new Purchases(_session, _replies, _packs, contents, _banners, _window);
        _ = new MoneyPurchases(_session, _replies, _window, purchases);
        var promotions = new Promotions(_session, _packs, _window);

        _modes = new(_session);
        var adverts = new Adverts(_session, _modes);
        _ = new AreaMap(_session, _modes);
        _boards = new(_session, people, _clans, _modes);
        _seasons = new(_session, _boards);
        var introductions = new Introductions(_session, people, _clans, teams);
        _arenaResults = new(_session, people, _boards, introductions);
        var results = new BattleResults(_session, adverts, _modes, _boards, _arenaResults);
        var plans = new BattlePlans(_session, _modes);
        _ = new Battles(_session, teams, _town, adverts, _modes, results, plans);
        _ = new Arena(_session, people, new Strangers(_session, people, teams), _clans, teams, _chat, introductions, results, plans);
        _ = new Recordings(_session, people, _chat, introductions);

        _wheel = new(_session);
        _gifts = new(_session, _modes);
        _mailbox = new(_session);
        _vouchers = new(_session, _modes);
        var trips = new Trips(_session);

        _timeZones = new(_session, _wheel, _modes);
        _catchingUp = new(_session, _clans, _quests, _lines, timers, _town, offers, _modes, trips, seen);
        _newPlayers = new(_session, _catchingUp);
        _entrance = new(_session, _replies, promotions, adverts);
    }
}
