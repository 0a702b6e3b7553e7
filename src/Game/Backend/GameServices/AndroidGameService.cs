using Game.Backend.Sdk;
using Game.Floor;

namespace Game.Backend;

/// Signs in with the platform's games service.
public sealed partial class AndroidGameService : IGameService
{
    private static GamesPlatform Platform => GamesPlatform.Active;

    private Task<string?>? _initTask;

    public AndroidGameService() => Platform.EnableDebugLog();

    public LocalizedKey ServiceName { get; } = LocalizationEntries.UI_GOOGLE_PLAY_GAMES;

    public Task<string?> InitAsync() => _initTask ??= InitInternal();

    private static Task<string?> InitInternal()
    {
        Platform.Initialize(requestsIdToken: true);
        return Task.FromResult<string?>(null);
    }

    public async Task<(NetworkCredentials? Credentials, string? Error)> GetNetworkCredentialsAsync()
    {
        if (!Platform.IsAuthenticated)
        {
            var signIn = new TaskCompletionSource<GamesPlatform.SignInStatus>();
            Platform.SignIn(signIn.SetResult);
            if (await signIn.Task is not GamesPlatform.SignInStatus.Success and var status) return (null, $"The games service's sign-in ended with {status}.");
        }
        return (GamesServiceNetworkCredentialsBuilder.Create(Settings.GamesServiceWebClientId, Platform.IdToken), null);
    }

    /// Stays signed in when the publisher won't forget the link.
    public async Task LogoutAsync()
    {
        _initTask = null;
        var removal = new TaskCompletionSource<Game.Backend.Sdk.Player.ErrorCode?>();
        if (Rozaru.Orrish.Get()?.Session?.GetCurrentPlayer() is not { } player)
            throw new InvalidOperationException("The publisher knows no player who could sign out.");
        player.RemoveNetwork(NetworkProvider.ProviderGamesService, () => removal.SetResult(null), error => removal.SetResult(error));
        if (await removal.Task is { } code) Log.Orrish?.Warning($"AndroidGameService.LogoutAsync failed to remove network: {code}");
        else Platform.SignOut();
    }
}
