/*
 * Works out who is in which clan and moves the player's own clan through time. Membership starts
 * from the fixed cast, and what Local.Clan stores (who came, who went, roles, settings) is laid
 * over it on each read. SettleClan is the step that brings the stored part up to Now: it answers a
 * pending join request, turns the week, then lets newcomers in day by day. Choices come from
 * HashOf, so settling the same moment again decides the same.
 */
using Proto;
using static LocalBackend.People;
using Clan = LocalBackend.People.Clan;

namespace LocalBackend;

/// The clans, and what happens in the player's own. Stored are only the deviations from the cast.
public sealed partial class Backend
{
    private const string FoundedKey = "own-clan";
    private const long Week = 7 * Day;

    private ClanRules ClanRules => _world.World.ClanRules ?? new();
    private IList<ClanMemberRole> Hierarchy => ClanRules.ClanHierarchy;
    /// <summary>
    /// The hierarchy runs from the lowest role to the leader's, so the first entry is the lowest.
    /// Without a hierarchy everybody is a Member.
    /// </summary>
    private ClanMemberRole LowestRole => Hierarchy.FirstOrDefault(ClanMemberRole.Member);
    private bool IsFounded => Local.Clan?.Key == FoundedKey;

    /// The player's own foundation is one of them, without anybody of the cast.
    private IEnumerable<Clan> Clans => IsFounded ? People.Clans.Append(new Clan(-1, Local.Clan.Name, System.Collections.ObjectModel.ReadOnlyDictionary<string, string>.Empty, Local.Clan.Banner, (ClanType)Local.Clan.Type, []) { Key = FoundedKey }) : People.Clans;
    private Clan? FindClan(string? key) => Clans.FirstOrDefault(clan => clan.Key == key);

    /// 12 to 20 seats are taken; the rest are without a clan.
    private int SeatsTaken(Clan clan) => Math.Min(12 + (int)(HashOf((ulong)clan.Index, 11) % 9), Math.Max(1, ClanRules.MemberCapacity - 1));
    /// <summary>
    /// A person's place in the clan is Index % Seats, and the first SeatsTaken places are filled.
    /// The limit of MemberCapacity - 1 keeps one place for the player: with a capacity of 10, at
    /// most 9 are taken.
    /// </summary>
    private bool HasSeat(Person person) => person.Index % Seats < SeatsTaken(People.Clans[person.Clan]);

    /// The clan that somebody is in now, as far as the cast goes.
    private Clan? ClanOf(Person person)
    {
        // Gone is asked before Came, so somebody who came and left again is in no clan.
        if (Local.Clan?.Gone.ContainsKey(person.Key) == true) return null;
        if (Local.Clan?.Came.ContainsKey(person.Key) == true) return FindClan(Local.Clan.Key);
        return HasSeat(person) ? People.Clans[person.Clan] : null;
    }

    /// <summary>
    /// The player isn't among them, so whoever counts members has to add one. Nobody is listed
    /// twice, as newcomers are taken only from people without a seat.
    /// </summary>
    private IEnumerable<Person> MembersOf(Clan clan) => People.All.Where(person => person.Clan == clan.Index && HasSeat(person) && !(Local.Clan?.Key == clan.Key && Local.Clan.Gone.ContainsKey(person.Key)))
        .Concat(Local.Clan?.Key == clan.Key ? Comers : []);

    /// <summary>
    /// Needs a clan of the player's own; MembersOf reads it only after comparing that clan's key.
    /// </summary>
    private IEnumerable<Person> Comers => People.All.Where(person => Local.Clan!.Came.ContainsKey(person.Key) && !Local.Clan.Gone.ContainsKey(person.Key));
    private IEnumerable<Person> ClanMates => Local.Clan is null ? [] : FindClan(Local.Clan.Key) is { } clan ? MembersOf(clan) : [];

    private ClanMemberRole RoleOf(Person person)
    {
        // A stored role wins over the derived one, also for people of the cast.
        if (Local.Clan is { } own && own.Roles.TryGetValue(person.Key, out int role)) return (ClanMemberRole)role;
        if (Local.Clan?.Came.ContainsKey(person.Key) == true || Hierarchy.Count == 0) return LowestRole;
        // One leads, two and four are of the next ranks.
        int rank = (person.Index % Seats) switch { 0 => 1, < 3 => 2, < 7 => 3, _ => Hierarchy.Count };
        // With four roles, place 0 gets the last entry, places 1 and 2 the third, 3 to 6 the
        // second and the rest the first. Math.Max keeps a short hierarchy from giving a negative
        // index.
        return Hierarchy[Math.Max(0, Hierarchy.Count - rank)];
    }

    private ClanShortInfo Describe(Clan clan) => new()
    {
        ClanDbKey = clan.Key, Name = clan.Name, BannerIcon = Local.Clan?.Key == clan.Key && Local.Clan.Banner.Length > 0 ? Local.Clan.Banner : clan.Banner, ClanType = Local.Clan?.Key == clan.Key && Local.Clan.HasSettings ? (ClanType)Local.Clan.Type : clan.Type,
        MemberCount = MembersOf(clan).Count() + (Local.Clan?.Key == clan.Key ? 1 : 0), TrophyCount = MembersOf(clan).Sum(TrophiesOf) + (Local.Clan?.Key == clan.Key ? Inventory.Player.Trophies : 0),
    };

