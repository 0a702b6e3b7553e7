/*
 * Simulates rewarded ads by placement name, showing no picture. AddPlacementNormalized registers a
 * name, Show marks it as shown and posts the end of the ad to Application, and the next
 * Application.Update that reaches it reports the result and makes the placement ready again.
 * States sit in one dictionary, and each later change goes through Change, which also tells the
 * state handler. Handlers should be set before Show, since events are not kept for late listeners.
 */
using Game.Floor;

namespace Game.Backend.Sdk;

/// Advertising by placements. This device has no network for it: its placements never get an ad.
public sealed class Ads : AsyncService
{
    public enum State { Hidden, Shown, Expanded, Ready, Failed }
    public enum RewardResult { RewardCanceled, RewardCompleted, RewardConfirmed, RewardFailed }
    public enum EventType { Impression, Click, Available, Unavailable }

    public delegate void StateChangedHandler(string placement, State state);
    public delegate void RewardResultHandler(string placement, RewardResult result, string text);

    /// The whole picture is what developers simulate: an ad that is over at once.
    private const string Placement = "placement";

    private readonly Dictionary<string, State> _placements = [];
    private StateChangedHandler? _stateChanged;
    private RewardResultHandler? _rewardResult;

    public Ads(Session session) => ArgumentNullException.ThrowIfNull(session);

    private static bool IsSimulated => Settings.SimulatedAds.Length > 0;

    public void SetStateChangedHandler(StateChangedHandler handler) => _stateChanged = handler;
    public void SetRewardResultHandler(RewardResultHandler handler) => _rewardResult = handler;

    /// Shares of the screen, from 0 to 1.
    public void AddPlacementNormalized(string placement, float x, float y, float width, float height)
    {
        if (string.IsNullOrEmpty(placement)) throw new ArgumentException("Placement identifier cannot be null or empty", nameof(placement));
        // The rectangle is not used. Adding a name twice keeps its current state, so a placement
        // that is being shown is not reset.
        _placements.TryAdd(placement, IsSimulated ? State.Ready : State.Hidden);
    }

    /// <summary>
    /// A name that was never added reads as Failed, so Show refuses it.
    /// </summary>
    public State GetState(string placement) => _placements.GetValueOrDefault(placement, State.Failed);

    public bool Show(string placement)
    {
        if (GetState(placement) != State.Ready) return false;
        Change(placement, State.Shown);
        Application.Post(() =>
        {
            // Listeners hear Hidden, then the reward, then Ready. A reward handler that calls Show
            // again gets false, because the placement is still Hidden at that moment.
            Change(placement, State.Hidden);
            // "cancel" in any letter case ends the ad without a reward; another non-empty setting
            // confirms it.
            bool isWatched = !Settings.SimulatedAds.Equals("cancel", StringComparison.OrdinalIgnoreCase);
            _rewardResult?.Invoke(placement, isWatched ? RewardResult.RewardConfirmed : RewardResult.RewardCanceled, "");
            Change(placement, State.Ready);
        });
        return true;
    }

    private void Change(string placement, State state)
    {
        _placements[placement] = state;
        _stateChanged?.Invoke(placement, state);
    }

    public void TrackEvent(string placement, EventType type, string id)
    {
        if (type is EventType.Impression or EventType.Click)
            throw new InvalidOperationException($"You are not allowed to post {type} event for the given placement");
        Analytics.LogStatic(type == EventType.Available ? "ads_placement_available" : "ads_placement_unavailable", [(Placement, placement)]);
    }
}
