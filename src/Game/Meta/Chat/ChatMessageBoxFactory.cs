/*
 * Keeps a list of boxes for each message type and creates one only when no box of that type is
 * hidden. Being hidden is the whole sign of being free: ClanChatPanel gives a box back by
 * switching its object off. A box handed out again still has its old content, so callers run its
 * Setup.
 */
using static Game.Meta.ChatMessage;

namespace Game.Meta;

/// Makes the boxes of the chat, and hands hidden ones out again.
public sealed class ChatMessageBoxFactory : Component
{
    private readonly Dictionary<MessageBoxType, List<ChatMessage>> _messageBoxes = [];
    /// <summary>
    /// A new kind of box needs an entry here and a case in the switch below, and both must agree,
    /// or the cast in the generic method throws.
    /// </summary>
    private readonly Dictionary<Type, MessageBoxType> _typesMap = new()
    {
        [typeof(ChatSpeechBubble)] = MessageBoxType.SpeechBubble, [typeof(ChatJoinLeaveMessage)] = MessageBoxType.JoinLeave,
        [typeof(ChatInfoMessageBox)] = MessageBoxType.Info,
        [typeof(ChatPlaybackMessage)] = MessageBoxType.Playback, [typeof(ChatLoadoutMessage)] = MessageBoxType.Loadout,
        [typeof(ChatFriendlyMatchMessage)] = MessageBoxType.FriendlyMatch,
    };

    public ChatMessage? GetMessageBox(MessageBoxType messageBoxType)
    {
        if (!_messageBoxes.TryGetValue(messageBoxType, out var boxes)) _messageBoxes[messageBoxType] = boxes = [];
        if (boxes.Find(box => !box.Object.ActiveSelf) is { } free)
        {
            free.Object.ActiveSelf = true;
            return free;
        }
        ChatMessage? made = messageBoxType switch
        {
            MessageBoxType.SpeechBubble => ChatSpeechBubble.Create(Transform),
            MessageBoxType.JoinLeave => ChatJoinLeaveMessage.Create(Transform),
            MessageBoxType.Info => ChatInfoMessageBox.Create(Transform),
            MessageBoxType.Playback => ChatPlaybackMessage.Create(Transform),
            MessageBoxType.Loadout => ChatLoadoutMessage.Create(Transform),
            MessageBoxType.FriendlyMatch => ChatFriendlyMatchMessage.Create(Transform),
            _ => null,
        };
        if (made is null) Log.Chat?.Error("Unknown message type tried to be instantiated! messageBoxType");
        else boxes.Add(made);
        return made;
    }

    /// <summary>
    /// A class that isn't in the map gives null without a log entry.
    /// </summary>
    public M? GetMessageBox<M>() where M : ChatMessage => _typesMap.TryGetValue(typeof(M), out var type) ? (M?)GetMessageBox(type) : null;
}
