/*
 * Updates a speech bubble's name and icon when its player's info has changed.
 */
namespace Game.Meta;

public sealed partial class ChatSpeechBubble
{
    public override void PatchPlayer(ChatPlayerInfo newInfo)
    {
        if (!_describedPlayers.TryGetValue(newInfo.id, out var known) || !known.AnythingChanged(newInfo)) return;
        _describedPlayers[newInfo.id] = newInfo;
        _nickNameText.SetNonLocalizedText(newInfo.displayName);
        // The old icon stays unless both icon and frame ids are valid.
        if (!newInfo.iconId.IsInvalid && !newInfo.frameId.IsInvalid) _playerIcon.Setup(newInfo.iconId, newInfo.frameId);
    }
}
