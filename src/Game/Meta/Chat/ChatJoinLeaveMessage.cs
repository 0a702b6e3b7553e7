using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// Somebody came or went.
public sealed partial class ChatJoinLeaveMessage : ChatMessage
{
    public enum MessageType { Join, Leave, Kick }
    private sealed record MessageSetup(Color bgColor, string localizedString);

    private readonly Dictionary<MessageType, MessageSetup> _setups = new()
    {
        [MessageType.Join] = new(Color.Parse("#4CCC7C"), "ui:clan_message_joined"),
        [MessageType.Leave] = new(Color.Parse("#E07982"), "ui:clan_message_left"),
        [MessageType.Kick] = new(Color.Parse("#E07982"), "ui:clan_message_kicked"),
    };

    private LocalizedTextLabel _text = null!;
    private Image _bgImage = null!;
    private MessageType _messageType;
    private string _playerId = "", _playerDisplayName = "";

    public override float SpacingY => 15;

    public static ChatJoinLeaveMessage Create(Transform parent)
    {
        var box = parent.AddRect("Came or went").Place(new Vector2(0.5f, 1), Vector2.Zero, new Vector2(560, 48));
        var line = box.Object.Add<ChatJoinLeaveMessage>();
        line._bgImage = box.Object.Add<Image>(image => (image.CornerRadius, image.TakesHits) = (20, false));
        line._text = GameKit.Print(box, 26);
        (line._text.IsRich, line._text.Wraps, line._text.SmallestSize) = (false, false, 18);
        return line;
    }

    private ChatJoinLeaveMessage Setup(MessageType type, string playerId, string playerDisplayName)
    {
        SetNewPlayer(playerId, playerDisplayName);
        _messageType = type;
        _bgImage.Color = _setups[type].bgColor;
        _text.SetLocalizationReference(LocalizationGlobals.General(_setups[type].localizedString), playerDisplayName);
        return this;
    }

    public void SetNewPlayer(string id, string displayName)
    {
        (_playerId, _playerDisplayName) = (id, displayName);
        Describe(new ChatPlayerInfo(id, displayName, null));
    }

    public override void PatchPlayer(ChatPlayerInfo newInfo)
    {
        if (_describedPlayers.ContainsKey(newInfo.id) && _playerDisplayName != newInfo.displayName) Setup(_messageType, _playerId, newInfo.displayName);
    }
}
