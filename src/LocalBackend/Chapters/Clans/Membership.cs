/*
 * Answers the game's requests about clans: finding, founding, joining, leaving and leading them.
 * The constructor ties each operation to a handler, which checks its conditions with Require,
 * changes the state through Clans or in the player's OwnClan, and replies. An open clan is entered
 * at once, while for a closed one only the request is stored, and Clans.Settle answers it later.
 * What the player may do to others follows from Clans.Rights, by the role held now.
 */
using Proto;
using Proto.Api.Game;
using Proto.GameData.Features;
using static LocalBackend.People;
using static LocalBackend.Refusal;

namespace LocalBackend;

/// Joining, founding and leading a clan.
internal sealed class Membership : Chapter
{
    /// <summary>
    /// Counted in chars; the description is measured without the spaces around it.
    /// </summary>
    private const int LongestDescription = 300, LongestMessage = 100;

    private readonly OtherPeople _people;
    private readonly Clans _clans;
    private readonly ClanActivity _activity;

    public Membership(Session session, OtherPeople people, Clans clans) : base(session)
    {
        (_people, _clans, _activity) = (people, clans, new(session, people, clans));
        On(Operations.ClanInfoList, _ => new() { Clans = { Offered() } });
        // An empty query is contained in every name, so it brings the first 30 clans, those of the
        // cast before the founded ones.
        On(Operations.FindClan, request => new() { Clans = { _clans.DescribeAll()
            .Where(clan => clan.Name.Contains(request.QueryString.Trim(), StringComparison.CurrentCultureIgnoreCase)).Take(30) } });
        On(Operations.ClanInfo, ShowClan);
        On(Operations.ClanChestInfo, ShowChest);
        On(Operations.CreateClan, Found);
        On(Operations.JoinClan, Join);
        On(Operations.JoinClanRequest, AskToJoin);
        On(Operations.LeaveClan, Leave);
        On(Operations.KickClanMember, Kick);
        On(Operations.ChangeClanMemberRole, ChangeRole);
        On(Operations.ChangeClanSettings, ChangeSettings);
        On(Operations.ChangeClanMessage, ChangeMessage);
        On(Operations.JoinRequestList, ListRequests);
        On(Operations.JoinClanAnswer, AnswerRequests);
        On(Operations.ConsumeClanChest, OpenClanChest);
    }

    /// Ten with room, those nearest to the player in trophies; where the rules weigh how lively a clan is, the liveliest of them comes first.
    private IEnumerable<ClanShortInfo> Offered() => _clans.DescribeAll().Where(clan => clan.MemberCount < Records.ClanRules.MemberCapacity)
        .OrderBy(clan => Math.Abs(clan.TrophyCount / Math.Max(1, clan.MemberCount) - Inventory.Player.Trophies)).Take(10)
        .OrderByDescending(clan => _activity.ScoreOf(_clans.Find(clan.ClanDbKey)!));

    private ClanInfoResponse ShowClan(ClanInfoRequest request)
    {
        var clan = _clans.Find(request.ClanKey) ?? throw new Refusal(Error.ClanNotFound, "There is no such clan.");
        bool isOwn = Local.Clan?.Key == clan.Key;
        // For the player's own clan a stored description goes before that of the cast; an empty
        // one falls back to it.
        var reply = new ClanInfoResponse
        {
            Clan = _clans.Describe(clan), Description = isOwn && Local.Clan!.Description.Length > 0 ? Local.Clan.Description : _people.InLanguage(clan.About),
            RoleOfPlayer = isOwn ? (ClanMemberRole)Local.Clan!.Role : ClanMemberRole.NotMember,
            CreatedTimeUnix = _clans.BeginningOf(clan),
            LocalPlayerHasPendingRequest = Local.RequestedClan == clan.Key,
        };
        foreach (var person in _clans.MembersOf(clan))
            Add(person.Key, person.Name, _people.TrophiesOf(person), _clans.RoleOf(person), _people.LastLoginOf(person), _people.PictureOf(person),
                _people.FrameOf(person));
        // MembersOf knows only the other people, so the player is added by hand, as logged in now.
        if (isOwn)
            Add(Session.PlayerKey, Local.DisplayName, Inventory.Player.Trophies, (ClanMemberRole)Local.Clan!.Role, Now, Inventory.Player.CurrentIconV2,
                Inventory.Player.CurrentIconFrameV2);
        return reply;

        // The reply holds parallel lists: entry i of each is the same member, so each call must
        // add to all of them.
        void Add(string key, string name, int trophies, ClanMemberRole role, long login, ulong icon, ulong frame)
        {
            reply.PlayerDbKeys.Add(key);
            reply.PlayerNames.Add(name);
            reply.PlayerTrophies.Add(trophies);
            reply.PlayerRoles.Add(role);
            reply.PlayerLastLoginTimeUnix.Add(login);
            reply.PlayerIconsV2.Add(icon);
            reply.PlayerIconFramesV2.Add(frame);
        }
    }

