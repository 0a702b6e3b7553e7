using Game.Floor;
using Proto;
using Proto.Api.Game;

namespace Game.Backend;

/// Asks once a minute whether anything has happened to the player.
public sealed partial class Player
{
    public const int PendingNotificationsCheckInterval = 60;      // seconds

    private bool IsPollDue =>
        !_isPollingForPendingNotifications && (_time?.Get()?.GetUnixTime() ?? 0) >= _lastPendingNotificationCheck + PendingNotificationsCheckInterval;

    public bool ShouldCheckForPendingNotifications() => !Host.Current.IsPaused && IsPollDue;

    public void CheckForPendingNotifications()
    {
        if (!IsPollDue) return;
        _lastPendingNotificationCheck = _time!.Get()!.GetUnixTime();
        _isPollingForPendingNotifications = true;
        var call = APIClient.Queue(Operations.GetPendingNotifications, new());
        call.OnSuccess = reply =>
        {
            _isPollingForPendingNotifications = false;
            if (reply is null || reply.Error is { Error: not Error.Ok })
            {
                Log.Player?.Warning($"GetPendingNotifications returned error: {reply?.Error}");
                return;
            }
            UpdatePlayerClanInfoByServer(reply.PlayerClanInfo, "Polling");
            if (reply.AdPlacementStatus is { } placements) SetAvailableAdPlacements(placements, skipRegistering: false);
            InboxItemCount = reply.InboxItemCount;
        };
        call.OnFailure = error =>
        {
            Log.Player?.Warning($"GetPendingNotifications returned error: {error}");
            _isPollingForPendingNotifications = false;
            return error is Session.Error.NotAuthenticated or Session.Error.LoginConflict ? OnFailureResult.RestartGame : OnFailureResult.IgnoreError;
        };
    }
}
