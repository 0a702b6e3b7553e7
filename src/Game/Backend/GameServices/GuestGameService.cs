using Game.Floor;

namespace Game.Backend;

/// Without a platform account.
public sealed partial class GuestGameService : IGameService
{
    public LocalizedKey ServiceName { get; } = LocalizationEntries.UI_GUEST_GAME_SERVICE;
    public Task<string?> InitAsync() => Task.FromResult<string?>(null);
    public Task<(NetworkCredentials?, string?)> GetNetworkCredentialsAsync() => Task.FromResult<(NetworkCredentials?, string?)>((null, ""));
    public Task LogoutAsync() => Task.CompletedTask;
}
