/*
 * Keeps messages and an unread count for each chat channel and feeds them from `Chat`. `Subscribe`
 * registers `MessagesReceived`, and each batch then goes through `Take`, which fetches the
 * channel's marker, adds the lines and counts the unread ones. Channels are subscribed from the
 * player's list at the start and when the player joins a clan; leaving drops their data. Looking
 * up an unknown channel creates empty data, so lookups don't give null.
 */
using Game.Backend.Sdk;
using Proto;
using Proto.OrrishChat;
using Session = Game.Backend.Sdk.Session;

namespace Game.Backend;

/// The player's chat channels: what came in, how much of it is unread, and what goes out.
public sealed partial class ChatService(Session session, ChatConfig? chatConfig) : Service
{
    private const int MaxMessages = 100;

    public sealed class ChannelData
    {
        public List<Chat.Message> Messages { get; } = [];      // oldest first
        public int UnreadCount { get; set; }
        public int ReceivedCount { get; set; }      // ever: tells that something came
        public int TakenBack { get; set; }          // how often lines went
        public bool Subscribed { get; set; }
        internal bool IsReadAnew { get; set; }
        public DateTimeOffset LastMessageDateTime => Messages.Count > 0 ? Messages[^1].CreatedAt : DateTimeOffset.MinValue;
    }

    private readonly Chat _chat = new(session);
    private readonly Dictionary<string, ChannelData> _channelData = [];
    private ChatConfig _chatConfig = chatConfig ?? new();

    public override void OnInitService()
    {
        // Not awaited: the service is ready at once, and channels are subscribed when the list
        // comes in.
        _ = FetchAndSubscribe();
        SignalReady();
    }

    public override void OnDestroyService()
    {
        _chat.UnsubscribeAll();
        _channelData.Clear();
    }

    /// <summary>
    /// Prefix "p" and key "k" give "clan/p_k". `FetchAndSubscribe` looks for the prefix with its
    /// underscore in channel ids, so the two must change together.
    /// </summary>
    public string CreateClanChannelId(string clanKey) => $"clan/{_chatConfig.NamespacePrefix}_{clanKey}";

    public ChannelData GetOrCreateChannelData(string channelId)
    {
        if (!_channelData.TryGetValue(channelId, out var data)) _channelData[channelId] = data = new();
        return data;
    }

    /// The clan's channel comes and goes with the clan.
    public void OnPlayerClanInfoChangedEvent(PlayerClanInfo? old, PlayerClanInfo? now)
    {
        // A missing info, clan or key counts as no clan, so going from null to a key is a join.
        string before = old?.ClanInfo?.ClanDbKey ?? "", after = now?.ClanInfo?.ClanDbKey ?? "";
        if (before.Length > 0 && after.Length == 0) OnLeaveClan(before);
        else if (before.Length == 0 && after.Length > 0) OnJoinClan(after);
    }

    public void OnJoinClan(string clanKey) => Subscribe(CreateClanChannelId(clanKey));

    public void OnLeaveClan(string clanKey)
    {
        string channel = CreateClanChannelId(clanKey);
        // Messages and unread count go too; a player who joins again starts with empty data.
        _channelData.Remove(channel);
        _chat.Unsubscribe(channel);
    }

    private void Subscribe(string channel)
    {
        _chat.Subscribe(channel, Chat.MessageUpdateMode.FastInterval, MessagesReceived);
        GetOrCreateChannelData(channel).Subscribed = true;
    }

    public void SendClanMessage(string text, string clanKey) => _ = _chat.CreateMessage(CreateClanChannelId(clanKey), text);
    public Task<Chat.ReportMessageResult> ReportMessage(Chat.Message message, Chat.ReportReason reason, string comment) =>
        _chat.ReportMessage(message.AuthorPlayerId ?? "", message.Id, reason, comment);

    /// After the backend has said something for the player.
    public void AskForClanMessages(string clanKey) => _chat.AskNow(CreateClanChannelId(clanKey), isAnew: false);

    /// After it has taken something back.
    public void ReadClanMessagesAnew(string clanKey)
    {
        string channel = CreateClanChannelId(clanKey);
        // Set before asking, since the next batch for this channel is then read as the complete
        // list of lines, not as an addition.
        GetOrCreateChannelData(channel).IsReadAnew = true;
        _chat.AskNow(channel, isAnew: true);
    }

