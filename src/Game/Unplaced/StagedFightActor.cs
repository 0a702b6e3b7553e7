/*
 * Exposes whether the actor is executing, and its action index and list for debugging.
 */
namespace Game.Battle;

public sealed partial class StagedFightActor
{
    public bool IsExecuting => _state == QueueState.Executing;
    public int DebugActionIndex => _currentActionIndex;
    public IReadOnlyList<ActionRef> DebugActionsForStage => _actionsForStage;
}
