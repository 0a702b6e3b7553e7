/*
 * Keeps chat data by channel id, changes how clan messages arrive, and writes out the held
 * messages as text.
 */
using System.Globalization;
using Game.Backend.Sdk;
using Proto.OrrishChat;

namespace Game.Backend;

public sealed partial class ChatService
{
    public void UpdateChatConfigFromServer(ChatConfig config, string reason) => _chatConfig = config;
    /// <summary>
    /// An unknown channel counts as not subscribed.
    /// </summary>
    public bool IsSubscribed(string channelId) => _channelData.GetValueOrDefault(channelId)?.Subscribed == true;

    public void SetClanChatMessageUpdateMode(Chat.MessageUpdateMode mode, string clanKey)
    {
        string channel = CreateClanChannelId(clanKey);
        // The mode is changed by subscribing again. The check keeps this from joining a channel
        // that the player isn't subscribed to.
        if (IsSubscribed(channel)) _chat.Subscribe(channel, mode, MessagesReceived);
    }

    /// Everything held, for those who help players.
    public string FormattedForHelpDesk()
    {
        if (_channelData.Count == 0) return "no chat messages";
        var text = new System.Text.StringBuilder();
        foreach (var (id, data) in _channelData)
        {
            text.Append(TextTools.Bold("Channel: " + id)).Append('\n');
            // Times carry their UTC offset. Each line ends with both an HTML break and a newline.
            foreach (var message in data.Messages)
                text.Append(CultureInfo.InvariantCulture,
                    $"[{message.CreatedAt:yyyy/MM/dd HH:mm:ss zzz}] {message.AuthorNickname} ({message.AuthorPlayerId}) : {message.Text}<br>\n");
            text.Append('\n');
        }
        return text.ToString();
    }
}
