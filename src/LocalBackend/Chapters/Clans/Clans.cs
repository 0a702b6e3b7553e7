using Proto;
using static LocalBackend.People;
using Clan = LocalBackend.People.Clan;

namespace LocalBackend;

/// The clans, and what happens in the player's own. Stored are only the deviations from the cast.
internal sealed partial class Clans : Chapter
{
    private const string FoundedKey = "own-clan";
    public const long Week = 7 * Calendar.Day;

    private readonly OtherPeople _people;

    public Clans(Session session, OtherPeople people) : base(session) => _people = people;

    public OwnClan Own => Local.Clan ?? throw new Refusal(Error.ClanNotFound, "The player is in no clan.");
    public IList<ClanMemberRole> Hierarchy => Records.ClanRules.ClanHierarchy;
    private ClanMemberRole LowestRole => Hierarchy.FirstOrDefault(ClanMemberRole.Member);
    public bool IsFounded => Local.Clan?.Name.Length > 0;

    private IEnumerable<OwnClan> Founded => IsFounded ? Local.LeftClans.Append(Local.Clan!) : Local.LeftClans;

    /// What the player founded is among them, without anybody's seat from the cast.
    private IEnumerable<Clan> All => Records.People.Clans.Concat(Founded.Select(own =>
        new Clan(-1, own.Name, new Dictionary<string, string> { ["en"] = own.Description }, own.Banner, (ClanType)own.Type, []) { Key = own.Key }));

    public Clan? Find(string? key) => All.FirstOrDefault(clan => clan.Key == key);

    /// 12 to 20 seats are taken; the rest are without a clan.
    private int SeatsTaken(Clan clan) =>
        Math.Min(12 + (int)(Chance.HashOf((ulong)clan.Index, Question.SeatsTaken) % 9), Math.Max(1, Records.ClanRules.MemberCapacity - 1));

    private bool HasSeat(Person person) => person.Clan < Records.People.Clans.Count && person.Index % Seats < SeatsTaken(Records.People.Clans[person.Clan]);

    /// The clan that somebody is in now, as far as the cast goes.
    public Clan? ClanOf(Person person)
    {
        if (Local.Clan?.Gone.ContainsKey(person.Key) == true) return Find(LeftClanOf(person)?.Key);
        if (Local.Clan?.Came.ContainsKey(person.Key) == true) return Find(Local.Clan.Key);
        if (LeftClanOf(person) is { } left) return Find(left.Key);
        return HasSeat(person) ? Records.People.Clans[person.Clan] : null;
    }

    private OwnClan? LeftClanOf(Person person) => Local.LeftClans.FirstOrDefault(left => IsAmong(left, person));

    private static bool IsAmong(OwnClan own, Person person) => own.Came.ContainsKey(person.Key) && !own.Gone.ContainsKey(person.Key);

    /// None for the clans of others.
    private OwnClan? OwnOf(Clan clan) => Local.Clan?.Key == clan.Key ? Local.Clan : null;

    public IEnumerable<Person> MembersOf(Clan clan)
    {
        var own = OwnOf(clan);
        var seated = Records.People.All.Where(person => person.Clan == clan.Index && HasSeat(person) && own?.Gone.ContainsKey(person.Key) != true);
        var kept = own ?? Local.LeftClans.FirstOrDefault(left => left.Key == clan.Key);
        return kept is null ? seated : seated.Concat(Records.People.All.Where(person => IsAmong(kept, person)));
    }

    public IEnumerable<Person> Mates => Local.Clan is null ? [] : Find(Local.Clan.Key) is { } clan ? MembersOf(clan) : [];

