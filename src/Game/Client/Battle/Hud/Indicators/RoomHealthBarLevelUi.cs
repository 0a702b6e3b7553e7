using Game.Battle;

namespace Game.Client;

/// The health of the room's bosses together.
public sealed class RoomHealthBarLevelUi : LevelUiBase
{
    private const float Clock = 32;      // logical units that it hangs below the rest

    [Authored] private LevelUiHealthBar _healthBar = null!;

    public LevelUiHealthBar HealthBar => _healthBar;

    /// Below what the run shows at the top.
    public void Setup(LevelGo levelGo)
    {
        var above = levelGo.ClientLevelScene?.LevelUi?.PlacementRpgUi;
        Rect.AnchoredPosition = new Vector2(Rect.AnchoredPosition.X, -(above?.GetUiHeight() ?? 0) - (above?.LevelTimer is null ? 0 : Clock));
    }
}
