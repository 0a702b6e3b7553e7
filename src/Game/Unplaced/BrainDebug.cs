/*
 * Stores the action to try next, then checks at once whether it triggers.
 */
namespace Game.Battle;

public sealed partial class BrainDebug
{
    public string SetData(string actionId)
    {
        _nextActionId = actionId;
        return CheckTriggerAttack();
    }
}
