/*
 * Answers for the player's clocks, login and snapshot data, and takes in new ad banners.
 */
using Proto.ClientStateSnapshot;
using Proto.LiveOps;
using Proto.Player.PlayerHomeBase;

namespace Game.Backend;

public sealed partial class Player
{
    /// <summary>
    /// Server time shifted by the UTC offset; the next property differs only in the server estimate
    /// it starts from.
    /// </summary>
    public long ServerPlayerTimeClientAhead => ServerTimeClientAhead + _utcOffset;

    public long ServerPlayerTimeClientBehind => ServerTimeClientBehind + _utcOffset;

    public long TimeMachineOffset => 0;

    /// <summary>
    /// False before the first login request too.
    /// </summary>
    public bool IsLoggingIn => _lastLoginRequest is { KeepWaiting: true };

    public void CancelSnapshotRefresh(Subsystem subsystem)
    {
        // Zero clears the planned refresh, and comes first so that the propagation below already
        // sees it gone.
        GetSnapshotSubsystemState(subsystem).scheduledRefresh = 0;
        PropagateNewRefreshRequest();
    }

    public ClientStateSnapshot ClientStateSnapshot => _clientStateSnapshot;
    public IList<AdBanner> AdBanners => Snapshot.AdBanners.AdBanners_;
    public IReadOnlyDictionary<uint, Dictionary<uint, CityElement>> CityElements => _cityElements;

    public void SetAvailableAdBanners(IReadOnlyCollection<AdBanner> adBanners, string debugReason)
    {
        var held = (Snapshot.AdBanners ??= new()).AdBanners_;
        // An empty delivery can't wipe banners already held; it is logged and ignored.
        if (adBanners.Count == 0 && held.Count > 0)
        {
            Log.Player?.Warning($"Empty AdBanners struct received from the server: {debugReason}");
            return;
        }
        Log.Player?.Log($"Updating _adBanners from a server request: {debugReason}");
        Replace(held, adBanners);
    }

    /// <summary>
    /// Off until the features are known.
    /// </summary>
    public bool IsMultiplayerEnabled => Features?.MultiplayerEnabled ?? false;
}
