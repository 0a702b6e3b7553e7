using Game.Floor;
using static Proto.GameData.GameMode.TimerRules.Types;

namespace Game.Battle;

/// The clock at the top of the screen, and what is said when time runs short.
public sealed partial class GameTimers
{
    partial void Present() => _levelGo.ClientLevelScene?.LevelUi?.PlacementRpgUi?.LevelTimer?.SetTimeMMSS(_clientGameModeTimer!.Value);

    partial void PresentWarning(Warning warning) =>
        _levelGo.ClientLevelScene?.UiEvents?.Display(UiEvent.Default(CombatMaths.TeamId.Everyone, LocalizedKey.FromTextRef(warning.WarningText)));
}
