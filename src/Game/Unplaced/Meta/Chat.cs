/*
 * Keeps chat messages in step with later changes. When a player's info changes, a message first
 * looks in _describedPlayers to see whether it concerns that player. A deleted friendly-match
 * message swaps its content for a notice, and the clan panel passes layout and focus requests on
 * to its parts.
 */
namespace Game.Meta;

public sealed partial class ChatFriendlyMatchMessage
{
    public override void OnMessageDeleted()
    {
        // The join button goes along with the texts, so a deleted invitation can no longer be
        // accepted from here.
        _joinButton.Object.ActiveSelf = _wantsToPlayText.Object.ActiveSelf = _displayNameText.Object.ActiveSelf = false;
        _deletedMessage.Object.ActiveSelf = true;
    }

    public override void PatchPlayer(ChatPlayerInfo newInfo)
    {
        // The label is rewritten only for a player this message describes, and only if the name
        // differs from the known one.
        if (_describedPlayers.TryGetValue(newInfo.id, out var known) && known.displayName != newInfo.displayName)
            _displayNameText.SetNonLocalizedText(newInfo.displayName);
    }
}

public sealed partial class ChatLoadoutMessage
{
    private string _sharingPlayerName = "";

    public override void PatchPlayer(ChatPlayerInfo newInfo)
    {
        // Only the stored name changes here; no label is touched.
        if (_describedPlayers.ContainsKey(newInfo.id)) _sharingPlayerName = newInfo.displayName;
    }
}

public abstract partial class ChatMessage
{
    public ChatMessage SetMsgId(long msgId)
    {
        MsgId = msgId;
        return this;
    }

    public long MsgId { get; set; }
    /// <summary>
    /// Does nothing by default; a message with content to hide overrides it.
    /// </summary>
    public virtual void OnMessageDeleted() { }

    public void SetButtonEnabled(bool enable)
    {
        // A message without a button ignores the call.
        if (_button is not null) _button.Interactable = enable;
    }
}

public partial record struct ChatPlayerInfo
{
    /// <summary>
    /// Changes the struct it is called on, so a call on a copy leaves the stored value as it was.
    /// </summary>
    public void SetDisplayName(string newName) => displayName = newName;
}

public sealed partial class ClanChatPanel
{
    /// <summary>
    /// Leaves the fitting to the daily message box itself.
    /// </summary>
    public void AdjustClanMessage() => _clanDailyMessageBox.Adjust();

    public void OnInputButtonPressed() => _chatInputField.Focus();
}
