using Engine.Ui;
using Game.Battle;
using Game.Floor;
using Game.Ui;
using GameSpeedMode = Proto.SaveGame.Types.Options.Types.GameSpeedMode;

namespace Game.Client;

public sealed partial class LevelUiMaster
{
    public void AddInGamePlayerInfo(PlayerGo player, Transform anchor) => _inGamePlayerInfoTemplate.Instantiate<InGamePlayerInfo>(anchor).AssignPlayer(player);
}
