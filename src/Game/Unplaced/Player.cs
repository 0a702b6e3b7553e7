using Proto.Api.Game;
using Proto.ClientStateSnapshot;

namespace Game.Backend;

public sealed partial class Player
{
    public void RequestUpdateAdBannerUpdate(Action? onSuccess) => Ask.Backend(APIClient.Queue(Operations.AdBannerUpdate, new()), reply =>
    {
        if (reply.AdBannerProgresses is { } progresses) UpdateAdBannerProgressByServer(progresses.Progress, "server update");
        onSuccess?.Invoke();
    });

    public long ServerPlayerTimeClientAhead => ServerTimeClientAhead + _utcOffset;

    public long ServerPlayerTimeClientBehind => ServerTimeClientBehind + _utcOffset;

    public long TimeMachineOffset => 0;

    public bool IsLoggingIn => _lastLoginRequest is { KeepWaiting: true };

    public void CancelSnapshotRefresh(Subsystem subsystem)
    {
        GetSnapshotSubsystemState(subsystem).scheduledRefresh = 0;
        PropagateNewRefreshRequest();
    }
}
