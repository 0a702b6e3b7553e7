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
        if (_describedPlayers.TryGetValue(newInfo.id, out var known) && known.displayName != newInfo.displayName)
            _displayNameText.SetNonLocalizedText(newInfo.displayName);
    }
}

public sealed partial class ChatLoadoutMessage
{
    private string _sharingPlayerName = "";

    public override void PatchPlayer(ChatPlayerInfo newInfo)
    {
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
    public virtual void PatchPlayer(ChatPlayerInfo newInfo) { }
    public virtual void OnMessageDeleted() { }

    public void SetButtonEnabled(bool enable)
    {
        if (_button is not null) _button.Interactable = enable;
    }
}

public sealed partial class ChatPlaybackMessage
{
    public override void PatchPlayer(ChatPlayerInfo newInfo)
    {
        if (!_describedPlayers.TryGetValue(newInfo.id, out var known) || !known.AnythingChanged(newInfo) || _result is null) return;
        if (_result.Players.FirstOrDefault(player => player.PlayerId == newInfo.id) is { } player) player.DisplayName = newInfo.displayName;
        _arenaHistoryMatchBar.SetupChatMessage(_result, _sharingPlayerName);
    }
}

public partial record struct ChatPlayerInfo
{
    public void SetDisplayName(string newName) => displayName = newName;
}

public sealed partial class ChatSpeechBubble
{
    public override void PatchPlayer(ChatPlayerInfo newInfo)
    {
        if (!_describedPlayers.TryGetValue(newInfo.id, out var known) || !known.AnythingChanged(newInfo)) return;
        _describedPlayers[newInfo.id] = newInfo;
        _nickNameText.SetNonLocalizedText(newInfo.displayName);
        if (!newInfo.iconId.IsInvalid && !newInfo.frameId.IsInvalid) _playerIcon.Setup(newInfo.iconId, newInfo.frameId);
    }
}

public sealed partial class ClanChatPanel
{
    public void PatchPlayerInfo(ChatPlayerInfo playerInfo)
    {
        foreach (var box in _messageBubbles) box.PatchPlayer(playerInfo);
    }

    public void AdjustClanMessage() => _clanDailyMessageBox.Adjust();

    public void OnInputButtonPressed() => _chatInputField.Focus();
}