    public int GetUnreadCount(string channelId) => GetOrCreateChannelData(channelId).UnreadCount;
    public ChannelData GetClanChannel(string clanKey) => GetOrCreateChannelData(CreateClanChannelId(clanKey));
    public int GetClanChatUnreadCount(string clanKey) => GetUnreadCount(CreateClanChannelId(clanKey));

    public void MarkRead(string channelId)
    {
        // An empty channel has no last message to set the mark to. The unread count isn't touched
        // here; `GetClanUnreadMessagesAndMark` resets it itself.
        if (GetOrCreateChannelData(channelId) is { Messages.Count: > 0 } data) _ = _chat.UpdateMark(channelId, data.LastMessageDateTime);
    }

    public List<Chat.Message> GetClanUnreadMessagesAndMark(string clanKey)
    {
        string channel = CreateClanChannelId(clanKey);
        var data = GetOrCreateChannelData(channel);
        // Relies on the list being oldest first. `TakeLast` gives the whole list if the count is
        // larger, which can happen after old lines were dropped. Copied, so later changes don't
        // reach the caller.
        var unread = data.Messages.TakeLast(data.UnreadCount).ToList();
        if (data.UnreadCount == 0) return unread;
        MarkRead(channel);
        data.UnreadCount = 0;
        return unread;
    }

    private async void MessagesReceived(Chat.MessagesReceivedEventData received)
    {
        // Nobody can await an async void method, so an exception has to be caught here.
        try { await Take(received); }
        catch (Exception error) { EngineConsole.Exception(error, "Chat"); }
    }

    private async Task Take(Chat.MessagesReceivedEventData received)
    {
        var data = GetOrCreateChannelData(received.ChannelId);
        var messages = data.IsReadAnew ? LeaveOutKnown(data, received.Messages) : received.Messages;
        if (messages.Count == 0) return;
        var marker = await _chat.GetChannelMarker(received.ChannelId);
        Take(data, messages, marker);
    }

    /// Of all lines that there are now, those that are new here. Lines that were taken back are forgotten.
    internal static List<Chat.Message> LeaveOutKnown(ChannelData data, IReadOnlyList<Chat.Message> all)
    {
        // Holds for one batch only. With a, b, c held and a, c, d received, b is forgotten,
        // `TakenBack` goes up by one however many lines went, and only d is returned.
        data.IsReadAnew = false;
        var there = all.Select(message => message.Id).ToHashSet();
        if (data.Messages.RemoveAll(message => !there.Contains(message.Id)) > 0) data.TakenBack++;
        var known = data.Messages.Select(message => message.Id).ToHashSet();
        return [.. all.Where(message => !known.Contains(message.Id))];
    }

    /// Everything since the midnight before the marker counts as unread.
    internal static void Take(ChannelData data, IReadOnlyList<Chat.Message> received, DateTimeOffset marker)
    {
        // Read before the list changes. For an empty list it is the largest date, so that a first
        // batch gets sorted; later ones are sorted only if they bring a line older than the newest
        // held.
        var newest = data.Messages.Count > 0 ? data.LastMessageDateTime : DateTimeOffset.MaxValue;
        // On reaching the limit, as many old lines go as new ones come: 95 held and 10 received
        // leaves 85, then 95. `Math.Min` covers a batch larger than the list.
        if (data.Messages.Count + received.Count >= MaxMessages) data.Messages.RemoveRange(0, Math.Min(received.Count, data.Messages.Count));
        // A marker at 15:30 +02:00 gives 00:00 +02:00 that day: a line from 09:00 counts as
        // unread, one from 23:59 the day before doesn't.
        var midnight = new DateTimeOffset(marker.Date, marker.Offset);
        foreach (var message in received)
        {
            if (message.CreatedAt > midnight) data.UnreadCount++;
            data.Messages.Add(message);
        }
        data.ReceivedCount += received.Count;
        if (!received.Any(message => message.CreatedAt < newest)) return;
        var sorted = data.Messages.OrderBy(message => message.CreatedAt).ToList();
        data.Messages.Clear();
        data.Messages.AddRange(sorted);
    }

    private async Task FetchAndSubscribe()
    {
        var channels = await _chat.GetPlayerChannels();
        if (!channels) return;
        foreach (var channel in channels.PlayerChannels.Where(channel => channel.ChannelId.Contains(_chatConfig.NamespacePrefix + "_",
            StringComparison.Ordinal)))
            Subscribe(channel.ChannelId);
    }
}
