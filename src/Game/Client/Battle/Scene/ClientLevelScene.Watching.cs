using Game.Battle;
using static Game.Battle.IPlacementStateHandler;

namespace Game.Client;

/// Watching a recorded battle: it waits until everything can be seen, and hurries through what comes before the fight.
public sealed partial class ClientLevelScene
{
    private const float Hurry = 20, HurryWhilePlacing = 4;      // times as fast

    private void PaceRecording()
    {
        if (_recording is not { } recording) return;
        float pace = !_asyncInitDone ? IsWholeBattleThere ? 0 : Hurry : ((GameModePlacementRpg)GameMode).CurrentState switch
        {
            State.NotStarted or State.TeamSelection or State.LoadingHeroAssets => Hurry,
            State.Placement when GameMode.LevelPhase.CurrentPhase != LevelPhase.Phase.Preparing => HurryWhilePlacing,
            _ => 1,
        };
        recording.Skip((pace - 1) * Clock.Delta);
    }

    private bool IsWholeBattleThere =>
        _levelGo is { ClientReceivedAllFromServer: true } level && level.IsAsyncInitComplete() && _localPlayer is not null && _director is not null;
}
