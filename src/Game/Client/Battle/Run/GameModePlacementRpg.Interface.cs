/*
 * Maps the states of a run to the interface elements that are visible and to the mode of the
 * placement layout. PresentEntry and PresentExit call EnterInterface and LeaveInterface, which
 * lead to SetUiIdle, SetUiBattling or SetUiForPlacementPhase. LevelUi is looked up anew each time
 * and may be null, in which case the calls do nothing; OnClientReady therefore enters the current
 * state once more when scene, player and interface exist.
 */
using Game.Backend;
using Game.Client;
using Game.Floor;
using static Game.Battle.IPlacementStateHandler;
using static Game.Client.LevelUiMaster;

namespace Game.Battle;

/// Which parts of the interface belong to which state of a run.
public sealed partial class GameModePlacementRpg
{
    /// <summary>
    /// Visibility is asked for in the name of a requester, so an element has to be hidden under the
    /// same name it was shown with.
    /// </summary>
    private const string GameModeRequester = "game mode", PlacementRequester = "placement_game_mode";

    private ClientLevelScene? ClientScene => _levelGo.LevelScene as ClientLevelScene;
    private LevelUiMaster? LevelUi => ClientScene?.LevelUi;

    private void PresentInterfaceStart()
    {
        LevelUi?.SetVisible(Element.AutoPlayUi, true, PlacementRequester);
        LevelUi?.SetVisible(Element.BoostSelect, false, GameModeRequester);
    }

    public override void OnClientReady()
    {
        base.OnClientReady();
        if (ClientScene is not { LocalPlayer: { } player } scene || LevelUi is not { } ui) return;
        // The local player comes first and is filtered out of the rest, so nobody is listed twice.
        _raceIntro?.SetPlayers([player, .. scene.Registry.AllPlayers.Where(other => other != player)]);
        scene.GetBottomLayoutDef?.SetEnabled(false);
        var layout = ui.PlacementLayout;
        layout.Object.ActiveSelf = !scene.IsObserver;
        layout.AssignPlayer(player);
        layout.SetGameplayConfig(_gameplayConfig);
        ui.PlacementRpgUi?.Setup(_ingameUi ?? new(), _levelGo, _loot);
        ui.PlacementRpgUi?.CountLootElsewhere(InventoryExtension.GameCurrencyEnumIdMana, ui.PlacementLayout.ManaCounter);
        _loot.ShowCurrentCurrenciesInUi();
        // Only the interface is caught up here; sounds and banners of the state are not played
        // again.
        EnterInterface(CurrentState);      // what came before there was anybody to show it to
        ShowRoomLayoutToCameras();
    }

    private void ShowRoomLayoutToCameras()
    {
        foreach (var player in Players) player.CameraOperator?.CameraController.SetRoomLayout(Dungeon.RoomLayout);
    }

    private void EnterInterface(State state)
    {
        switch (state)
        {
            case State.TeamSelection:
                LevelUi?.SetVisible(Element.TeamSelector, true, GameModeRequester);
                if (ClientScene?.LocalPlayer is { } chooser) LevelUi?.TeamSelector?.Setup(chooser);
                break;
            case State.Placement:
                SetUiIdle(true);
                SetUiForPlacementPhase();
                break;
            case State.Battle: SetUiBattling(); break;
            // The lives are left as they were, so that the heart goes only when ShowRoomDefeatAnim
            // sets the new number. Without that animation, the next state that updates lives does
            // it.
            case State.RoomFailed: SetUiIdle(false); break;
            case State.DungeonFailed:
                // While the run can still be continued, or when the player gave up, the interface
                // stays as the state before left it.
                if (!IsGivenUp && !_gameOverContinues.HasAnyResurrectionsAvailable()) SetUiIdle(true);
                break;
            case State.RoomReset:
                PresentRefresh("cheat reset room");
                SetUiIdle(true);
                break;
            case State.NotStarted or State.RoomCompleted or State.DungeonCompleted or State.RoomTransitionAfterWin or State.RoomTransitionAfterLoss:
                SetUiIdle(true);
                break;
        }
    }

    /// <summary>
    /// A boost selection may have opened during the transition after a win. It is not closed on
    /// leaving that transition, only on leaving Placement, and so lives on into the placement
    /// phase.
    /// </summary>
    private void LeaveInterface(State state)
    {
        if (state == State.TeamSelection) LevelUi?.SetVisible(Element.TeamSelector, false, GameModeRequester);
        if (state == State.Placement) LevelUi?.SetVisible(Element.BoostSelect, false, GameModeRequester);
        if (state == State.Battle) LevelUi?.PlacementLayout.OnBattleEnded();
    }

    /// <summary>
    /// With `updateLives` false the hearts keep showing the old number, which RoomFailed relies on.
    /// </summary>
    public void SetUiIdle(bool updateLives)
    {
        if (LevelUi is not { } ui) return;
        ui.PlacementLayout.SetIdle();
        ui.PlacementLayout.SetGridOverlayEnabled(false, false, false);
        if (updateLives) ui.PlacementRpgUi?.SetLives(LivesLeft);
        ui.SetVisible(Element.SlingshotUi, false, PlacementRequester);
    }

    public void SetUiBattling()
    {
        if (LevelUi is not { } ui) return;
        ui.PlacementLayout.SetBattling();
        ui.PlacementLayout.SetGridOverlayEnabled(DebugGlobals.AlwaysShowBattleGridOverlay, false, false);
        ui.PlacementRpgUi?.SetLives(LivesLeft);
        // A missing scene or player gives null, which is not true, so the slingshot is hidden.
        // That also makes the null-forgiving access below hold: `canFling` is true only when both
        // were there.
        bool canFling = ClientScene?.LocalPlayer?.Slingshot.SlingshotIsEnabled() == true;
        ui.SetVisible(Element.SlingshotUi, canFling, PlacementRequester);
        if (canFling) ui.SlingshotUi?.Setup(ClientScene!.LocalPlayer!.Slingshot);
    }

    public void SetUiForPlacementPhase()
    {
        if (LevelUi is not { } ui) return;
        var (layout, room) = (ui.PlacementLayout, Dungeon.RoomLayout);
        layout.RequestPlacementUiRefresh("Set UI from placement game mode");
        layout.SetRoomLayout(room);
        // A dungeon without a room layout gets a grid of 9 by 11; otherwise the grid takes the
        // layout's own size.
        layout.SetupGridOverlay(room is null ? new RectInt(0, 0, 9, 11) : new RectInt(0, 0, room.GridSpaceWidth, room.GridSpaceHeight));
        layout.SetGridOverlayEnabled(DebugGlobals.AlwaysShowBattleGridOverlay, false, true);
        layout.ShowBlockerDebugOverlay(GetCurrentRoom()?.Blockers);
        ui.PlacementRpgUi?.SetLives(LivesLeft);
    }

    partial void OnClientRoomChanged() => ShowRoomLayoutToCameras();

    partial void PresentRefresh(string reason) => LevelUi?.PlacementLayout.RequestPlacementUiRefresh(reason);
}
