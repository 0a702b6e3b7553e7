/*
 * Starts battles from the menus and checks beforehand that the chosen team has heroes. The short
 * overloads wrap their argument in a request and hand it to the fuller ones.
 */
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;

namespace Game.Meta;

public sealed partial class BattleFlowService
{
    public bool CheckForAndHandleInvalidTeamSlot(SavedLoadout.Types.SavedLoadoutSlot slot)
    {
        // True means the team can play. Slot 0 never passes, and a slot past the end of the list
        // yields null, which fails like a team without heroes.
        if (slot != 0 && _player!.Get()!.SavedLoadouts.ElementAtOrDefault((int)slot) is { Heroes.Count: > 0 }) return true;
        TolvenarkFloatingTextManager.ShowToastText("wrong_team", LocalizationEntries.MSG_MISSING_HEROES_IN_TEAM);
        return false;
    }

    public void PlayLevelByDungeonDev(DungeonId id) => QueueStart(new BattleClientLevelFlow(), new GameModeStartRequest { DungeonId = id }, isDevFlow: true);

    public void OpenBattleStartModalOrPlayLevelAsyncDev(GameModeAssetId id) { }

    /// The mode's first dungeon.
    public void PlayLevel(ActiveGameModeWrapper mode) => PlayLevel(new BattleStartRequest { activeGameModeWrapper = mode });

    public void OpenBattleStartModalOrPlayLevel(ActiveGameModeWrapper mode) => OpenBattleStartModalOrPlayLevel(new BattleStartRequest(mode));
}
