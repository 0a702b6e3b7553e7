using Game.Battle;

namespace Game.Client;

/// The health of the room's bosses together.
public sealed class RoomHealthBarLevelUi : LevelUiBase
{
    [Authored] private LevelUiHealthBar _healthBar = null!;

    public LevelUiHealthBar HealthBar => _healthBar;

    /// Below what the run shows at the top.
    public void Setup(LevelGo levelGo) =>
        Rect.AnchoredPosition = new Vector2(Rect.AnchoredPosition.X, -(levelGo.ClientLevelScene?.LevelUi?.PlacementRpgUi?.GetUiHeight() ?? 0));
}
