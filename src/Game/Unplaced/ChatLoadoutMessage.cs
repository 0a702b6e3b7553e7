/*
 * Keeps the sharing player's name current when a described player's info changes.
 */
namespace Game.Meta;

public sealed partial class ChatLoadoutMessage
{
    private string _sharingPlayerName = "";

    public override void PatchPlayer(ChatPlayerInfo newInfo)
    {
        if (_describedPlayers.ContainsKey(newInfo.id)) _sharingPlayerName = newInfo.displayName;
    }
}
