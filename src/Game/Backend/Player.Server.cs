using Game.Floor;

namespace Game.Backend;

public sealed partial class Player
{
    /// Set by a login reply; lives on through restarts of the game.
    private static string? _tempRedirectServerUrl;

    public static IdentitySessionParameters EffectiveOrrishParameters =>
        Settings.GetOrrishParameters(SavedDevOptions?.OrrishAppId is { } app && !string.IsNullOrWhiteSpace(app) ? app : null);

    public static string? TempRedirectServerUrl => _tempRedirectServerUrl;
    public static void ClearTempRedirect() => _tempRedirectServerUrl = null;

    private static Proto.SaveGame.Types.DevOptions? SavedDevOptions => Rozaru.SaveGame.Get()?.Load().Dev;

    /// The backend in use: a redirect, the developer's choice, the build's, or the deployment's.
    public static string EffectiveServerUrl
    {
        get
        {
            if (!string.IsNullOrWhiteSpace(_tempRedirectServerUrl)) return _tempRedirectServerUrl;
            // What is no address would let nobody in again.
            if (SavedDevOptions?.ServerHost is { } host && Uri.TryCreate(host, UriKind.Absolute, out var chosen) && chosen.Scheme is "http" or "https")
                return host;
            return MirethalBuildInfo.DefaultGameServerURL.Length > 0 ? MirethalBuildInfo.DefaultGameServerURL : Settings.DefaultServerUrl;
        }
    }

    public static string GetServerTag()
    {
        if (SavedDevOptions?.MatchServerTag is { Length: > 0 } chosen)
        {
            Log.Player?.Warning($"Using ServerTag set in login modal: {chosen}");
            return chosen;
        }
        return MirethalBuildInfo.BuildTag == "dev" ? "latest" : MirethalBuildInfo.BuildTag;
    }
}