    private IEnumerable<ClanShortInfo> AllClans() => Clans.Select(Describe);

    private PlayerClanInfo? DescribeOwnClan()
    {
        if (Local.Clan is not { } own || FindClan(own.Key) is not { } clan) return null;
        // A message stays for at least one hour, even if the rules say zero. After that a motto of
        // the clan takes its place, another one each week.
        bool hasMessage = own.Message.Length > 0 && Now - own.MessageAt < Math.Max(1, ClanRules.ClanMessageExpirationHours) * 3600L;
        return new()
        {
            ClanInfo = Describe(clan), ChestInfo = new() { ArenaWins = ClanWins(own.WeekEnds - Week, Now) + own.Wins, NewChestTimestamp = own.WeekEnds, PendingChest = own.PendingChest },
            ClanMessageInfo = new() { Message = hasMessage ? own.Message : clan.Mottos is { Count: > 0 } mottos ? InLanguage(mottos[(int)(WeekOf(DayOf(Now)) % mottos.Count)]) : "" },
        };
    }

    /// Of everybody but the player; who went or came counts for their time.
    private int ClanWins(long from, long to)
    {
        // Each person counts only from their coming to their going. In a week from 1000 to 2000,
        // somebody who came at 1300 and left at 1600 adds the sessions that start from 1300 to
        // 1599. Needs Local.Clan to be set.
        var own = Local.Clan!;
        var clan = FindClan(own.Key);
        return People.All.Where(person => own.Came.ContainsKey(person.Key) || clan is not null && person.Clan == clan.Index && HasSeat(person))
            .Sum(person => WinsOf(person, Math.Max(from, own.Came.GetValueOrDefault(person.Key)), own.Gone.TryGetValue(person.Key, out long gone) ? Math.Min(to, gone) : to));
    }

    private long NextChestTime()
    {
        var time = ClanRules.TotalizerChestRules?.NewChestTimeOfWeek ?? new() { Weekday = 1 };
        // Weekday 1 is the first day of the week and 0 the last, by (Weekday + 6) % 7. Weekday 3
        // at 10 o'clock gives 2 * 24 + 10 = 58 hours after the week's start.
        long next = FirstDayOf(WeekOf(Now / Day)) * Day + ((time.Weekday + 6) % 7 * 24 + time.Hour) * 3600L + time.Minutes * 60L;
        return next > Now ? next : next + Week;
    }

    private void SettleClan()
    {
        // Must come first: an accepted request creates the clan that the rest works on.
        SettleJoinRequest();
        if (Local.Clan is not { } own) return;
        // Runs once, however many weeks have passed, because TurnWeek sets WeekEnds to a moment
        // after Now.
        if (own.WeekEnds <= Now) TurnWeek(own);
        if (own.SettledDay == DayOf(Now)) return;
        // Goes through the days not yet settled, at most eight of them. Settled on 100 and now 103
        // gives 101 to 103; now 120 gives 113 to 120.
        for (long day = Math.Max(own.SettledDay + 1, DayOf(Now) - 7); day <= DayOf(Now); day++) LetNewcomersIn(own, day);
        own.SettledDay = DayOf(Now);
    }

    /// The chest that the clan has reached, for those who did their share; after a long absence only the last week played counts.
    private void TurnWeek(OwnClan own)
    {
        // WeekEnds is replaced only at the end, since the wins and the hashes below still need the
        // old one.
        var rules = ClanRules.TotalizerChestRules ?? new();
        int wins = ClanWins(own.WeekEnds - Week, own.WeekEnds) + own.Wins;
        string chest = "";
        // Each requirement is what a step needs on top of those before it. With steps of 10, 20
        // and 30, 35 wins leave 25, then 5, then fall below zero, so the second chest is reached.
        foreach (var step in ClanRules.TotalizerChests)
            if ((wins -= step.WinRequirement) >= 0) chest = step.ChestId;
            else break;
        bool didShare = own.Wins >= Math.Max(1, rules.MinWins);
        if (chest.Length > 0 && didShare)
        {
            // There is room for one pending chest; the one not yet fetched goes to the inbox
            // before it is overwritten.
            if (own.PendingChest.Length > 0) Post(new InboxItem { Type = InboxItem.Types.Type.ClanSystem, Icon = InboxItem.Types.Icon.ClanShield, Title = TextOf("inbox:clan_chest"), Message = TextOf("inbox:clan_chest_message"), ChestId = own.PendingChest });
            own.PendingChest = chest;
        }

        // Three good weeks in a row raise the role, up to the one below the leader's.
        own.GoodWeeks = didShare ? own.GoodWeeks + 1 : 0;
        // A role outside the hierarchy gives -1 and is never raised. With four roles, index 0 and
        // 1 can rise and index 2 is the end. A raise starts the count of good weeks anew.
        int rank = Hierarchy.IndexOf((ClanMemberRole)own.Role);
        if (own.GoodWeeks >= 3 && rank >= 0 && rank < Hierarchy.Count - 2) (own.Role, own.GoodWeeks) = ((int)Hierarchy[rank + 1], 0);
        // Now and then a member's purchase brings something for all.
        if (HashOf((ulong)own.WeekEnds, 21) % 4 != 0)
            Post(new InboxItem
            {
                Type = InboxItem.Types.Type.ProductBonusPayout, Icon = InboxItem.Types.Icon.WrappedGift, Title = new() { Ref = new() { Name = new() { Table = "GeneralTexts", Entry = "inbox:clan_bonus_title" } } },
                Message = new() { Ref = new() { Name = new() { Table = "GeneralTexts", Entry = "inbox:clan_bonus_message" } } },
                Prize = (HashOf((ulong)own.WeekEnds, 22) % 3) switch { 0 => Gold(150), 1 => new Prize { GameCurrencies = { new GameCurrencyStack { CurrencyEnumId = Economy.Currencies.Energy, Count = 5 } } }, _ => new Prize { Keys = 3 } },
            });
        (own.LastWins, own.Wins, own.WeekEnds) = (own.Wins, 0, NextChestTime());
    }