    public ClanMemberRole RoleOf(Person person)
    {
        var own = Local.Clan?.Gone.ContainsKey(person.Key) == true ? null : Local.Clan;
        if (own?.Roles.TryGetValue(person.Key, out int role) == true) return (ClanMemberRole)role;
        if (own?.Came.ContainsKey(person.Key) == true || Hierarchy.Count == 0) return LowestRole;
        if (LeftClanOf(person) is { } left) return (ClanMemberRole)left.Roles.GetValueOrDefault(person.Key, (int)LowestRole);
        // One leads, two and four are of the next ranks.
        int rank = (person.Index % Seats) switch { 0 => 1, < 3 => 2, < 7 => 3, _ => Hierarchy.Count };
        return Hierarchy[Math.Max(0, Hierarchy.Count - rank)];
    }

    private Person LeaderOf(Clan clan) => MembersOf(clan).MaxBy(person => Hierarchy.IndexOf(RoleOf(person)))!;

    /// When the first member came, or the player founded it.
    public long BeginningOf(Clan clan) =>
        Founded.FirstOrDefault(own => own.Key == clan.Key) is not { } founded ? Calendar.StartOfDay(_people.FirstDayOf(Records.People.All[clan.Index * Seats]))
            : founded.FoundedAt > 0 ? founded.FoundedAt : founded.JoinedAt;

    public ClanShortInfo Describe(Clan clan)
    {
        var (own, members) = (OwnOf(clan), MembersOf(clan).ToList());
        return new()
        {
            ClanDbKey = clan.Key, Name = clan.Name, BannerIcon = own is { Banner.Length: > 0 } ? own.Banner : clan.Banner,
            ClanType = own is { HasSettings: true } ? (ClanType)own.Type : clan.Type, MemberCount = members.Count + (own is null ? 0 : 1),
            TrophyCount = members.Sum(_people.TrophiesOf) + (own is null ? 0 : Inventory.Player.Trophies),
        };
    }

    public IEnumerable<ClanShortInfo> DescribeAll() => All.Select(Describe);

    public PlayerClanInfo? DescribeOwn()
    {
        if (Local.Clan is not { } own || Find(own.Key) is not { } clan) return null;
        bool hasMessage = own.Message.Length > 0 && Now - own.MessageAt < Math.Max(1, Records.ClanRules.ClanMessageExpirationHours) * 3600L;
        var about = Describe(clan);
        return new()
        {
            ClanInfo = about, JoinRequests = MayAnswer && about.ClanType == ClanType.Closed ? own.Requests.Count : 0,
            ChestInfo = new() { ArenaWins = ClanWins(own.WeekEnds - Week, Now) + own.Wins, NewChestTimestamp = own.WeekEnds,
                PendingChest = own.PendingChest },
            ClanMessageInfo = new() { Message = hasMessage
                ? own.Message
                : clan.Mottos is { Count: > 0 } mottos ? _people.InLanguage(mottos[(int)(Calendar.WeekOf(Calendar.DayOf(Now)) % mottos.Count)]) : "" },
        };
    }

    /// Of everybody but the player; who went or came counts for their time.
    private int ClanWins(long from, long to)
    {
        var own = Local.Clan!;
        var clan = Find(own.Key);
        return Records.People.All.Where(person => own.Came.ContainsKey(person.Key) || clan is not null && person.Clan == clan.Index && HasSeat(person))
            .Sum(person => _people.WinsOf(person, Math.Max(from, own.Came.GetValueOrDefault(person.Key)),
                own.Gone.TryGetValue(person.Key, out long gone) ? Math.Min(to, gone) : to));
    }

    public long NextChestTime()
    {
        var time = Records.ClanRules.TotalizerChestRules?.NewChestTimeOfWeek ?? new() { Weekday = 1 };
        long next = Calendar.FirstDayOf(Calendar.WeekOf(Now / Calendar.Day)) * Calendar.Day + ((time.Weekday + 6) % 7 * 24 + time.Hour) * 3600L
            + time.Minutes * 60L;
        return next > Now ? next : next + Week;
    }

