using Game.Battle;

namespace Game.Client;

public sealed partial class LevelUiMaster
{
    public void AddInGamePlayerInfo(PlayerGo player, Transform anchor) => _inGamePlayerInfoTemplate.Instantiate<InGamePlayerInfo>(anchor).AssignPlayer(player);
}
