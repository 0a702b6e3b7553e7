/*
 * Handles login and the small requests that clients repeat. The constructor ties each operation to
 * its answer. Login stores the token and a new cookie, by which IsToken and Cookie later tell
 * whether a caller belongs to the last login, updates language, town name and server tag, and
 * returns the whole starting state. Refresh returns only the parts of the snapshot that belong to
 * the subsystems asked for. Token and cookie live in this object, not in the player's documents.
 */
using System.Security.Cryptography;
using System.Text;
using Economy;
using Proto;
using Proto.Api.Game;
using Proto.ClientStateSnapshot;
using static Proto.ClientStateSnapshot.SnapshotUpdate;

namespace LocalBackend;

/// Login, and what clients ask for again and again.
internal sealed class Entrance : Chapter
{
    private const int LongestServerTag = 100;

    /// <summary>
    /// Empty until the first login, and IsToken accepts nothing as long as it is.
    /// </summary>
    private string _token = "";

    private readonly Replies _replies;
    private readonly Promotions _promotions;
    private readonly Adverts _adverts;

    public Entrance(Session session, Replies replies, Promotions promotions, Adverts adverts) : base(session)
    {
        (_replies, _promotions, _adverts) = (replies, promotions, adverts);
        On(Operations.Hello, request => new() { Hello = request.Hello });
        On(Operations.Login, Login);
        On(Operations.Ping, _ => new());
        On(Operations.AcceptEula, _ => new());
        On(Operations.GetPendingNotifications, _ => new() { InboxItemCount = Account.Inbox.Count, AdPlacementStatus = _adverts.Describe() });
        On(Operations.SnapshotRefresh, Refresh);
    }

    /// Proves the session; none before the first login.
    public string? Cookie { get; private set; }

    /// That of the last login, and no empty one.
    public bool IsToken(string token) =>
        _token.Length > 0 && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(token), Encoding.UTF8.GetBytes(_token));

    /// The player's key stands before the first dot of the token.
    public static string KeyOf(LoginRequest request) => request.OrrishAccessToken.Split('.') is [var key, _, ..] ? key : "";

    /// <summary>
    /// Keeps the offset within 14 hours either way: 60000 seconds become 50400.
    /// </summary>
    public static int OffsetOf(LoginRequest request) => Math.Clamp(request.UtcOffset, -14 * 3600, 14 * 3600);

    /// <summary>
    /// Needs at least one city, which CatchingUp.CatchUp provides.
    /// </summary>
    private LoginResponse Login(LoginRequest request)
    {
        _token = request.OrrishAccessToken;
        // Compared before it is raised, so only the very first login is new.
        bool isNew = Account.TotalNumLogins++ == 0;
        // Only the first two letters count, so "de-DE" becomes "de". It must be set before the
        // town's name is looked up by it.
        Local.Language = request.Locale.Length >= 2 ? request.Locale[..2] : "en";
        // Until the player names it, the town is called as people call it in their language.
        if (State.HomeBase.Cities[0] is { ChangeNameProgress: null } city && Records.People.Town.TryGetValue(Local.Language, out string? town)
            && (isNew || Records.People.Town.Values.Contains(city.Name)))
            city.Name = town;
        // Math.Min keeps the range within a shorter tag, which would otherwise throw.
        Local.ServerTag = request.ServerTag[..Math.Min(request.ServerTag.Length, LongestServerTag)];
        (Local.LoginAt, Local.Search) = (Now, null);
        // 32 random bytes make 64 hex digits. Each login replaces the cookie, so the one before
        // doesn't match any more.
        Cookie = Convert.ToHexString(RandomNumberGenerator.GetBytes(32));

        _replies.Forget();
        var state = new ClientStateSnapshot { SnapshotUpdate = _replies.Changes(), RateTheGame = Account.RateTheGame ?? new(),
            AdPlacementStatus = _adverts.Describe(), ChatConfig = new() };
        state.Fill(depth: 3);
        // Has to stand after Fill, so that a player without clan info is sent none, even if Fill
        // has put an empty one there.
        if (_replies.Showing.PlayerClanInfo is null) state.SnapshotUpdate.PlayerClanInfo = null;
        // The address of the maps is sent only if the client's digest differs from that of the
        // records; an empty one goes to a client that has the same maps.
        return new LoginResponse
        {
            Error = LoginError.Ok, Cookie = Cookie, ServerNow = Now, CreateTime = Account.TamperLog?.CreatedTime ?? Now, UtcOffset = Local.UtcOffset,
            DisplayName = Local.DisplayName, Developer = Session.IsForDevelopers, NewPlayer = isNew, TotalNumLogins = Account.TotalNumLogins,
            AnalyticsValues = new() { ServerVersion = "local" },
            GameConfigurationBytes = Records.ConfigurationAt(Now), ClientState = state, PlayerConstants = new() { TeamMaxHeroCount = Teams.Size },
            InboxItemCount = Account.Inbox.Count,
            ProductPlacement = _promotions.Choose(), MapPakUrl = request.MapPakDigest.Span.SequenceEqual(Records.MapsDigest) ? "" : BackendServer.MapsPath,
        };
    }

    private SnapshotRefreshResponse Refresh(SnapshotRefreshRequest request)
    {
        // A set, because subsystems share parts: Shop and Quests together ask for the inventory
        // only once. An unknown subsystem throws before any changes are collected.
        var parts = new HashSet<int>();
        foreach (var subsystem in request.SubsystemsToUpdate)
            parts.UnionWith(subsystem switch
            {
                Subsystem.Inventory or Subsystem.Currencies or Subsystem.Quests => [InventoryFieldNumber],
                Subsystem.Shop => [ShopInventoryFieldNumber, InventoryFieldNumber],
                Subsystem.ActiveGameModes => [ActiveGameModesFieldNumber],
                Subsystem.ActiveDailySpin => [ActiveDailySpinFieldNumber],
                Subsystem.HomeBaseMetaData => Replies.CityParts,
                _ => throw new Refusal(Error.UnknownSubsystem, $"There is no subsystem {subsystem}."),
            });
        return new SnapshotRefreshResponse { SnapshotUpdate = _replies.Changes([.. parts]) };
    }
}
