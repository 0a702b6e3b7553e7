/*
 * Fetches the news feed, waits for its pictures and then publishes messages and unread count
 * together. InitOnce calls StartNews, which fetches once and again whenever the periodic sync
 * reports something new. The path is FetchNews, LoadPictures, Publish; until the last step readers
 * keep the previous list. Push is separate: a device token is obtained and then registered with
 * the session.
 */
using System.Text.Json;
using Game.Backend.Sdk;

namespace Game.Backend;

/// News and push messages. What the SDK fetches is published as a whole, once its pictures are there.
public partial class OrrishIntegration
{
    public const string newsFeedName = "news";

    public FeedMessage[] NewsMessages { get; private set; } = [];
    public int UnreadNewsMessages { get; private set; }

    private void StartNews(Game.Backend.Sdk.Session session)
    {
        _playerComm = new PlayerComm(session, [newsFeedName], PlayerComm.DefaultMaxFetchMessageNumber);
        FetchNews();
        // The new messages are only logged here; the list itself is read again through FetchNews.
        _playerComm.StartPeriodicSync(_ => { }, fresh =>
        {
            Log.OrrishComm?.Log("new feed messages: " + JsonSerializer.Serialize(fresh.Select(pair => new[] { pair.FeedId, pair.MessageId })));
            FetchNews();
        });
    }

    private void FetchNews() => _playerComm?.Sync(LoadPictures, (error, message) => Log.OrrishComm?.Error($"failed to get feed messages: {error}:{message}"));

    private void LoadPictures()
    {
        // The answer may come after OnDestroyService has cleared the field.
        if (_playerComm is not { } feed) return;
        var messages = feed.GetFeedMessages(newsFeedName) ?? [];
        // Counts messages, not pictures: two messages with three missing pictures each make 2.
        int pending = 0;
        foreach (var message in messages)
        {
            Log.OrrishComm?.Log($"{message.CreationTime} {message.Name}{(message.MarkedAsRead ? " (read)" : "")} {JsonSerializer.Serialize(message.Properties)} {message.ContentElements.Count} elements");
            // Only pictures hold a message back; other kinds of missing assets are not waited for.
            int missing = message.GetAssetContentElements().Count(asset => !asset.IsLoaded && asset.MimeType.StartsWith("image/", StringComparison.Ordinal));
            if (missing == 0) continue;
            Log.OrrishComm?.Log($"{message.Name} downloading {missing} missing assets...");
            pending++;
            feed.LoadMessageAssets(message, () =>
            {
                Log.OrrishComm?.Log($"{message.Name} assets downloaded");
                OneLess();
            }, (error, text) =>
            {
                Log.OrrishComm?.Error($"{message.Name} failed downloading assets: {error}:{text}");
                // A failed download counts as done too, or one bad picture would keep the whole
                // feed from being published.
                OneLess();
            });
        }
        // With nothing to download no callback will come, so the list is published right here.
        if (pending == 0) Publish(messages);

        void OneLess()
        {
            if (--pending > 0) return;
            Log.OrrishComm?.Log("all message assets done");
            Publish(messages);
        }
    }

    /// <summary>
    /// Both are replaced together, so the count fits the list: five messages with two read give 3.
    /// </summary>
    private void Publish(FeedMessage[] messages) => (NewsMessages, UnreadNewsMessages) = (messages, messages.Count(message => !message.MarkedAsRead));

    public string GetPlayerCommAssetPath(AssetContentElement element) => element.FilePath;

    public void MarkPlayerCommMessageAsRead(Message message)
    {
        // A message already read needs no call. Otherwise the feed is read again after success,
        // which renews the unread count; after a failure the published list stays as it was.
        if (message is FeedMessage { MarkedAsRead: true } || _playerComm is not { } feed) return;
        feed.MarkMessageAsRead(message, () => Publish(feed.GetFeedMessages(newsFeedName) ?? []),
            (_, _) => Log.OrrishComm?.Error($"{message.Name}: failed to mark read"));
    }

    public void InitPush()
    {
        Log.Orrish?.Log("InitPush called");
        ZarvoNotifications.Register((token, enabled) =>
        {
            Log.Orrish?.Log($"InitPush. A token has come, notifications enabled: {enabled}");
            InitPush(token);
        }, payload => Log.Orrish?.Log($"InitPush. payload={payload}"), (type, message) => Log.Orrish?.Log($"InitPush failed. type={type}, message={message}"));
    }

    public void InitPush(string deviceToken)
    {
        // A missing session ends here as well, with the same warning, so InitOnce has to have
        // created it first.
        if (string.IsNullOrWhiteSpace(deviceToken) || _session is not { } session)
        {
            Log.Orrish?.Warning("InitPush called with empty/null token");
            return;
        }
        Log.Orrish?.Log("InitPush registers the device");
        // Kept in the field so that OnDestroyService can dispose of it.
        _push = new PushNotifications(session, deviceToken);
        _push.RegisterDevice(() => Log.Orrish?.Log("InitPush successful."),
            (code, message) => Log.Orrish?.Error($"InitPush failed. code={code}, message={message}"));
    }
}
