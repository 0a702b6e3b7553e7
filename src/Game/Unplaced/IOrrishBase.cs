/*
 * Covers ads and push set-up for the backend. Ad state is followed by a callback for each
 * placement, while a reward's outcome is asked for and comes through an out value.
 */
using Game.Backend.Sdk;

namespace Game.Backend;

public partial interface IOrrishBase
{
    void AddAdStateCallback(string placement, Component parent, Action<Ads.State> cb, bool callbackWithInitialState);
    IReadOnlyList<string> AdPlacementIds { get; }
    bool AdRewardResult(string placement, out Ads.RewardResult result);
    void InitPush(string deviceToken);
}
