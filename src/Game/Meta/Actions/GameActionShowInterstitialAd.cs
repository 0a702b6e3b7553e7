using Game.Backend.Sdk;
using Game.Floor;

namespace Game.Meta;

/// Shows the first advert of a list that can be shown.
public sealed class GameActionShowInterstitialAd(string[] orrishPlacementIds) : GameActionBase
{
    private string? _showingPLacementId;

    public static bool CanShow(string orrishPlacementId)
    {
        bool isReady = Rozaru.Orrish.Get()?.IsAdReady(orrishPlacementId) ?? false;
        bool isEnabled = Rozaru.Player.Get()?.AppConfiguration?.Client is { } client
            && (!client.AdPlacementEnabled.TryGetValue(orrishPlacementId, out bool enabled) || enabled);
        Log.Ad?.Log($"GameActionShowInterstitialAd/{orrishPlacementId}: isReady={isReady} isEnabled={isEnabled}");
        return isReady && isEnabled;
    }

    public override void OnStart() { }

    public override bool OnTick()
    {
        if (Rozaru.Orrish.Get() is not { } orrish) return false;
        if (_showingPLacementId is { } shown)
        {
            var state = orrish.AdState(shown);
            if (state == Ads.State.Shown) return true;
            Log.Ad?.Log($"GameActionShowInterstitialAd/{shown}: ad closed ({state})");
            return false;
        }
        if (orrishPlacementIds.FirstOrDefault(CanShow) is not { } id) return false;
        if (!orrish.ShowAd(id))
        {
            Log.Ad?.Log($"GameActionShowInterstitialAd/{id}: Orrish.ShowAd failed");
            return false;
        }
        Log.Ad?.Log($"GameActionShowInterstitialAd/{id}: Orrish.ShowAd called");
        _showingPLacementId = id;
        return true;
    }
}
