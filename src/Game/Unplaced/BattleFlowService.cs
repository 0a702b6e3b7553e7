using Game.Backend;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;
using Proto.GameData.Boosts;
using Proto.GameData.GameMode;
using Proto.Level.GameResult;
using Proto.Matchmaker;
using Proto.Player;
using static Proto.Api.Game.GameModeStartRequest.Types;
using GameMode = Proto.GameData.GameMode.GameMode;
using Node = Proto.GameData.GameMode.DungeonNode.Types.NodeType;

namespace Game.Meta;

public sealed partial class BattleFlowService
{
    public bool CheckForAndHandleInvalidTeamSlot(SavedLoadout.Types.SavedLoadoutSlot slot)
    {
        if (slot != 0 && _player!.Get()!.SavedLoadouts.ElementAtOrDefault((int)slot) is { Heroes.Count: > 0 }) return true;
        TolvenarkFloatingTextManager.ShowToastText("wrong_team", LocalizationEntries.MSG_MISSING_HEROES_IN_TEAM);
        return false;
    }

    public void PlayLevelByDungeonDev(DungeonId id) => QueueStart(new BattleClientLevelFlow(), new GameModeStartRequest { DungeonId = id }, isDevFlow: true);

    public void OpenBattleStartModalOrPlayLevelAsyncDev(GameModeAssetId id) { }
}
