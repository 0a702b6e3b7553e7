using Economy;
using Proto;
using Proto.Api.Game;
using Proto.GameData.Features;
using static LocalBackend.People;

namespace LocalBackend;

/// Joining, founding and leading a clan.
public sealed partial class Backend
{
    private const int LongestDescription = 300, LongestMessage = 100;

    private void DefineClans()
    {
        On(Operations.ClanInfoList, _ => new() { Clans = { Offered() } });
        On(Operations.FindClan, request => new() { Clans = { AllClans().Where(clan => clan.Name.Contains(request.QueryString.Trim(), StringComparison.CurrentCultureIgnoreCase)).Take(30) } });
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
        On(Operations.ShareLoadout, ShareTeam);
    }

    private OwnClan OwnClan => Local.Clan ?? throw new Refusal(Error.ClanNotFound, "The player is in no clan.");

    /// Ten with room, nearest to the player in trophies first.
    private IEnumerable<ClanShortInfo> Offered() => AllClans().Where(clan => clan.MemberCount < ClanRules.MemberCapacity)
        .OrderBy(clan => Math.Abs(clan.TrophyCount / Math.Max(1, clan.MemberCount) - Inventory.Player.Trophies)).Take(10);

    private ClanInfoResponse ShowClan(ClanInfoRequest request)
    {
        var clan = FindClan(request.ClanKey) ?? throw new Refusal(Error.ClanNotFound, "There is no such clan.");
        bool isOwn = Local.Clan?.Key == clan.Key;
        var reply = new ClanInfoResponse
        {
            Clan = Describe(clan), Description = isOwn && Local.Clan!.Description.Length > 0 ? Local.Clan.Description : InLanguage(clan.About), RoleOfPlayer = isOwn ? (ClanMemberRole)Local.Clan!.Role : ClanMemberRole.NotMember,
            CreatedTimeUnix = isOwn && IsFounded ? Local.Clan!.JoinedAt : StartOfDay(FirstDayOf(People.All[clan.Index * Seats])), LocalPlayerHasPendingRequest = Local.RequestedClan == clan.Key,
        };
        foreach (var person in MembersOf(clan)) Add(person.Key, person.Name, TrophiesOf(person), RoleOf(person), LastLoginOf(person), PictureOf(person), FrameOf(person));
        if (isOwn) Add(PlayerKey, Local.DisplayName, Inventory.Player.Trophies, (ClanMemberRole)Local.Clan!.Role, Now, Inventory.Player.CurrentIconV2, Inventory.Player.CurrentIconFrameV2);
        return reply;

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
        Require(Local.Clan?.Key == request.ClanKey, Error.ClanNotFound, "Only the own clan's chest is shown.");
        var own = OwnClan;
        var (began, reply) = (own.WeekEnds - Week, new ClanChestInfoResponse { PlayerClanInfo = DescribeOwnClan(), RoleOfPlayer = (ClanMemberRole)own.Role });
        foreach (var person in ClanMates) Add(person.Key, person.Name, WinsOf(person, Math.Max(began, own.Came.GetValueOrDefault(person.Key)), Now), WinsOf(person, Math.Max(began - Week, own.Came.GetValueOrDefault(person.Key)), began), RoleOf(person), LastLoginOf(person), PictureOf(person), FrameOf(person));
        Add(PlayerKey, Local.DisplayName, own.Wins, own.LastWins, (ClanMemberRole)own.Role, Now, Inventory.Player.CurrentIconV2, Inventory.Player.CurrentIconFrameV2);
        return reply;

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

    private static string Described(string text)
    {
        Require(text.Trim().Length is > 0 and <= LongestDescription, Error.InvalidData, $"A description has 1 to {LongestDescription} characters.");
        return text;
    }

    /// The name of a picture, never a path.
    private static string Banner(string name)
    {
        Require(name.Length is > 0 and <= 40 && name.All(sign => char.IsAsciiLetterOrDigit(sign) || sign == '_'), Error.InvalidData, "There is no such banner.");
        return name;
    }

    private CreateClanResponse Found(CreateClanRequest request)
    {
        Require(HasFeature(FeatureId.Clan), Error.NotUnlocked, "Clans come later.");
        Require(Local.Clan is null, Error.AlreadyMemberOfClan, "The player is in a clan.");
        string name = request.Name.Trim();
        var limit = ClanRules.ClanNameCharacterLimit ?? new() { Min = 3, Max = 20 };
        Require(NameRule.Fits(name, limit.Min, limit.Max), Error.NameHasInvalidCharacters, $"Clans' names have {limit.Min} to {limit.Max} letters and digits.");
        Require(!People.Clans.Exists(clan => string.Equals(clan.Name, name, StringComparison.CurrentCultureIgnoreCase)), Error.ClanAlreadyExist, "Another clan has this name.");
        var (description, banner) = (Described(request.Description), Banner(request.BannerIcon));
        Pay(Gold(ClanRules.CreationCost));
        var own = Enter(FoundedKey);
        (own.Name, own.Description, own.Banner, own.Type, own.HasSettings) = (name, description, banner, request.ClanType == ClanType.Closed ? 1 : 0, true);
        (own.Role, own.SettledDay) = ((int)Hierarchy.LastOrDefault(ClanMemberRole.Leader), DayOf(Now) - 1);
        SettleClan();      // the first people come at once
        return new();
    }

    private JoinClanResponse Join(ClanMemberStatusChangeRequest request)
    {
        Require(request.StatusChangeType == StatusChangeType.Join, Error.InvalidData, "This is for joining.");
        var clan = Joinable(request.TargetClanKey, ClanType.Open);
        Enter(clan.Key);
        Local.RequestedClan = "";
        return new();
    }

    private People.Clan Joinable(string key, ClanType type)
    {
        Require(HasFeature(FeatureId.Clan), Error.NotUnlocked, "Clans come later.");
        Require(Local.Clan is null, Error.AlreadyMemberOfClan, "The player is in a clan.");
        var clan = FindClan(key) ?? throw new Refusal(Error.ClanNotFound, "There is no such clan.");
        Require(clan.Type == type, Error.InvalidItem, $"This clan is {clan.Type}.");
        Require(Describe(clan).MemberCount < ClanRules.MemberCapacity, Error.ClanIsFull, "There is no room.");
        return clan;
    }

    private RequestToJoinClanResponse AskToJoin(RequestToJoinClanRequest request)
    {
        if (!request.WantsToJoin)
        {
            if (Local.RequestedClan == request.TargetClanKey) Local.RequestedClan = "";
            return new();
        }
        var clan = Joinable(request.TargetClanKey, ClanType.Closed);
        (Local.RequestedClan, Local.RequestedAt) = (clan.Key, Now);      // in place of what another hasn't answered yet
        return new();
    }

    private LeaveClanResponse Leave(ClanMemberStatusChangeRequest request)
    {
        if (OwnClan.PendingChest.Length > 0) Post(new InboxItem { Type = InboxItem.Types.Type.ClanSystem, Icon = InboxItem.Types.Icon.ClanShield, Title = TextOf("inbox:clan_chest"), Message = TextOf("inbox:clan_chest_message"), ChestId = OwnClan.PendingChest });
        Local.Clan = null;
        return new();
    }

    private Person Mate(string key) => ClanMates.FirstOrDefault(person => person.Key == key) ?? throw new Refusal(Error.InvalidData, "Nobody in the clan is called so.");

    private KickClanMemberResponse Kick(KickClanMemberRequest request)
    {
        var person = Mate(request.TargetPlayerKey);
        Require(Rights?.CanKick.Contains(RoleOf(person)) == true, Error.NotUnlocked, "The player's role doesn't allow it.");
        OwnClan.Gone[person.Key] = Now;
        return new();
    }

    private ChangeClanMemberRoleResponse ChangeRole(ChangeClanMemberRoleRequest request)
    {
        var (own, person) = (OwnClan, Mate(request.TargetPlayerKey));
        int mine = Hierarchy.IndexOf((ClanMemberRole)own.Role), old = Hierarchy.IndexOf(RoleOf(person)), wanted = Hierarchy.IndexOf(request.TargetRole);
        Require((request.IsPromotion ? Rights?.CanPromote : Rights?.CanDemote)?.Contains(RoleOf(person)) == true, Error.NotUnlocked, "The player's role doesn't allow it.");
        Require(wanted >= 0 && (request.IsPromotion ? wanted > old && wanted <= mine : wanted < old), Error.InvalidData, $"{request.TargetRole} isn't offered.");
        own.Roles[person.Key] = (int)request.TargetRole;
        // There is one leader.
        if (wanted == Hierarchy.Count - 1) own.Role = (int)Hierarchy[Math.Max(0, Hierarchy.Count - 2)];
        return new();
    }

    private ChangeClanSettingsResponse ChangeSettings(ChangeClanSettingsRequest request)
    {
        var own = OwnClan;
        Require(Rights?.CanEditSettings == true, Error.NotUnlocked, "The player's role doesn't allow it.");
        (own.Description, own.Banner, own.Type, own.HasSettings) = (Described(request.Description), Banner(request.ClanInfo?.BannerIcon ?? ""), request.ClanInfo?.ClanType == ClanType.Closed ? 1 : 0, true);
        return new();
    }

    private ChangeClanMessageResponse ChangeMessage(ChangeClanMessageRequest request)
    {
        Require(OwnClan is not null && Rights?.CanChangeMessage == true, Error.NotUnlocked, "The player's role doesn't allow it.");
        Require(request.NewMessage.Length <= LongestMessage, Error.InvalidData, $"A message has {LongestMessage} characters at most.");
        (Local.Clan!.Message, Local.Clan.MessageAt) = (request.NewMessage, Now);
        return new();
    }

    private PlayerJoinRequestListResponse ListRequests(PlayerJoinRequestListRequest request)
    {
        Require(MayAnswer, Error.NotUnlocked, "The player's role doesn't allow it.");
        return new() { PlayerDbKeys = { OwnClan.Requests }, PlayerNames = { OwnClan.Requests.Select(key => FindPerson(key)?.Name ?? "") } };
    }

    private RequestToJoinClanAnswerResponse AnswerRequests(RequestToJoinClanAnswerRequest request)
    {
        var own = OwnClan;
        Require(MayAnswer, Error.NotUnlocked, "The player's role doesn't allow it.");
        foreach (string key in request.TargetPlayerKeys)
        {
            Require(own.Requests.Contains(key), Error.InvalidData, "Nobody called so has asked.");
            Require(!request.Accept || ClanMates.Count() + 1 < ClanRules.MemberCapacity, Error.ClanIsFull, "There is no room.");
            own.Requests.Remove(key);
            if (request.Accept) own.Came[key] = Now;
        }
        return new();
    }

    private ConsumeClanChestResponse OpenClanChest(ConsumeClanChestRequest request)
    {
        var own = OwnClan;
        Require(own.PendingChest.Length > 0, Error.RewardAlreadyCollected, "No chest is waiting.");
        string chest = own.PendingChest;
        own.PendingChest = "";
        return new() { ChestReward = Open(chest, ChestSource.ClanChest) };
    }

    /// The one reply that needs an error of OK: without it nothing confirms.
    private ShareLoadoutResponse ShareTeam(ShareLoadoutRequest request)
    {
        Require(Local.Clan is not null, Error.ClanNotFound, "The player is in no clan.");
        Require(IsFull(TeamAt(request.SlotToShare)), Error.InvalidData, "There is no team to share.");
        WaitToShare();
        Say("");
        Local.Posts[^1].Text = "Team: {hero}";
        Local.Posts[^1].Heroes.AddRange(TeamAt(request.SlotToShare).Heroes.Select(hero => (int)hero.HeroId));
        return new() { Error = new() { Error = Error.Ok } };
    }

    private void WaitToShare()
    {
        var chat = Account.ChatData ??= new();
        Require(Now - chat.LastShareAt >= (Rules.Chat?.SecondsShareTimeout ?? 0), Error.TimerNotReady, "Something was shared just now.");
        chat.LastShareAt = Now;
    }

    /// The last of the player's own lines in the clan's chat, as they were typed: nobody reads them as markup.
    private void Say(string text)
    {
        const int kept = 50, longest = 200;
        Local.Posts.Add(new ChatPost { Id = ++Local.PostCounter, At = Now, Text = new string([.. text.Where(sign => !char.IsControl(sign)).Take(longest)]) });
        while (Local.Posts.Count > kept) Local.Posts.RemoveAt(0);
    }
}
