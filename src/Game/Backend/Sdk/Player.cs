namespace Game.Backend.Sdk;

/// The publisher's player, and the sign-ins that lead to them.
public sealed class Player(Session? session, string playerId, string customerId)
{
    public enum ErrorCode { ErrorInvalidParameters, ErrorConflict, ErrorDuplicateNetwork, ErrorNotFound, ErrorNetworkFailure, ErrorInvalidAccessToken, ErrorOtherReason }

    public delegate void SuccessCallback();
    public delegate void FailureCallback(ErrorCode error);

    public string m_playerId { get; } = playerId;
    public string m_customerId { get; } = customerId;

    public void AddNetwork(NetworkCredentials credentials, bool acquireIfUsed, SuccessCallback onSuccess, FailureCallback onFailure)
    {
        if (!HasSession(onFailure)) return;
        ErrorCode? error = null;
        if (LocalIdentities.FindPlayer(credentials) is { } owner && owner != m_playerId && !acquireIfUsed) error = ErrorCode.ErrorConflict;
        else if (LocalIdentities.HasNetwork(m_playerId, credentials.GetNetworkName())) error = ErrorCode.ErrorDuplicateNetwork;
        else LocalIdentities.AddNetwork(m_playerId, credentials);
        Answer(error, onSuccess, onFailure);
    }

    public void RemoveNetwork(NetworkProvider provider, SuccessCallback onSuccess, FailureCallback onFailure)
    {
        if (!HasSession(onFailure)) return;
        string network = provider.GetNetworkName();
        ErrorCode? error = LocalIdentities.HasNetwork(m_playerId, network) ? null : ErrorCode.ErrorNotFound;
        LocalIdentities.RemoveNetwork(m_playerId, network);
        Answer(error, onSuccess, onFailure);
    }

    private bool HasSession(FailureCallback onFailure)
    {
        if (session is { IsDisposed: false }) return true;
        Application.LogError("Player", session is null ? "You can't add network to dummy uninitialized player." : "Can't accomplish request - session was disposed!");
        Application.Post(() => onFailure(ErrorCode.ErrorOtherReason));
        return false;
    }

    private static void Answer(ErrorCode? error, SuccessCallback onSuccess, FailureCallback onFailure) => Application.Post(() =>
    {
        if (error is { } code) onFailure(code);
        else onSuccess();
    });
}
