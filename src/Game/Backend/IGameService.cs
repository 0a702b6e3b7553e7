namespace Game.Backend;

/// A service of the platform that knows the player: it hands out credentials for the publisher's identity.
public interface IGameService
{
    LocalizedKey ServiceName { get; }

    /// None, or what went wrong.
    Task<string?> InitAsync();
    Task<(NetworkCredentials? Credentials, string? Error)> GetNetworkCredentialsAsync();
    bool LogoutSupported { get; }
    bool IsAuthenticated();
    Task LogoutAsync();
}

/// Without a platform account.
public sealed class GuestGameService : IGameService
{
    public static bool IsSupported() => true;

    public LocalizedKey ServiceName { get; } = new("GeneralTexts", "ui:guest_game_service");
    public Task<string?> InitAsync() => Task.FromResult<string?>(null);
    public Task<(NetworkCredentials?, string?)> GetNetworkCredentialsAsync() => Task.FromResult<(NetworkCredentials?, string?)>((null, ""));
    public bool LogoutSupported => false;
    public bool IsAuthenticated() => true;
    public Task LogoutAsync() => Task.CompletedTask;
}

public enum NetworkProvider
{
    ProviderSocialNetwork, ProviderIosGameService, ProviderDummy, ProviderZarvoAccount, ProviderGamesService, ProviderGameserver, ProviderIosSignIn, ProviderPcStore,
}

public sealed record NetworkCredentials(NetworkProvider Provider, string Credentials)
{
    public override string ToString() => Provider.ToString();
}

/// How a session with the publisher's identity service is opened.
public sealed record IdentitySessionParameters
{
    public string ServerUrl { get; init; } = "";
    public string ClientId { get; init; } = "";
    public string ClientVersion { get; init; } = "";
    public string ClientSecret { get; init; } = "";
    public string Locale { get; init; } = "";
    public string DistributionChannel { get; init; } = "";
    public string Definition { get; init; } = "";
    public string BuildId { get; init; } = "";

    public override string ToString() => $"{ClientId} {ClientVersion}";      // no secrets in logs
}
