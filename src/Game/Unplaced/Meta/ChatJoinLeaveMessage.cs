/*
 * Shows a coloured chat line saying that a player joined, left or was kicked. The three public
 * setup methods pass their type to the private Setup, which stores type and player, then sets
 * background and text. PatchPlayer repeats that Setup with the stored type and id when the
 * player's name has changed.
 */
using Game.Floor;

namespace Game.Meta;

public sealed partial class ChatJoinLeaveMessage
{
    /// <summary>
    /// Setup indexes this directly, so a new MessageType needs an entry here or Setup throws.
    /// </summary>
    private readonly Dictionary<MessageType, MessageSetup> _setups = new()
    {
        [MessageType.Join] = new(Color.Parse("#4CCC7C"), "ui:clan_message_joined"),
        [MessageType.Leave] = new(Color.Parse("#E07982"), "ui:clan_message_left"),
        [MessageType.Kick] = new(Color.Parse("#E07982"), "ui:clan_message_kicked"),
    };
    /// <summary>
    /// Kept so that PatchPlayer can rebuild the same kind of line.
    /// </summary>
    private MessageType _messageType;
    private string _playerId = "", _playerDisplayName = "";

    public ChatJoinLeaveMessage SetupJoinMessage(string playerId, string playerDisplayName) => Setup(MessageType.Join, playerId, playerDisplayName);

    public ChatJoinLeaveMessage SetupLeaveMessage(string playerId, string playerDisplayName) => Setup(MessageType.Leave, playerId, playerDisplayName);

    public ChatJoinLeaveMessage SetupKickMessage(string playerId, string playerDisplayName) => Setup(MessageType.Kick, playerId, playerDisplayName);

    public enum MessageType { Join, Leave, Kick }
    private sealed record MessageSetup(Color bgColor, string localizedString);

    private ChatJoinLeaveMessage Setup(MessageType type, string playerId, string playerDisplayName)
    {
        SetNewPlayer(playerId, playerDisplayName);
        _messageType = type;
        _bgImage.Color = _setups[type].bgColor;
        _text.SetLocalizationReference(LocalizationGlobals.General(_setups[type].localizedString), playerDisplayName);
        return this;
    }

    /// <summary>
    /// Stores and registers the player without redrawing the text; Setup does that afterwards.
    /// </summary>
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
