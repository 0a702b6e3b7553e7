/*
 * Holds the passed-on tags, the interruption rule and the debug text that attacks share.
 */
using PowerTags = Game.Battle.Combat.PowerTags;

namespace Game.Battle;

public abstract partial class AttackActBase
{
    public void OverrideTagsToPassAlong(PowerTags newTags) => _tagsToPassAlong = newTags;

    /// Until the power is out, and again when all is over.
    public override bool CanBeInterrupted() => !_powerHasBeenExecuted || IsDone();

    protected string ShortDebugString => $"{Name}, Tm {_timer}/{_animTime}, Dmg {_powerHasBeenExecuted}";

    public override string GetDebugString()
    {
        // The pair after the slash is the start and end of the animation: a delay of 1 and an
        // animation of 2 print as 1:3.
        var text = $"{Name}, Tm {_timer}/{_initialDelayTime}:{_initialDelayTime + _animTime}, Dmg {_powerHasBeenExecuted}";
        return _targetList is null ? text : $"{text}, Target SIDs {string.Join(' ', _targetList.GetTargetSids())}";
    }
}