    private ClanChestInfoResponse ShowChest(ClanChestInfoRequest request)
    {
        // Without a clan the left side is null, which matches no key, so Own below does find a
        // clan.
        Require(Local.Clan?.Key == request.ClanKey, Error.ClanNotFound, "Only the own clan's chest is shown.");
        var own = _clans.Own;
        var (began, reply) = (own.WeekEnds - Clans.Week,
            new ClanChestInfoResponse { PlayerClanInfo = _clans.DescribeOwn(), RoleOfPlayer = (ClanMemberRole)own.Role });
        foreach (var person in _clans.Mates)
        {
            // 0 for those of the cast, which leaves the week's start in force. For a week that
            // began at 1000, somebody who came at 1200 counts from 1200 on.
            long came = own.Came.GetValueOrDefault(person.Key);
            int wins = _people.WinsOf(person, Math.Max(began, came), Now), before = _people.WinsOf(person, Math.Max(began - Clans.Week, came), began);
            Add(person.Key, person.Name, wins, before, _clans.RoleOf(person), _people.LastLoginOf(person), _people.PictureOf(person), _people.FrameOf(person));
        }
        // The player's wins are counted in OwnClan and turned over with the week, not derived from
        // sessions like those of the others.
        Add(Session.PlayerKey, Local.DisplayName, own.Wins, own.LastWins, (ClanMemberRole)own.Role, Now, Inventory.Player.CurrentIconV2,
            Inventory.Player.CurrentIconFrameV2);
        return reply;

        // Parallel lists again. The previous week has names of its own, filled with the same
        // members in the same order.
        void Add(string key, string name, int wins, int before, ClanMemberRole role, long login, ulong icon, ulong frame)
        {
            reply.PlayerDbKeys.Add(key);
            reply.PlayerNames.Add(name);
            reply.PlayerWins.Add(wins);
            reply.PlayerRoles.Add(role);
            reply.PreviousNames.Add(name);
            reply.PreviousWins.Add(before);
            reply.PlayerLastLoginTimeUnix.Add(login);
            reply.PlayerIconsV2.Add(icon);
            reply.PlayerIconFramesV2.Add(frame);
        }
    }

    /// <summary>
    /// Throws for a text that is blank or too long, so callers use it before they change anything.
    /// Spaces at the ends don't count towards the limit but stay in the text.
    /// </summary>
    private static string Described(string text)
    {
        Require(NameRule.HasVisibleSign(text) && text.Trim().Length <= LongestDescription, Error.InvalidData,
            $"A description has 1 to {LongestDescription} characters.");
        return text;
    }

    /// The name of a picture, never a path.
    private static string Banner(string name)
    {
        // "lion_2" passes; "../lion" fails on its dots and slash, and an empty name on its length.
        Require(name.Length is > 0 and <= 40 && name.All(sign => char.IsAsciiLetterOrDigit(sign) || sign == '_'), Error.InvalidData,
            "There is no such banner.");
        return name;
    }

    /// <summary>
    /// All that can be refused is checked before Pay, so that a bad name or banner costs no gold.
    /// </summary>
    private CreateClanResponse Found(CreateClanRequest request)
    {
        Require(Session.HasFeature(FeatureId.Clan), Error.NotUnlocked, "Clans come later.");
        Require(Local.Clan is null, Error.AlreadyMemberOfClan, "The player is in a clan.");
        string name = request.Name.Trim();
        // Without a limit in the rules, 3 to 20 holds.
        var limit = Records.ClanRules.ClanNameCharacterLimit ?? new() { Min = 3, Max = 20 };
        Require(NameRule.Fits(name, limit.Min, limit.Max), Error.NameHasInvalidCharacters, $"Clans' names have {limit.Min} to {limit.Max} letters and digits.");
        // Compares without regard to case, and also with clans that the player founded earlier and
        // left.
        Require(!_clans.DescribeAll().Any(clan => string.Equals(clan.Name, name, StringComparison.CurrentCultureIgnoreCase)), Error.ClanAlreadyExist,
            "Another clan has this name.");
        var (description, banner) = (Described(request.Description), Banner(request.BannerIcon));
        Session.Pay(Prizes.Gold(Records.ClanRules.CreationCost));
        // Enters the new clan and sets its SettledDay to yesterday, which leaves today open for
        // Settle below.
        var own = _clans.Found(name);
        (own.Description, own.Banner, own.Type, own.HasSettings) = (description, banner, request.ClanType == ClanType.Closed ? 1 : 0, true);
        // Must follow the settings: Settle reads the type, and in a closed clan the newcomers
        // become requests instead of members. It also drops a request to join that still waits
        // elsewhere.
        _clans.Settle();      // the first people come at once
        return new();
    }

