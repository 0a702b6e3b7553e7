/*
 * Takes a session from NotInitialized to Initialized. Restore, RegisterPlayer and Login each
 * settle on a player through LocalIdentities and pass it to Begin, which posts SetUp and then the
 * success callback. Attach gets player and token from a payload instead and runs SetUp directly,
 * or only renews the token of a running session.
 */
using System.Text.Json.Nodes;

namespace Game.Backend.Sdk;

public sealed partial class Session
{
    private const long TokenLifetime = 24 * 3600;      // seconds

    public void Restore(NewSessionSuccessCallback onSuccess, FailureCallback onFailure)
    {
        Check(onSuccess, onFailure);
        if (LocalIdentities.Restore() is { } player) Begin(player, onSuccess);
        else Application.Post(() => onFailure(ErrorCode.ErrorPlayerNotFound));
    }

    public void RegisterPlayer(NewSessionSuccessCallback onSuccess, FailureCallback onFailure)
    {
        Check(onSuccess, onFailure);
        // The check comes first because Register replaces the remembered player.
        if (IsFree(onFailure)) Begin(LocalIdentities.Register(), onSuccess);
    }

    public void Login(NetworkCredentials credentials, NewSessionSuccessCallback onSuccess, FailureCallback onFailure)
    {
        Check(onSuccess, onFailure);
        if (!IsFree(onFailure)) return;
        if (LocalIdentities.FindPlayer(credentials) is not { } player)
        {
            Application.Post(() => onFailure(ErrorCode.ErrorPlayerNotFound));
            return;
        }
        // Makes this the player whom Restore finds the next time.
        LocalIdentities.Remember(player);
        Begin(player, onSuccess);
    }

    public void FindPlayer(NetworkCredentials credentials, FindPlayerSuccessCallback onSuccess, FailureCallback onFailure)
    {
        Check(onSuccess, onFailure);
        // Looked up at once, with only the answer posted. The session stays as it is, so it need
        // not be free.
        string? player = LocalIdentities.FindPlayer(credentials);
        Application.Post(() =>
        {
            if (player is null) onFailure(ErrorCode.ErrorPlayerNotFound);
            else onSuccess(player);
        });
    }

    private bool IsFree(FailureCallback onFailure)
    {
        if (InitializationStatus == Status.NotInitialized) return true;
        Application.Post(() => onFailure(ErrorCode.ErrorSessionAlreadyInitialized));
        return false;
    }

    private void Begin(string player, NewSessionSuccessCallback onSuccess)
    {
        // Set before the post, so that a Login or RegisterPlayer made in the meantime is refused.
        InitializationStatus = Status.InProgress;
        Application.Post(() =>
        {
            // The backend reads from it whose documents are meant.
            SetUp(player, new AccessToken($"{player}.{LocalIdentities.NewToken()}", GetTime() + TokenLifetime));
            onSuccess();
        });
    }

    private void SetUp(string player, AccessToken token)
    {
        // The customer id is the first 8 characters of the player id; a shorter one, such as "abc"
        // from a payload, is taken whole.
        _player = new Player(this, player, player[..Math.Min(8, player.Length)]);
        _accessToken = token;
        InitializationStatus = Status.Initialized;
        // Raised last, so handlers find player, token and status in place; in Begin they run
        // before onSuccess.
        OnInitialized?.Invoke();
    }

    /// Goes on as a user whom somebody else has authorised.
    public void Attach(string payload)
    {
        ObjectDisposedException.ThrowIf(IsDisposed, this);
        if (_attachRequested is null) throw new InvalidOperationException("Call SetAttachRequestedCallback() before Attach()!");
        try
        {
            // The text "null" parses to a null node, and AsObject then throws the
            // NullReferenceException caught below.
            var user = JsonNode.Parse(payload)!.AsObject();
            // Without accessTokenExpiresIn the token counts as expiring now.
            var token = new AccessToken((string?)user["accessToken"] ?? throw new FormatException("it has no accessToken"),
                GetTime() + ((long?)user["accessTokenExpiresIn"] ?? 0));
            // A running session keeps its player, so playerId is needed only when there is none
            // yet.
            if (InitializationStatus != Status.Initialized) SetUp((string?)user["playerId"] ?? throw new FormatException("it has no playerId"), token);
            else
            {
                _accessToken = token;
                OnAccessTokenUpdated?.Invoke();
            }
        }
        catch (Exception error) when (error is System.Text.Json.JsonException or FormatException or InvalidOperationException or NullReferenceException)
        {
            // A payload that fails ends a running session's Initialized status too.
            InitializationStatus = Status.NotInitialized;
            // The payload holds a token and stays out of the message.
            throw new InvalidOperationException($"Failed to Attach() the given payload: {error.Message}");
        }
    }
}