    public void Settle()
    {
        SettleJoinRequest();
        if (Local.Clan is not { } own) return;
        if (own.WeekEnds <= Now && CanCount) TurnWeek(own);
        if (own.SettledDay == Calendar.DayOf(Now)) return;
        for (long day = Math.Max(own.SettledDay + 1, Calendar.DayOf(Now) - 7); day <= Calendar.DayOf(Now); day++) LetNewcomersIn(own, day);
        own.SettledDay = Calendar.DayOf(Now);
    }

    /// While rules or people can't be read, nobody knows what a week has brought.
    private bool CanCount => Records.IsWhole || Records.World.ClanRules is not null && Records.People.Clans.Count > 0;

    /// How many chests of the ladder a week's wins reach.
    public int StepsOf(int wins) => Records.ClanRules.TotalizerChests.TakeWhile(step => (wins -= step.WinRequirement) >= 0).Count();

    /// The chest that the clan has reached, for those who did their share; after a long absence only the last week played counts.
    private void TurnWeek(OwnClan own)
    {
        var rules = Records.ClanRules.TotalizerChestRules ?? new();
        int wins = ClanWins(own.WeekEnds - Week, own.WeekEnds) + own.Wins;
        string chest = StepsOf(wins) is > 0 and var steps ? Records.ClanRules.TotalizerChests[steps - 1].ChestId : "";
        bool didShare = own.Wins >= Math.Max(1, rules.MinWins);
        if (chest.Length > 0 && didShare)
        {
            PostChest(own);
            own.PendingChest = chest;
        }

        // Three good weeks in a row raise the role, up to the one below the leader's.
        own.GoodWeeks = didShare ? own.GoodWeeks + 1 : 0;
        int rank = Hierarchy.IndexOf((ClanMemberRole)own.Role);
        if (own.GoodWeeks >= 3 && rank >= 0 && rank < Hierarchy.Count - 2)
        {
            (own.Role, own.GoodWeeks) = ((int)Hierarchy[rank + 1], 0);
            Tell("promoted", after: 60);
        }
        // Most weeks a member's purchase brings something for all.
        var gifts = Records.Letters.Where(letter => letter.IsOfClansWeek).ToList();
        if (gifts.Count > 0 && Chance.HashOf((ulong)own.WeekEnds, Question.ClansGift) % 4 != 0)
        {
            Session.Post(gifts[(int)(Chance.HashOf((ulong)own.WeekEnds, Question.WhatClansGiftHolds) % (ulong)gifts.Count)].Item.Clone());
            if (Tell("gift", after: 120) is { } giver) Tell("thanks_gift", after: 600, about: giver);
        }
        (own.LastWins, own.Wins, own.WeekEnds, own.ChestTold) = (own.Wins, 0, NextChestTime(), 0);
    }

    /// One that still waits, when the next one comes or the player goes.
    public void PostChest(OwnClan own)
    {
        if (own.PendingChest.Length == 0) return;
        Session.Post(new InboxItem
        {
            Type = InboxItem.Types.Type.ClanSystem, Icon = InboxItem.Types.Icon.ClanShield, Title = Session.TextOf("inbox:clan_chest"),
            Message = Session.TextOf("inbox:clan_chest_message"), ChestId = own.PendingChest,
        });
    }

    /// People without a clan come to one that the player founded, and ask those who may answer in others.
    private void LetNewcomersIn(OwnClan own, long day)
    {
        bool isClosed = (own.HasSettings ? (ClanType)own.Type : Find(own.Key)?.Type) == ClanType.Closed;
        if (!IsFounded && (day % 2 != 0 || !MayAnswer)) return;
        var free = Records.People.All.Where(person =>
            ClanOf(person) is null && !own.Came.ContainsKey(person.Key) && !own.Gone.ContainsKey(person.Key) && !own.Requests.Contains(person.Key)).ToList();
        for (int coming = IsFounded ? 1 + (int)(Chance.HashOf((ulong)day, Question.Newcomers) % 3) : 1; coming > 0 && free.Count > 0; coming--)
        {
            var person = free[(int)(Chance.HashOf((ulong)day, Question.WhoComes, (ulong)coming) % (ulong)free.Count)];
            free.Remove(person);
            if (Mates.Count() + 1 >= Records.ClanRules.MemberCapacity) return;
            if (!isClosed || !MayAnswer) own.Came[person.Key] = day == Calendar.DayOf(Now) ? Now : Calendar.StartOfDay(day);
            else if (own.Requests.Count < 3) own.Requests.Add(person.Key);
        }
    }

