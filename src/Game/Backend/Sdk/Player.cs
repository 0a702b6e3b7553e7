/*
 * Links and unlinks sign-ins of one player. Both requests check the session first, then change
 * LocalIdentities at once, and post only the answer, so the change is already stored when a
 * callback runs.
 */
namespace Game.Backend.Sdk;

/// The publisher's player, and the sign-ins that lead to them.
public sealed class Player(Session? session, string playerId, string customerId)
{
    public enum ErrorCode { ErrorInvalidParameters, ErrorConflict, ErrorDuplicateNetwork, ErrorNotFound, ErrorNetworkFailure, ErrorInvalidAccessToken,
        ErrorOtherReason }

    public delegate void SuccessCallback();
    public delegate void FailureCallback(ErrorCode error);

    public string m_playerId { get; } = playerId;
    public string m_customerId { get; } = customerId;

    public bool HasNetwork(NetworkProvider provider) => LocalIdentities.HasNetwork(m_playerId, provider.GetNetworkName());

    public void AddNetwork(NetworkCredentials credentials, bool acquireIfUsed, SuccessCallback onSuccess, FailureCallback onFailure)
    {
        if (!HasSession(onFailure)) return;
        ErrorCode? error = null;
        // FindPlayer can itself create an owner for a simulated account, which then counts as a
        // conflict. With acquireIfUsed the stored key is overwritten, so the sign-in leaves its
        // former owner. A second sign-in of the same provider is refused in either case.
        if (LocalIdentities.FindPlayer(credentials) is { } owner && owner != m_playerId && !acquireIfUsed) error = ErrorCode.ErrorConflict;
        else if (HasNetwork(credentials.m_networkProvider)) error = ErrorCode.ErrorDuplicateNetwork;
        else LocalIdentities.AddNetwork(m_playerId, credentials);
        Answer(error, onSuccess, onFailure);
    }

    public void RemoveNetwork(NetworkProvider provider, SuccessCallback onSuccess, FailureCallback onFailure)
    {
        if (!HasSession(onFailure)) return;
        ErrorCode? error = HasNetwork(provider) ? null : ErrorCode.ErrorNotFound;
        // Runs even when nothing was found, and then removes nothing.
        LocalIdentities.RemoveNetwork(m_playerId, provider.GetNetworkName());
        Answer(error, onSuccess, onFailure);
    }

    /// <summary>
    /// On false the failure is already posted, so the caller must return without answering again.
    /// </summary>
    private bool HasSession(FailureCallback onFailure)
    {
        if (session is { IsDisposed: false }) return true;
        Application.LogError("Player", session is null
            ? "You can't add network to dummy uninitialized player." : "Can't accomplish request - session was disposed!");
        Application.Post(() => onFailure(ErrorCode.ErrorOtherReason));
        return false;
    }

    private static void Answer(ErrorCode? error, SuccessCallback onSuccess, FailureCallback onFailure) => Application.Post(() =>
    {
        if (error is { } code) onFailure(code);
        else onSuccess();
    });
}
