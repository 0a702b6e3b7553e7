/*
 * Gives fixed answers to the calls for purchases, ads and news, without asking the SDK. The store
 * is never ready, no ad can be shown and the feed is empty, while a purchase fails at once.
 * Placements are still collected in _adPlacements and can be read through AdPlacementIds. Callers
 * thus take their usual "not available" paths.
 */
using Game.Backend.Sdk;
using Proto.Ad;
using static Game.Backend.IOrrishBase;

namespace Game.Backend;

/// Purchases, ads and news: this device has no store, no advertising and no feed.
public partial class OrrishIntegration
{
    public const string
        AdPromo = "PortfolioPromo.Promo",
        AdTestEnableAfterSession5 = "PortfolioPromo.TestEnableAfterSession5",
        AdTestEnableBetweenPlayerLevel5And10 = "PortfolioPromo.TestEnableBetweenPlayerLevel5And10",
        AdTestEnableAfterCompletingLevel5 = "PortfolioPromo.TestEnableAfterCampaignLevel5",
        AdEndOfLevelSurvey = "LevelStartInterstitial.end_of_level_survey",
        AdEndOfLevelSurvey1 = "LevelStartInterstitial.end_of_level_survey_1",
        AdEndOfLevelSurvey2 = "LevelStartInterstitial.end_of_level_survey_2",
        AdEndOfLevelSurvey3 = "LevelStartInterstitial.end_of_level_survey_3",
        newsFeedName = "news",
        ORRISH_BILLING_CATALOG_TAG_PROPERTY_NAME = "tag";

    public const Billing.Provider Provider = Billing.Provider.PlatformStore;

    public static string DistChannel => Settings.OrrishDistributionChannel;

    /// <summary>
    /// Handlers are not stored and the event is never raised, so nothing may depend on its coming;
    /// BillingReady tells the state.
    /// </summary>
    public event BillingInitializedDelegate? BillingInitializedEvent { add { } remove { } }

    public bool BillingReady => false;
    public Billing? Billing => null;
    public bool CheckForBillingReinitialization() => false;
    /// <summary>
    /// The same text that stands for a price that was not found.
    /// </summary>
    public string GetLocalizedPrice(string catalogTag) => LocalizationEntries.UI_NO_PRICE_FOUND.GetLocalizedString();
    public (ulong Micros, string Text) GetProductPrice(string catalogTag) => (0, "");
    public string? GetVirtualProductId(string catalogTag) => null;
    public string? GetStoreProductId(string catalogTag) => null;
    public bool HasUnconsumedPurchases() => false;
    public PurchaseInfo? GetLastPendingPurchaseCallback() => null;
    /// <summary>
    /// -1 stands for "none has come", in line with the null above.
    /// </summary>
    public long GetTimeSinceLastPendingPurchaseCallback() => -1;

    /// <summary>
    /// The future is already settled with an error when it is returned, so a caller that waits for
    /// it is not held up. The report is a real object with the status Unavailable, so its status
    /// can be read without a null check.
    /// </summary>
    public MyFirstFuture<PurchaseInfo, int> Purchase(string catalogTag, Dictionary<string, string> payload)
    {
        const int notInitialized = 2;
        var refused = new MyFirstFuture<PurchaseInfo, int>();
        refused.SetError(notInitialized, new PurchaseInfo { Status = PurchaseStatus.Unavailable });
        return refused;
    }

    public IReadOnlyList<string> AdPlacementIds => _adPlacements;

    /// <summary>
    /// Keeps the order of registration and drops duplicates.
    /// </summary>
    public void RegisterAdPlacement(string placement)
    {
        if (!_adPlacements.Contains(placement)) _adPlacements.Add(placement);
    }

    public void InitAds() { }
    public bool IsAdReady(string placement) => false;
    public Ads.State AdState(string placement) => Ads.State.Hidden;
    public bool ShowAd(string placement) => false;
    /// <summary>
    /// False means that `cb` is not called, so the caller must go on by itself.
    /// </summary>
    public bool ShowRewardAd(string placement, Action<AdRewardRequest?> cb) => false;
    public void TrackAdButtonShown(string placement, bool available) { }
    public bool AnyAdIsShowing() => false;

    public void AddAdStateCallback(string placement, Component parent, Action<Ads.State> cb, bool callbackWithInitialState)
    {
        // The state here is always Hidden, so one call at the start is all there is to report. It
        // happens before this method returns.
        if (callbackWithInitialState) cb(Ads.State.Hidden);
    }

    public bool AdRewardResult(string placement, out Ads.RewardResult result)
    {
        // The default is only there to fill the out parameter; callers must go by the returned
        // false.
        result = default;
        return false;
    }

    public FeedMessage[] NewsMessages => [];
    public int UnreadNewsMessages => 0;
    public string GetPlayerCommAssetPath(AssetContentElement element) => element.FilePath;
    public void MarkPlayerCommMessageAsRead(Message message) { }
    public void InitPush() { }
    public void InitPush(string deviceToken) { }
}
