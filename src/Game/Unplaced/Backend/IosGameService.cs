/*
 * Presents a service that is unsupported here, though its start and logout complete at once.
 * Credentials come from a builder that answers through callbacks, which are turned into one
 * awaited result.
 */
using Game.Backend.Sdk;
using Game.Floor;

namespace Game.Backend;

/// The games service of another platform.
public sealed class IosGameService : IGameService
{
    private readonly Task<string?> _initTask = Task.FromResult<string?>(null);

    public static bool IsSupported() => false;

    public LocalizedKey ServiceName { get; } = LocalizationEntries.UI_GAME_CENTER;
    public bool LogoutSupported => false;
    public bool IsAuthenticated() => true;
    public Task<string?> InitAsync() => _initTask;
    public Task LogoutAsync() => Task.CompletedTask;

    public async Task<(NetworkCredentials? Credentials, string? Error)> GetNetworkCredentialsAsync()
    {
        // Either callback completes the same source, with credentials or with an error. The
        // builder throws NotImplementedException, which reaches the caller through the returned
        // task.
        var answer = new TaskCompletionSource<(NetworkCredentials?, string?)>();
        new IosGameServiceNetworkCredentialsBuilder().AuthenticateV2(credentials => answer.SetResult((credentials, null)),
            message => answer.SetResult((null, message)));
        return await answer.Task;
    }
}
