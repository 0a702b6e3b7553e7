/*
 * Shows a chat invitation to a friendly match, and adapts it when the message is deleted or a
 * player is renamed.
 */
namespace Game.Meta;

public sealed partial class ChatFriendlyMatchMessage
{
    public override void OnMessageDeleted()
    {
        _joinButton.Object.ActiveSelf = _wantsToPlayText.Object.ActiveSelf = _displayNameText.Object.ActiveSelf = false;
        _deletedMessage.Object.ActiveSelf = true;
    }

    public override void PatchPlayer(ChatPlayerInfo newInfo)
    {
        // Touches the text only for a described player whose name differs.
        if (_describedPlayers.TryGetValue(newInfo.id, out var known) && known.displayName != newInfo.displayName)
            _displayNameText.SetNonLocalizedText(newInfo.displayName);
    }
}