    public Proto.ClanRules.Types.RoleDefinition? Rights =>
        Local.Clan is { } own ? Records.ClanRules.RoleDefinitions.FirstOrDefault(definition => definition.Role == (ClanMemberRole)own.Role) : null;
    public bool MayAnswer => Rights?.CanHandleJoinRequests == true;

    /// A closed clan answers after a while, in its leader's usual hours.
    private void SettleJoinRequest()
    {
        if (Local.RequestedClan.Length == 0) return;
        if (Local.Clan is not null || Find(Local.RequestedClan) is not { } clan)
        {
            Local.RequestedClan = "";
            return;
        }
        long answer = Local.RequestedAt + 600 + (long)(Chance.HashOf((ulong)Local.RequestedAt, Question.AnswerToRequest) % 10_200);
        int awake = _people.HourOf(LeaderOf(clan)), hour = (int)((answer + Local.FirstUtcOffset) / 3600 % 24),
            late = (hour - awake + 24) % 24;
        if (late >= 6) answer += (24 - late) * 3600L;
        if (answer > Now) return;
        Local.RequestedClan = "";
        if (Describe(clan).MemberCount >= Records.ClanRules.MemberCapacity) return;
        Enter(clan.Key);
        Session.Post(new InboxItem { Type = InboxItem.Types.Type.ClanSystem, Icon = InboxItem.Types.Icon.ClanShield,
            Title = Session.TextOf("inbox:clan_joined"), Message = Session.TextOf("inbox:clan_joined_message") });
    }

    /// A clan that the player founded once is as it was left.
    public OwnClan Enter(string key)
    {
        if (Local.ClanAside is { } gone) PostChest(gone);
        Local.ClanAside = null;      // whoever enters another has left it
        var own = Local.LeftClans.FirstOrDefault(left => left.Key == key) ?? new OwnClan { Key = key };
        Local.LeftClans.Remove(own);
        (own.Role, own.JoinedAt, own.WeekEnds, own.SettledDay) = ((int)LowestRole, Now, NextChestTime(), Calendar.DayOf(Now));
        Local.Clan = own;
        own.ChestTold = 2 * ChestOf(own).Steps;      // what others have reached before is no news
        return own;
    }

    public OwnClan Found(string name)
    {
        int number = 1;
        while (Find(KeyOf(number)) is not null) number++;
        var own = Enter(KeyOf(number));
        (own.Name, own.Role, own.SettledDay) = (name, (int)Hierarchy.LastOrDefault(ClanMemberRole.Leader), Calendar.DayOf(Now) - 1);
        return own;

        static string KeyOf(int number) => number == 1 ? FoundedKey : $"{FoundedKey}-{number}";
    }

    /// What the player founded lives on under who has the next role, and came first of those; only without anybody it closes.
    public void Leave()
    {
        var own = Own;
        PostChest(own);
        if (IsFounded && Mates.OrderByDescending(mate => Hierarchy.IndexOf(RoleOf(mate))).ThenBy(mate => own.Came[mate.Key]).FirstOrDefault() is { } next)
        {
            own.Roles[next.Key] = (int)Hierarchy.LastOrDefault(ClanMemberRole.Leader);
            if (own.FoundedAt == 0) own.FoundedAt = own.JoinedAt;
            (own.PendingChest, own.Message, own.Wins, own.LastWins, own.GoodWeeks) = ("", "", 0, 0, 0);
            own.Requests.Clear();
            own.News.Clear();
            Local.LeftClans.Add(own);
        }
        Local.Clan = null;
    }
}
