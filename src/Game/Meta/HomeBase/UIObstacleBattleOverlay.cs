/*
 * Offers the battle that clears an obstacle, and shows its reward. BuildFoot makes one button that
 * carries the battle starter, and Setup fills it for a building, so BuildFoot has to run first.
 */
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// For what goes away after a battle.
public sealed class UIObstacleBattleOverlay : ObstacleOverlay
{
    private UIGenericButton _button = null!;
    private StartAnyGameModeButton _obstacleButton = null!;

    private protected override void BuildFoot()
    {
        _button = GameKit.Button<UIGenericButton>(_foot, "go", LocalizationEntries.MENU_HOME_FIGHT, textSize: 44);
        _button.Rect.Fill();
        BuildingDetailModal.Adorn(_button, "page-battle", 66);
        _obstacleButton = _button.Object.Add<StartAnyGameModeButton>();
    }

    public void Setup(HomeBaseServerRepository repository, HomeBaseBuilding building)
    {
        // The building needs a config, and an upgrade by battle at its present level.
        var battle = building.Config!.Upgrades[building.LocalData.UpgradeLevel].UpgradeByBattle;
        var mode = Rozaru.GameModes.Get()?.GetActiveGameMode((GameModeSlotEnum)battle.DungeonsToClear.GameModeSlotEnumId);
        // Without an active game mode the button is dead, but the reward is still shown.
        _button.Interactable = mode is not null;
        if (mode is not null)
            _obstacleButton.ExternalSetup(BattleFlowService.BattleStartRequest.CreateForHomeBase(mode, repository.GetCity()!.Uid, building.Uid));
        Show(building, battle.UpgradeReward);
    }
}
