using Engine.Ui;
using Game.Battle;
using Proto.GameData.Dungeons;
using Proto;

namespace Game.Client;

/// What a player acts on a run with: places, lifts and flings heroes, and casts spells.
public sealed partial class PlacementRpgLayout : Component
{
    public void SetCanvasInfo(Func<Vector2, Vector2> screenToRootPointConverter, LevelUiMaster? levelUi, GridOverlayBase? gridOverlay, Canvas canvas) { }
    public void UpdateUi(bool allowPlacement, bool selectingBoosts, bool allowSpells, bool allowPickUpHeroes, bool allowTouchKillHeroes) { }
    public void OnOpenSettingsModal() { }
    public void FlashDeathOverlay() { }

    public void SetIdle() { }
    public void SetBattling() { }
    public void SetupGridOverlay(RectInt bounds) { }
    public void SetGridOverlayEnabled(bool enable, bool immediate, bool showZones) { }
    public void ShowBlockerDebugOverlay(IEnumerable<RoomBlocker>? blockers) { }
    public void RequestPlacementUiRefresh(string debugReason) { }
    public void RequestUiVisibilityRefresh(string debugReason) { }
    public void OnBattleEnded() { }
    public void HeroDragCancel() { }
    public void AssignPlayer(PlayerGo player) { }
    public void SetGameplayConfig(GameplayConfig gameplayConfig) { }
    public void SetRoomLayout(RoomLayout? roomLayout) { }
}
