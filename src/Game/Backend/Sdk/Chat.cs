/*
 * Talks to the chat server by POST requests with JSON bodies, and polls it for new messages. Each
 * public operation goes through Ask, which returns either a reply or a fault. Subscribe records a
 * channel and starts one UpdateLoop for them all; the loop counts each channel's waiting time and
 * calls Fetch, which passes new messages to the callback and remembers the highest id. The loop
 * ends with the last subscription. The dictionary entry itself is the proof that a subscription is
 * current: Fetch drops an answer whose entry has been removed or replaced.
 */
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Game.Floor;

namespace Game.Backend.Sdk;

/// The channels in which players talk: posts, read marks, reports, and subscriptions that bring what is new.
public sealed partial class Chat(Session session)
{
    private const float FastInterval = 3, SlowInterval = 30, TimeOut = 10;      // seconds

    /// A battle that somebody shows, as its message in base 64.
    public const string MatchProperty = "match";

    private sealed class Subscription
    {
        public Action<MessagesReceivedEventData> Callback = static _ => { };
        /// <summary>
        /// Starts at the largest value, so the first update asks without waiting out the interval.
        /// </summary>
        public float Interval, Waited = float.MaxValue;
        /// <summary>
        /// The highest message id of the last delivered batch, sent as "after"; 0 asks from the
        /// beginning.
        /// </summary>
        public long LastId;
        public bool IsAsking, TellsNothing;      // tells also that nothing is there
    }

    private readonly Dictionary<string, Subscription> _subscriptions = [];
    private SceneObject? _loop;

    public async Task<CreateMessageResult> CreateMessage(string channelId, string text)
    {
        var (reply, fault) = await Ask("post", new() { ["channel"] = channelId, ["text"] = text });
        // If a request is already out, this value stays until it ends, and the next update then
        // asks again.
        if (fault is null && _subscriptions.GetValueOrDefault(channelId) is { } subscription) subscription.Waited = float.MaxValue;      // seen at once
        return new() { Exception = fault, MessageId = (string?)reply["id"] ?? "" };
    }

    public async Task<GetPlayerChannelsResult> GetPlayerChannels()
    {
        var (reply, fault) = await Ask("channels", []);
        return new()
        {
            Exception = fault,
            PlayerChannels = [.. (reply["channels"] as JsonArray
                ?? []).Select(channel => new PlayerChannel((string?)channel?["id"] ?? "", TimeOf(channel?["readMarker"]), Role.Member))],
        };
    }

    /// <summary>
    /// The mark is sent in whole seconds, so a fraction of a second is lost.
    /// </summary>
    public async Task<OperationResult> UpdateMark(string channelId, DateTimeOffset marker) =>
        new() { Exception = (await Ask("mark", new() { ["channel"] = channelId, ["at"] = marker.ToUnixTimeSeconds() })).Fault };

    /// <summary>
    /// A failed request has an empty reply and therefore gives the start of 1970, without the
    /// fault.
    /// </summary>
    public async Task<DateTimeOffset> GetChannelMarker(string channelId) => TimeOf((await Ask("marker", new() { ["channel"] = channelId })).Reply["at"]);

    public async Task<ReportMessageResult> ReportMessage(string reportedPlayerId, string messageId, ReportReason reason, string comment)
    {
        var (reply, fault) = await Ask("report",
            new() { ["channel"] = _subscriptions.Keys.FirstOrDefault(), ["player"] = reportedPlayerId, ["message"] = messageId, ["reason"] = (int)reason,
                ["comment"] = comment });
        return new() { Exception = fault, ReportId = (string?)reply["id"] ?? "" };
    }

    /// Subscribing again changes the pace and brings nothing twice.
    public void Subscribe(string channelId, MessageUpdateMode mode, Action<MessagesReceivedEventData> callback)
    {
        // A known channel keeps its LastId and waiting time. Going from slow to fast after 10
        // seconds of waiting asks at the next update, as 10 is already past 3.
        if (!_subscriptions.TryGetValue(channelId, out var subscription)) _subscriptions[channelId] = subscription = new();
        (subscription.Callback, subscription.Interval) = (callback, mode == MessageUpdateMode.FastInterval ? FastInterval : SlowInterval);
        // Without a Shell the subscription is stored but nothing polls it; a later Subscribe call
        // tries again to start the loop.
        if (_loop.Exists() || Shell.Instance is not { } init) return;
        _loop = new SceneObject("Chat updates", init.Transform);
        _loop.Add<UpdateLoop>(loop => loop.Chat = this);
    }