    private JoinClanResponse Join(ClanMemberStatusChangeRequest request)
    {
        // Leaving comes in the same kind of message, so the type is checked.
        Require(request.StatusChangeType == StatusChangeType.Join, Error.InvalidData, "This is for joining.");
        var clan = Joinable(request.TargetClanKey, ClanType.Open);
        _clans.Enter(clan.Key);
        // Entering settles the matter: a request to a closed clan must not be answered any more.
        Local.RequestedClan = "";
        return new();
    }

    /// <summary>
    /// What joining and asking have in common; the first condition that fails decides the error.
    /// With a capacity of 30, a clan of 29 passes and one of 30 is full.
    /// </summary>
    private People.Clan Joinable(string key, ClanType type)
    {
        Require(Session.HasFeature(FeatureId.Clan), Error.NotUnlocked, "Clans come later.");
        Require(Local.Clan is null, Error.AlreadyMemberOfClan, "The player is in a clan.");
        var clan = _clans.Find(key) ?? throw new Refusal(Error.ClanNotFound, "There is no such clan.");
        Require(clan.Type == type, Error.InvalidItem, $"This clan is {clan.Type}.");
        Require(_clans.Describe(clan).MemberCount < Records.ClanRules.MemberCapacity, Error.ClanIsFull, "There is no room.");
        return clan;
    }

    private RequestToJoinClanResponse AskToJoin(RequestToJoinClanRequest request)
    {
        if (!request.WantsToJoin)
        {
            // Withdraws only the request that is meant: one made since to another clan stays.
            if (Local.RequestedClan == request.TargetClanKey) Local.RequestedClan = "";
            return new();
        }
        // RequestedAt starts the wait and seeds its length: Clans answers 600 to 10,799 seconds
        // later, or later still outside the leader's hours. Asking again starts anew.
        var clan = Joinable(request.TargetClanKey, ClanType.Closed);
        (Local.RequestedClan, Local.RequestedAt) = (clan.Key, Now);      // in place of what another hasn't answered yet
        return new();
    }

    private LeaveClanResponse Leave(ClanMemberStatusChangeRequest request)
    {
        // Refuses by way of Own when there is no clan, and first posts a chest that still waits.
        _clans.Leave();
        return new();
    }

    /// <summary>
    /// Mates leaves the player out, so nobody can send away or promote themselves by their own key.
    /// </summary>
    private Person Mate(string key) =>
        _clans.Mates.FirstOrDefault(person => person.Key == key) ?? throw new Refusal(Error.InvalidData, "Nobody in the clan is called so.");

    private KickClanMemberResponse Kick(KickClanMemberRequest request)
    {
        var person = Mate(request.TargetPlayerKey);
        Require(_clans.Rights?.CanKick.Contains(_clans.RoleOf(person)) == true, Error.NotUnlocked, "The player's role doesn't allow it.");
        // Noted with its time instead of removed: the seat comes from the cast and would fill
        // again. Wins up to that moment still count for the chest, and the chat tells of the
        // departure.
        _clans.Own.Gone[person.Key] = Now;
        return new();
    }

