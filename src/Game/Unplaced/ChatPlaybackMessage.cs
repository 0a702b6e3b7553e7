/*
 * Refreshes a shared replay's match bar when a described player changes.
 */
namespace Game.Meta;

public sealed partial class ChatPlaybackMessage
{
    public override void PatchPlayer(ChatPlayerInfo newInfo)
    {
        if (!_describedPlayers.TryGetValue(newInfo.id, out var known) || !known.AnythingChanged(newInfo) || _result is null) return;
        // The name goes into the result first, because the bar is rebuilt from it.
        if (_result.Players.FirstOrDefault(player => player.PlayerId == newInfo.id) is { } player) player.DisplayName = newInfo.displayName;
        _arenaHistoryMatchBar.SetupChatMessage(_result, _sharingPlayerName);
    }
}
