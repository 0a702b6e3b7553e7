/*
 * Connects ads and purchases to the game. Ad states are found by polling: AddAdStateCallback
 * starts WatchState as a routine on the parent component, and that routine tells of changes only.
 */
using System.Collections;
using Game.Backend.Sdk;

namespace Game.Backend;

public partial class OrrishIntegration
{
    public const string AdPromo = "PortfolioPromo.Promo", AdTestEnableAfterSession5 = "PortfolioPromo.TestEnableAfterSession5",
        AdTestEnableBetweenPlayerLevel5And10 = "PortfolioPromo.TestEnableBetweenPlayerLevel5And10",
        AdTestEnableAfterCompletingLevel5 = "PortfolioPromo.TestEnableAfterCampaignLevel5";

    public void DebugPrintWallet()
    {
        // Without billing there is nothing to list, and without a logger the lines are dropped.
        foreach (var held in _billing?.GetConsumables() ?? []) _logger?.Log($"{held.VirtualProductName}: {held.PurchaseDetails.PurchaseId}");
    }

    /// From any thread; the next frame attaches.
    public void HandleAttachRequest()
    {
        // Only a flag is set, so several requests before it is read count as one.
        lock (_requestedPayloadAttachLock) _requestedPayloadAttach = true;
    }

    public IReadOnlyList<string> AdPlacementIds => _adPlacements;
    public bool AdRewardResult(string placement, out Ads.RewardResult result) => _adRewardResults.TryGetValue(placement, out result);

    public void AddAdStateCallback(string placement, Component parent, Action<Ads.State> cb, bool callbackWithInitialState)
    {
        // An unregistered placement is not watched: its caller hears Failed once if it asked for
        // the initial state, and otherwise nothing.
        if (IsRegistered(placement, nameof(AddAdStateCallback))) parent.StartRoutine(WatchState(placement, cb, callbackWithInitialState));
        else if (callbackWithInitialState) cb(Ads.State.Failed);
    }

    private IEnumerator WatchState(string placement, Action<Ads.State> tell, bool tellsFirst)
    {
        // Read once, so the state first told is the one that later states are compared with.
        var known = CurrentState(placement);
        if (tellsFirst) tell(known);
        while (true)
        {
            // Yielding first keeps the endless loop from blocking. A state that changes and
            // returns between two checks goes unnoticed.
            yield return null;
            var state = CurrentState(placement);
            if (state == known) continue;
            Log.Ad?.Log($"StatePoll {placement} {known} -> {state}");
            tell(known = state);
        }
    }
}
