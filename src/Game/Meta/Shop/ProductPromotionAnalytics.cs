using Game.Floor;
using Proto;

namespace Game.Meta;

/// Reports what a player does with an offer that came to them by itself.
public sealed class ProductPromotionAnalytics(string productAnalyticsId, string placementAnalyticsId)
{
    public enum PromotionPlayerResponse { ClickBuy, ClosePromotion }

    private long _secondsRemaining = -1;

    public ProductPromotionAnalytics(ProductPackClientInfo packClientInfo,
        string placementAnalyticsId) : this(packClientInfo.Product.AnalyticsId, placementAnalyticsId) { }

    public void SetRemainingTime(long secondsRemaining) => _secondsRemaining = secondsRemaining;
    public void OnPromotionClickBuy() => Send(PromotionPlayerResponse.ClickBuy);
    public void OnPromotionClosed() => Send(PromotionPlayerResponse.ClosePromotion);
    private void Send(PromotionPlayerResponse response) =>
        SendPromotionAnalyticsEvent(placementAnalyticsId, productAnalyticsId, response, _secondsRemaining, null);

    public static void SendPromotionAnalyticsEvent(string placementId, string productAnalyticsId, PromotionPlayerResponse response, long secondsRemaining,
        Dictionary<string, object>? paramTable)
    {
        var report = new Dictionary<string, object>
        {
            ["placement_id"] = placementId, ["analytics_id"] = productAnalyticsId,
            ["player_response"] = response.ToString().ToLowerInvariant(), ["seconds_remaining"] = secondsRemaining,
        };
        foreach (var (name, value) in paramTable ?? []) report[name] = value;
        Rozaru.Analytics.Get()?.SendGameEvent("placement_shown", report);
    }
}
