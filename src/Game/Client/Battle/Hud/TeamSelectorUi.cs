using Game.Battle;

namespace Game.Client;

/// Arranges the team before a run begins.
public sealed partial class TeamSelectorUi : LevelUiBase
{
    public void Setup(PlayerGo assignedPlayer) { }
}