    /// Something was said, or taken back, otherwise than by a message: it is seen at once. What is gone shows only where all is read anew.
    public void AskNow(string channelId, bool isAnew)
    {
        if (_subscriptions.GetValueOrDefault(channelId) is not { } subscription) return;
        // A fresh entry has LastId 0, so everything is read again. An answer still on its way for
        // the old entry is dropped in Fetch. TellsNothing makes even an empty channel reach the
        // callback, which can then clear what it shows.
        if (isAnew)
            _subscriptions[channelId] = subscription = new() { Callback = subscription.Callback, Interval = subscription.Interval, TellsNothing = true };
        subscription.Waited = float.MaxValue;
    }

    public bool Unsubscribe(string channelId)
    {
        bool wasThere = _subscriptions.Remove(channelId);
        if (_subscriptions.Count == 0) EndLoop();
        return wasThere;
    }

    public void UnsubscribeAll()
    {
        _subscriptions.Clear();
        EndLoop();
    }

    private void EndLoop()
    {
        if (_loop.Exists()) _loop!.Destroy();
        _loop = null;
    }

    private sealed class UpdateLoop : Component
    {
        public Chat Chat = null!;

        protected override void Update()
        {
            foreach (var (channel, subscription) in Chat._subscriptions)
            {
                // Time is not counted while a request is out, so the interval runs from the
                // answer: with a pace of 3 seconds and an answer after 1, requests go out about 4
                // seconds apart.
                if (subscription.IsAsking || (subscription.Waited += Clock.UnscaledDelta) < subscription.Interval) continue;
                (subscription.IsAsking, subscription.Waited) = (true, 0);
                _ = Chat.Fetch(channel, subscription);
            }
        }
    }

    private async Task Fetch(string channel, Subscription subscription)
    {
        var (reply, fault) = await Ask("messages", new() { ["channel"] = channel, ["after"] = subscription.LastId });
        // Cleared before the early returns; otherwise a failed request would stop this channel's
        // polling.
        subscription.IsAsking = false;
        // After a fault LastId is unchanged, so the next round asks for the same messages.
        if (fault is not null || _subscriptions.GetValueOrDefault(channel) != subscription) return;
        var messages = (reply["messages"] as JsonArray ?? []).OfType<JsonObject>().Select(message => new Message
        {
            Id = (string?)message["id"] ?? "", ChannelId = channel, AuthorPlayerId = (string?)message["author"], AuthorNickname = (string?)message["name"],
            Text = (string?)message["text"] ?? "", CreatedAt = TimeOf(message["at"]),
            Properties = (message["properties"] as JsonObject ?? []).ToDictionary(property => property.Key, property => (string?)property.Value ?? ""),
        }).ToList();
        if (messages.Count == 0 && !subscription.TellsNothing) return;
        subscription.TellsNothing = false;
        // Ids "7", "9" and "x" give 9, since one that is no number counts as 0. It is set before
        // the callback, so it already holds whatever the callback does.
        subscription.LastId = messages.Select(message => long.TryParse(message.Id, out long id) ? id : 0).DefaultIfEmpty().Max();
        subscription.Callback(new(channel, messages));
    }

    private static DateTimeOffset TimeOf(JsonNode? seconds) => DateTimeOffset.FromUnixTimeSeconds((long?)seconds ?? 0);

    private async Task<(JsonObject Reply, Exception? Fault)> Ask(string operation, JsonObject request)
    {
        // Without a usable server address nothing is sent, and the caller gets a fault with status
        // 0.
        if (!Uri.TryCreate(Settings.DefaultServerUrl, UriKind.Absolute, out var server)) return ([], new ChatException(0, "There is no chat server."));
        // The path is resolved against the server's address: if that has a path without a closing
        // slash, its last segment is replaced by "chat/".
        using var web = new WebRequest("POST",
            new Uri(server, "chat/" + operation)) { Body = Encoding.UTF8.GetBytes(request.ToJsonString()), TimeOut = TimeOut };
        web.Headers["token"] = session.GetAccessToken().m_accesstoken;
        await web.SendAsync();
        if (web.Result != WebResult.Success) return ([], new ChatException(0, web.Error ?? web.Result.ToString()));
        if (web.Status != 200) return ([], new ChatException(web.Status, $"The chat refused {operation}."));
        // Valid JSON that is not an object counts as an empty reply, not as a fault.
        try { return (JsonNode.Parse(web.Reply) as JsonObject ?? [], null); }
        catch (JsonException error) { return ([], error); }
    }
}
