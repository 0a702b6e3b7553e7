using Game.Backend.Sdk;
using Game.Floor;
using Proto.Ad;
using Analytics = Game.Backend.Sdk.Analytics;

namespace Game.Backend;

/// The publisher's services as the game uses them: identity, purchases, ads, news and consents.
public partial interface IOrrishBase : IService<TimeService>
{
    public enum InitResult { Ok, Banned, Retry }

    /// One space for all sign-ins: from 100 the account's web login, from 200 the SDK's player, from 300 its session.
    public enum OrrishErrorCodes
    {
        Success, Canceled, Unknown, GamesServiceInitError, GamesServiceGetCredentialError,
        ZarvoAccount_Result_ResultCode_Base = 100, Orrish_Player_ErrorCode_Base = 200, Orrish_Session_ErrorCode_Base = 300,
    }

    /// None and an error, or a player.
    public sealed record FindPlayerResult(string? PlayerID, Game.Backend.Sdk.Session.ErrorCode? ErrorCode);

    public delegate void BillingInitializedDelegate();

    event BillingInitializedDelegate? BillingInitializedEvent;

    void Configure(string version, string buildId, IdentitySessionParameters templateParams);
    Task<InitResult> InitAsync();
    string? GetPlayerId();
    string? GetCustomerId();
    void Update();
    void OnApplicationFocus(bool focused);
    string GetAppEnv();
    string GetAccessToken();
    string GetEncodedAppEnv();

    bool CheckForBillingReinitialization();
    string GetLocalizedPrice(string catalogTag);
    MyFirstFuture<PurchaseInfo, int> Purchase(string catalogTag, Dictionary<string, string> payload);
    bool HasUnconsumedPurchases();
    PurchaseInfo? GetLastPendingPurchaseCallback();

    /// Seconds; -1 when there was none.
    long GetTimeSinceLastPendingPurchaseCallback();
    string? GetVirtualProductId(string catalogTag);
    string? GetStoreProductId(string catalogTag);

    /// In millionths of the currency's unit, and as the store writes it; 0 for what it does not sell.
    (ulong Micros, string Text) GetProductPrice(string catalogTag);

    void RegisterAdPlacement(string placement);
    bool IsAdReady(string placement);
    Ads.State AdState(string placement);
    void InitAds();
    bool ShowAd(string placement);
    bool ShowRewardAd(string placement, Action<AdRewardRequest?> cb);
    void TrackAdButtonShown(string placement, bool available);
    bool AnyAdIsShowing();

    FeedMessage[] NewsMessages { get; }
    string GetPlayerCommAssetPath(AssetContentElement element);
    void MarkPlayerCommMessageAsRead(Message message);
    int UnreadNewsMessages { get; }
    void InitPush();

    Task<Game.Backend.Sdk.Player.ErrorCode?> AddNetwork(NetworkCredentials credentials, bool acquireIfUsed);
    Task<FindPlayerResult> FindPlayer(NetworkCredentials credentials);
    Task<OrrishErrorCodes> SwitchAccount(NetworkCredentials credentials);
    bool IsCanceledError(OrrishErrorCodes error);

    bool Ready { get; }
    bool BillingReady { get; }
    IdentitySessionParameters Parameters { get; }
    Analytics? Analytics { get; }
    Game.Backend.Sdk.Session? Session { get; }
    Billing? Billing { get; }
    Consents? Consents { get; }
}
