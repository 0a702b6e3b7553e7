/*
 * Passes player changes on to the chat's messages, and forwards input focus and daily message
 * adjustment.
 */
namespace Game.Meta;

public sealed partial class ClanChatPanel
{
    public void PatchPlayerInfo(ChatPlayerInfo playerInfo)
    {
        // Every message gets the info and decides itself whether it is concerned.
        foreach (var box in _messageBubbles) box.PatchPlayer(playerInfo);
    }

    public void AdjustClanMessage() => _clanDailyMessageBox.Adjust();

    public void OnInputButtonPressed() => _chatInputField.Focus();
}
