/*
 * Fetches the news of the named feeds and watches for new ones. Sync fills _feeds, from which
 * GetFeedMessages answers and which MarkMessageAsRead updates. StartPeriodicSync hooks into the
 * application's updates and reports ids that _known has not seen, but leaves _feeds as it is.
 * Requests post their work, and each looks at FaultNow when that work runs, not when it was asked
 * for.
 */
using Game.Floor;

namespace Game.Backend.Sdk;

/// The publisher's messages to its players: what is in the feeds, and what is new there.
public sealed partial class PlayerComm : AsyncService
{
    public enum ErrorCode { ErrorNetwork, ErrorInvalidParameters, ErrorOther }

    public delegate void SuccessCallback();
    public delegate void ErrorCallback(ErrorCode error, string message);
    public delegate void NewDirectMessagesHandler(List<string> messageIds);
    public delegate void NewFeedMessagesHandler(List<(string FeedId, string MessageId)> messages);

    public const int DefaultSyncTimeout = 60;      // seconds
    public const uint DefaultMaxFetchMessageNumber = 50;
    private const string Tag = "PlayerComm";

    private readonly Session _session;
    private readonly string[] _feedNames;
    private readonly uint _maxFetchMessageNum;
    private readonly Dictionary<string, FeedMessage[]> _feeds = [];
    private readonly HashSet<string> _known = [];      // ids that were fetched or reported
    private NewFeedMessagesHandler? _newFeedMessages;
    private long _nextSync;

    public PlayerComm(Session session, IEnumerable<string> feedNames, uint maxFetchMessageNum)
    {
        ArgumentNullException.ThrowIfNull(session);
        (_session, _feedNames, _maxFetchMessageNum) = (session, [.. feedNames], maxFetchMessageNum);
    }

    public void Sync(SuccessCallback onSuccess, ErrorCallback onError)
    {
        Check(onSuccess, onError, nameof(onError));
        Application.Post(() =>
        {
            if (FaultNow is { } fault)
            {
                onError(fault.Error, fault.Message);
                return;
            }
            Fetch();
            onSuccess();
        });
    }

    /// <summary>
    /// The local date of the device, so the news change at local midnight.
    /// </summary>
    private static DateTime Today => TimeService.Device.GetLocalNow().Date;

    /// <summary>
    /// A disposed session comes before any fault set on LocalNews.
    /// </summary>
    private (ErrorCode Error, string Message)? FaultNow => _session.IsDisposed ? (ErrorCode.ErrorOther, "session was disposed") : LocalNews.Fault;

    /// The newest, as many as were asked for.
    private void Fetch()
    {
        foreach (string feed in _feedNames)
        {
            // Read gives the oldest first, so the end of the list is kept: of 60 messages with a
            // limit of 50, those at positions 10 to 59 remain.
            _feeds[feed] = [.. LocalNews.Read(feed, Today).TakeLast((int)_maxFetchMessageNum)];
            foreach (var message in _feeds[feed]) _known.Add(message.Id);
        }
    }

    /// There are no direct messages on a device that is alone.
    public void StartPeriodicSync(NewDirectMessagesHandler onNewDirectMessages, NewFeedMessagesHandler onNewFeedMessages)
    {
        ObjectDisposedException.ThrowIf(IsDisposed, this);
        // Without this a second start would subscribe twice.
        StopPeriodicSync();
        (_newFeedMessages, _nextSync) = (onNewFeedMessages, Session.GetTime() + DefaultSyncTimeout);
        Application.Updated += LookForNews;
    }

    public void StopPeriodicSync()
    {
        Application.Updated -= LookForNews;
        _newFeedMessages = null;
    }

    private void LookForNews()
    {
        if (Session.GetTime() < _nextSync) return;
        // Moved on before the check for faults, so a fault costs a whole interval instead of being
        // looked at again on each update.
        _nextSync = Session.GetTime() + DefaultSyncTimeout;
        if (FaultNow is not null) return;
        // Add is true only for an id not seen before, so what Sync fetched is not reported, and
        // nothing is reported twice. Without an earlier Sync, the first look reports all that is
        // on today.
        var fresh = _feedNames.SelectMany(feed => LocalNews.Read(feed, Today)).Where(message => _known.Add(message.Id))
            .Select(message => (message.FeedId, message.Id)).ToList();
        if (fresh.Count > 0) _newFeedMessages?.Invoke(fresh);
    }

    public FeedMessage[]? GetFeedMessages(string feedName) => _feeds.GetValueOrDefault(feedName);

    /// One after the other.
    public void LoadMessageAssets(Message message, SuccessCallback onSuccess, ErrorCallback onError)
    {
        Check(onSuccess, onError, nameof(onError));
        Application.Post(() =>
        {
            if (message is null or { Id.Length: 0 })
            {
                EngineConsole.Warning($"[{Tag}] LoadMessageAssets: Invalid message object");
                onError(ErrorCode.ErrorInvalidParameters, "Invalid message object");
                return;
            }
            foreach (var asset in message.GetAssetContentElements())
            {
                // Comes before the check for faults: a message whose assets are all loaded
                // succeeds even during a fault. Assets loaded before a failure stay loaded, so
                // another try goes on from there.
                if (asset.IsLoaded) continue;
                if (FaultNow is { } fault)
                {
                    onError(fault.Error, fault.Message);
                    return;
                }
                if (!LocalNews.HasAsset(asset.CdnUrl))
                {
                    onError(ErrorCode.ErrorNetwork, $"There is no {asset.CdnUrl}.");
                    return;
                }
                // The asset comes with the game, so its address serves as its path and nothing is
                // copied.
                asset.FilePath = asset.CdnUrl;
            }
            onSuccess();
        });
    }

    public void MarkMessageAsRead(Message message, SuccessCallback onSuccess, ErrorCallback onError)
    {
        Check(onSuccess, onError, nameof(onError));
        Application.Post(() =>
        {
            if (FaultNow is { } fault)
            {
                onError(fault.Error, fault.Message);
                return;
            }
            // With all that its feed had before it.
            foreach (var (feed, messages) in _feeds)
            {
                // Found by id, so the caller may pass an older copy of the message. A feed without
                // it is skipped, and success is reported even if no feed has it.
                if (Array.Find(messages, known => known.Id == message.Id) is not { } read) continue;
                LocalNews.MarkAsRead(messages.Where(known => known.FeedPosition <= read.FeedPosition).Select(known => known.Id));
                // Marking position 2 of 0 to 4 sets the index flag on 0, 1 and 2 but the message
                // flag only on 2. Arrays handed out earlier keep their old flags. Giving an
                // existing key a new value does not disturb the loop; adding a key would.
                _feeds[feed] = [.. messages.Select(known => known.FeedPosition > read.FeedPosition
                    ? known : known with { IsFeedIndexRead = true, IsMessageRead = known.IsMessageRead || known.Id == read.Id })];
            }
            onSuccess();
        });
    }

    /// <summary>
    /// The static event would otherwise keep this object alive and looking for news.
    /// </summary>
    protected override void Dispose(bool disposing) => StopPeriodicSync();
}
