using Game.Floor;

namespace Game.Backend;

public sealed partial class ZarvoAccount
{
    public static void EnableLogging(bool logMessages) => Logger.Enabled = logMessages;

    public static bool IsInternalLoggerEnabled() => Logger.Enabled;

    public Task<Result> PrepareProfileViewAsync(IdentitySessionParameters parameters, string? locale)
    {
        _profile ??= new Profile(parameters);
        AccountTokens.Locale = locale;
        return _profile.PrepareProfileViewAsync();
    }

    public Task<Result> ShowProfileViewAsync() =>
        _profile?.ShowProfileViewAsync() ?? Task.FromResult(new Result(Result.ResultCode.NetworkError, "Profile is not ready"));

    public void ClearAccountTokens() => AccountTokens.ClearAccountTokens();
}