    private ChangeClanMemberRoleResponse ChangeRole(ChangeClanMemberRoleRequest request)
    {
        var (own, person) = (_clans.Own, Mate(request.TargetPlayerKey));
        // Places in the hierarchy, the lowest role at 0 and the leader last; a role that isn't in
        // it gives -1.
        int mine = _clans.Hierarchy.IndexOf((ClanMemberRole)own.Role), old = _clans.Hierarchy.IndexOf(_clans.RoleOf(person)),
            wanted = _clans.Hierarchy.IndexOf(request.TargetRole);
        // The right is judged by the role that the member has now, not by the one wanted.
        Require((request.IsPromotion ? _clans.Rights?.CanPromote : _clans.Rights?.CanDemote)?.Contains(_clans.RoleOf(person)) == true, Error.NotUnlocked,
            "The player's role doesn't allow it.");
        // With four ranks, somebody at 2 may raise a member from 0 to 1 or 2, but not to 3. So
        // only a leader can pass on the lead, and steps down one rank below by it.
        Require(wanted >= 0 && (request.IsPromotion ? wanted > old && wanted <= mine : wanted < old), Error.InvalidData,
            $"{request.TargetRole} isn't offered.");
        own.Roles[person.Key] = (int)request.TargetRole;
        // The chat's line comes from another member than the one promoted; without any other
        // nothing is told.
        if (request.IsPromotion) _clans.Tell("promoted", about: person);
        // There is one leader.
        if (wanted == _clans.Hierarchy.Count - 1) own.Role = (int)_clans.Hierarchy[Math.Max(0, _clans.Hierarchy.Count - 2)];
        return new();
    }

    /// <summary>
    /// The right side of the assignment is evaluated first, so a refused description or banner
    /// leaves the old settings whole. HasSettings makes Clans prefer the stored type to that of the
    /// cast.
    /// </summary>
    private ChangeClanSettingsResponse ChangeSettings(ChangeClanSettingsRequest request)
    {
        var own = _clans.Own;
        Require(_clans.Rights?.CanEditSettings == true, Error.NotUnlocked, "The player's role doesn't allow it.");
        (own.Description, own.Banner, own.Type, own.HasSettings) =
            (Described(request.Description), Banner(request.ClanInfo?.BannerIcon ?? ""), request.ClanInfo?.ClanType == ClanType.Closed ? 1 : 0, true);
        return new();
    }

    private ChangeClanMessageResponse ChangeMessage(ChangeClanMessageRequest request)
    {
        // Own throws when there is no clan, so that case gets ClanNotFound and not the error for a
        // missing right.
        Require(_clans.Own is not null && _clans.Rights?.CanChangeMessage == true, Error.NotUnlocked, "The player's role doesn't allow it.");
        // An empty message passes and clears the old one; a motto of the clan shows instead, as it
        // does once a message has expired.
        Require(request.NewMessage.Length <= LongestMessage, Error.InvalidData, $"A message has {LongestMessage} characters at most.");
        (Local.Clan!.Message, Local.Clan.MessageAt) = (request.NewMessage, Now);
        return new();
    }

    private PlayerJoinRequestListResponse ListRequests(PlayerJoinRequestListRequest request)
    {
        // False without a clan as well, so Own can be read after it.
        Require(_clans.MayAnswer, Error.NotUnlocked, "The player's role doesn't allow it.");
        // An unknown key gets an empty name, so that keys and names stay in step.
        return new() { PlayerDbKeys = { _clans.Own.Requests }, PlayerNames = { _clans.Own.Requests.Select(key => _people.Find(key)?.Name ?? "") } };
    }

    private RequestToJoinClanAnswerResponse AnswerRequests(RequestToJoinClanAnswerRequest request)
    {
        var own = _clans.Own;
        Require(_clans.MayAnswer, Error.NotUnlocked, "The player's role doesn't allow it.");
        // Room is counted anew for each key, since those accepted before are among the mates by
        // then.
        foreach (string key in request.TargetPlayerKeys)
        {
            Require(own.Requests.Contains(key), Error.InvalidData, "Nobody called so has asked.");
            // The one added is the player: with a capacity of 30, 28 mates leave room for one more
            // and 29 don't.
            Require(!request.Accept || _clans.Mates.Count() + 1 < Records.ClanRules.MemberCapacity, Error.ClanIsFull, "There is no room.");
            // Whoever is turned down is only taken off the list, and may ask again on a later day.
            own.Requests.Remove(key);
            if (request.Accept) own.Came[key] = Now;
        }
        return new();
    }

    private ConsumeClanChestResponse OpenClanChest(ConsumeClanChestRequest request)
    {
        var own = _clans.Own;
        Require(own.PendingChest.Length > 0, Error.RewardAlreadyCollected, "No chest is waiting.");
        string chest = own.PendingChest;
        // Emptied before the chest is opened, so that it can't be opened a second time.
        own.PendingChest = "";
        return new() { ChestReward = Session.Open(chest, ChestSource.ClanChest) };
    }
}
