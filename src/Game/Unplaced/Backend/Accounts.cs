/*
 * Looks after account tokens and the profile view. AccountTokens reads the expiry out of the
 * access token to decide when a refresh is due. The account class creates its profile on the first
 * prepare, so PrepareProfileViewAsync has to come before ShowProfileViewAsync, which otherwise
 * answers with an error result.
 */
using Game.Floor;
using SdkSession = Game.Backend.Sdk.Session;

namespace Game.Backend;

public static partial class AccountTokens
{
    private const int RenewBefore = 600;      // seconds before the end

    public static void ClearAccountTokens()
    {
        Start();
        DeletePersistedAccountTokens();
        (_accessToken, _refreshToken) = (null, null);
    }

    /// <summary>
    /// A session time of 0 counts as unknown, and the device's clock is used instead. A token
    /// ending at 10000 is due from 9401 on; one without an expiry reads as 0 and is due at once.
    /// </summary>
    public static bool IsAccessTokenRefreshNeeded() =>
        GetAccessTokenExpirationTime() - (SdkSession.GetTime() is var now and not 0 ? now : DateTimeOffset.UtcNow.ToUnixTimeSeconds()) < RenewBefore;

    /// Unix seconds; 0 when the token doesn't say.
    public static long GetAccessTokenExpirationTime()
    {
        try { return ReadClaims(AccessToken)?["exp"]?.GetValue<long>() ?? 0; }
        catch (Exception error)
        {
            Logger.Log(TAG, "Unable to decode Zarvo Account Access Token" + error.Message);
            return 0;
        }
    }
}

public sealed partial class ZarvoAccount
{
    public static void EnableLogging(bool logMessages) => Logger.Enabled = logMessages;

    public static bool IsInternalLoggerEnabled() => Logger.Enabled;

    public Task<Result> PrepareProfileViewAsync(IdentitySessionParameters parameters, string? locale)
    {
        // While a profile is held, the parameters of later calls are ignored.
        _profile ??= new Profile(parameters);
        AccountTokens.Locale = locale;
        return _profile.PrepareProfileViewAsync();
    }

    public Task<Result> ShowProfileViewAsync() =>
        _profile?.ShowProfileViewAsync() ?? Task.FromResult(new Result(Result.ResultCode.NetworkError, "Profile is not ready"));

    public void ClearAccountTokens() => AccountTokens.ClearAccountTokens();
}
