using Game.Floor;

namespace Game.Backend;

/// A service of the platform that knows the player: it hands out credentials for the publisher's identity.
public partial interface IGameService
{
    LocalizedKey ServiceName { get; }

    /// None, or what went wrong.
    Task<string?> InitAsync();
    Task<(NetworkCredentials? Credentials, string? Error)> GetNetworkCredentialsAsync();
    Task LogoutAsync();
}
