/*
 * Presses start for an autoplaying player once there is a placement run; until then Update returns
 * and tries again next time.
 */
namespace Game.Battle;

/// Starts the next battle at once.
public sealed class SkipPlacementContinue(PlayerGo player) : AutoplayRunnerBase(player)
{
    private bool _isDone;

    public override bool IsDone => _isDone;

    public override void Update()
    {
        if (_isDone || RunInPlacement is null) return;
        Autoplay.PressStart();
        _isDone = true;
    }
}
