using Engine.Ui;
using Game.Backend;
using Game.Backend.Sdk;
using Game.Battle;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.OrrishChat;
using Chat = Game.Backend.Sdk.Chat;
using MatchType = Proto.Api.Game.StartMatchmakingRequest.Types.MatchType;
using Player = Game.Backend.Player;

namespace Game.Meta;

public sealed partial class ClanChatPanel
{
    public void PatchPlayerInfo(ChatPlayerInfo playerInfo)
    {
        foreach (var box in _messageBubbles) box.PatchPlayer(playerInfo);
    }

    public void AdjustClanMessage() => _clanDailyMessageBox.Adjust();

    public void OnInputButtonPressed() => _chatInputField.Focus();
}
