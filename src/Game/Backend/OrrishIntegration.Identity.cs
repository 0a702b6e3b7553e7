/*
 * Turns the SDK's callbacks about sessions and players into tasks that can be awaited. InitOnce
 * uses the restore and register methods, SwitchAccount the login. A null error code means success.
 * The tasks finish when the SDK calls back, so Update has to keep running meanwhile, and these
 * calls need an existing _session.
 */
using static Game.Backend.IOrrishBase;
using SdkPlayer = Game.Backend.Sdk.Player;
using SdkSession = Game.Backend.Sdk.Session;

namespace Game.Backend;

/// Who the publisher takes the player for. The SDK's failures are results here, not errors.
public partial class OrrishIntegration
{
    private const int CanceledWebLogin = (int)OrrishErrorCodes.ZarvoAccount_Result_ResultCode_Base + 4;

    protected virtual Task<SdkSession.ErrorCode?> OrrishRestore() => Ask<SdkSession.ErrorCode?>(end => _session!.Restore(() => end(null), error => end(error)));
    protected virtual Task<SdkSession.ErrorCode?> OrrishRegisterPlayer() =>
        Ask<SdkSession.ErrorCode?>(end => _session!.RegisterPlayer(() => end(null), error => end(error)));
    protected virtual Task<SdkSession.ErrorCode?> OrrishLogin(NetworkCredentials credentials) =>
        Ask<SdkSession.ErrorCode?>(end => _session!.Login(credentials, () => end(null), error => end(error)));

    public Task<SdkPlayer.ErrorCode?> AddNetwork(NetworkCredentials credentials, bool acquireIfUsed) =>
        Ask<SdkPlayer.ErrorCode?>(end => _session!.GetCurrentPlayer()!.AddNetwork(credentials, acquireIfUsed, () => end(null), error => end(error)));

    public Task<FindPlayerResult> FindPlayer(NetworkCredentials credentials) =>
        Ask<FindPlayerResult>(end => _session!.FindPlayer(credentials, id => end(new FindPlayerResult(id, null)),
            error => end(new FindPlayerResult(null, error))));

    /// <summary>
    /// The question must answer exactly once, since a second SetResult throws. What the question
    /// itself throws reaches the caller directly and not through the task.
    /// </summary>
    private static Task<T> Ask<T>(Action<Action<T>> question)
    {
        var answer = new TaskCompletionSource<T>();
        question(answer.SetResult);
        return answer.Task;
    }

    /// The game restarts after it: the services of the old session are rebuilt then.
    public async Task<OrrishErrorCodes> SwitchAccount(NetworkCredentials credentials)
    {
        _logger?.Log($"Switching account to {Game.Backend.Sdk.NetworkNames.GetNetworkName(credentials)}");
        var before = _session;
        // OrrishLogin works on the field, so the new session has to be in place before the call.
        // The old one is kept aside for a failed login.
        _session = new SdkSession(_sessionParameters);
        var error = await OrrishLogin(credentials);
        if (error is not null) _session = before;      // who plays goes on
        _logger?.Log($"Using network credentials for logging in: {error?.ToString() ?? "success"}");
        // Session codes are shifted into their own range: code 3 becomes the base plus 3.
        return error is { } code ? OrrishErrorCodes.Orrish_Session_ErrorCode_Base + (int)code : OrrishErrorCodes.Success;
    }

    /// <summary>
    /// Besides the general Canceled, one web login code also counts as the player backing out.
    /// </summary>
    public bool IsCanceledError(OrrishErrorCodes error) => error is OrrishErrorCodes.Canceled or (OrrishErrorCodes)CanceledWebLogin;

    public string? GetPlayerId() => _session?.GetCurrentPlayer()?.m_playerId;
    public string? GetCustomerId() => _session?.GetCurrentPlayer()?.m_customerId;
    public string GetAccessToken() => _session?.GetAccessToken().m_accesstoken ?? "";
    /// <summary>
    /// Works from the parameters alone, so it can be asked before there is a session, unlike
    /// GetEncodedAppEnv.
    /// </summary>
    public string GetAppEnv() => SdkSession.GetEnvironmentV2(_sessionParameters);

    public string GetEncodedAppEnv()
    {
        if (_session is { } session) return session.EncodedAppEnv;
        _logger?.Error("GetEncodedAppEnv not available because the session object has not been created yet");
        return "";
    }
}