    /// People without a clan come to one that the player founded, and ask those who may answer in others.
    private void LetNewcomersIn(OwnClan own, long day)
    {
        bool isClosed = (own.HasSettings ? (ClanType)own.Type : FindClan(own.Key)?.Type) == ClanType.Closed;
        // In a clan of the cast, people ask only on even days, and only if the player's role may
        // answer them.
        if (!IsFounded && (day % 2 != 0 || !MayAnswer)) return;
        // Who has left once doesn't come back, and who is already waiting doesn't ask twice.
        var free = People.All.Where(person => !HasSeat(person) && !own.Came.ContainsKey(person.Key) && !own.Gone.ContainsKey(person.Key) && !own.Requests.Contains(person.Key)).ToList();
        for (int coming = IsFounded ? 1 + (int)(HashOf((ulong)day, 31) % 3) : 1; coming > 0 && free.Count > 0; coming--)
        {
            var person = free[(int)(HashOf((ulong)day, 32, (ulong)coming) % (ulong)free.Count)];
            free.Remove(person);
            // The one added is the player. ClanMates is read anew in each round, so those just let
            // in count too.
            if (ClanMates.Count() + 1 >= ClanRules.MemberCapacity) return;
            // For a past day the coming is set to that day's start, so ClanWins counts their
            // sessions from then on. A closed clan keeps up to three requests waiting instead.
            if (!isClosed) own.Came[person.Key] = day == DayOf(Now) ? Now : StartOfDay(day);
            else if (own.Requests.Count < 3) own.Requests.Add(person.Key);
        }
    }

    private Proto.ClanRules.Types.RoleDefinition? Rights => Local.Clan is { } own ? ClanRules.RoleDefinitions.FirstOrDefault(definition => definition.Role == (ClanMemberRole)own.Role) : null;
    private bool MayAnswer => Rights?.CanHandleJoinRequests == true;

    /// A closed clan answers after a while, in its leader's usual hours.
    private void SettleJoinRequest()
    {
        if (Local.RequestedClan.Length == 0) return;
        // Being in a clan already, or a clan that can't be found, makes the request void.
        if (Local.Clan is not null || FindClan(Local.RequestedClan) is not { } clan)
        {
            Local.RequestedClan = "";
            return;
        }
        // The wait is 600 to 10,799 seconds, just under three hours. It hangs on RequestedAt, so
        // asking again gives the same moment.
        long answer = Local.RequestedAt + 600 + (long)(HashOf((ulong)Local.RequestedAt, 41) % 10_200);
        // Place 0 is the leader's, as in RoleOf. "late" counts the hours since the leader's day
        // began, from 0 to 23.
        int awake = HourOf(People.All[clan.Index * Seats]), hour = (int)((answer + Local.FirstUtcOffset) / 3600 % 24), late = (hour - awake + 24) % 24;
        // The leader answers within six hours of that beginning. Starting at 17, an answer due at
        // 9 is 16 hours late and moves 8 hours on, to 17.
        if (late >= 6) answer += (24 - late) * 3600L;
        if (answer > Now) return;
        Local.RequestedClan = "";
        // A clan that has filled up meanwhile lets the request lapse without a letter.
        if (Describe(clan).MemberCount >= ClanRules.MemberCapacity) return;
        Enter(clan.Key);
        Post(new InboxItem { Type = InboxItem.Types.Type.ClanSystem, Icon = InboxItem.Types.Icon.ClanShield, Title = TextOf("inbox:clan_joined"), Message = TextOf("inbox:clan_joined_message") });
    }

    /// <summary>
    /// Week and day start at the present, so SettleClan doesn't make up for time before the player
    /// joined.
    /// </summary>
    private OwnClan Enter(string key) => Local.Clan = new OwnClan { Key = key, Role = (int)LowestRole, JoinedAt = Now, WeekEnds = NextChestTime(), SettledDay = DayOf(Now) };
}
