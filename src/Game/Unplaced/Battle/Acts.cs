/*
 * Settles for each kind of act when it may be interrupted and what it tells a developer about
 * itself. ActBase allows interruption at any time and gives its name; the acts override either
 * answer where they need to. AttackActBase closes the door between the release of its power and
 * its end, while others stay closed until they are done, or for good. Small helpers for targets
 * serve the debug texts and the impact checks.
 */
using PowerTags = Game.Battle.Combat.PowerTags;

namespace Game.Battle;

public abstract partial class ActBase
{
    public virtual bool CanBeInterrupted() => true;
    public virtual string GetDebugString() => Name;
}

public sealed partial class ActTriggersComponent
{
    public void Run() => Reset();
}

public abstract partial class AttackActBase
{
    /// <summary>
    /// Replaces the whole set of tags; to keep the earlier ones, include them in newTags.
    /// </summary>
    public void OverrideTagsToPassAlong(PowerTags newTags) => _tagsToPassAlong = newTags;

    /// Until the power is out, and again when all is over.
    public override bool CanBeInterrupted() => !_powerHasBeenExecuted || IsDone();

    protected string ShortDebugString => $"{Name}, Tm {_timer}/{_animTime}, Dmg {_powerHasBeenExecuted}";

    public override string GetDebugString()
    {
        // Shows the timer against the window in which the animation runs. A delay of 0.5 and an
        // animation of 1.5 print as "0.5:2". ShortDebugString leaves the delay out.
        var text = $"{Name}, Tm {_timer}/{_initialDelayTime}:{_initialDelayTime + _animTime}, Dmg {_powerHasBeenExecuted}";
        return _targetList is null ? text : $"{text}, Target SIDs {string.Join(' ', _targetList.GetTargetSids())}";
    }
}

public sealed partial class AutoImpactComponent
{
    /// <summary>
    /// Marks targets as seen beforehand, so that they look like enemies already met. Targets that
    /// no longer exist are skipped.
    /// </summary>
    public void DisableTargets(params ReadOnlySpan<CharacterGo?> targets)
    {
        foreach (var target in targets)
            if (target.Exists()) _seenEnemies.Add(target.SyncedObjectId);
    }
}

public sealed partial class BeamAct
{
    /// <summary>
    /// Closed from the very start, unlike AttackActBase, which can still be interrupted before its
    /// power is out.
    /// </summary>
    public override bool CanBeInterrupted() => IsDone();
    public override string GetDebugString() => $"{base.GetDebugString()}, Target SIDs {string.Concat(_targetsListCache.Select(target => $"{target} "))}";
}

public sealed partial class CastMagicAct
{
    public override string GetDebugString() => ShortDebugString;
}

public sealed partial class EmoteAct
{
    public override bool CanBeInterrupted() => _done;
}

public sealed partial class FallingAct
{
    public override bool CanBeInterrupted() => IsDone();
    public override string GetDebugString() => $"{Name}: Falling:{_isFalling}, Timer:{_timer:0.00}s";
}

public sealed partial class FollowPathAct
{
    /// <summary>
    /// A character that is not yet, or no longer, in the world cannot be taken off its path.
    /// </summary>
    public override bool CanBeInterrupted() => _character.IsInWorld();
}

public sealed partial class GeminiAttackAct
{
    public override bool CanBeInterrupted() => IsDone();
}

public sealed partial class GoldenFistAct
{
    public override bool CanBeInterrupted() => IsDone();
    public override string GetDebugString() => $"{ShortDebugString}, Target SIDs ";
}

public sealed partial class GridBasedMovementAct
{
    /// <summary>
    /// Client and server track their progress in separate fields, so the text follows the side it
    /// runs on.
    /// </summary>
    public override string GetDebugString() => (IsClient ? _clientState : _currentState).ToString();
}

public sealed partial class IdleAct
{
    public override string GetDebugString() => $"{Name}, Turning: {_doTurn}";
}

public sealed partial class ImpactAct
{
    /// <summary>
    /// False even once the impact is over, so this answer cannot serve to find out whether the act
    /// has ended.
    /// </summary>
    public override bool CanBeInterrupted() => false;
}

public sealed partial class IncantationAct
{
    public override string GetDebugString() => ShortDebugString;
}

public sealed partial class LineAttackAct
{
    public AttackState CurrentState => _state;
    public override bool CanBeInterrupted() => IsDone();
}

public sealed partial class MiniCutAct
{
    public override bool CanBeInterrupted() => false;
}

public sealed partial class MultiTargetList
{
    public IEnumerable<SyncedObjectId> GetTargetSids()
    {
        // A vanished target yields Invalid instead of being left out, so that places and count
        // match _targets: 7, a vanished one and 9 give 7, Invalid, 9. The list is read during
        // enumeration and must not change meanwhile.
        foreach (var target in _targets) yield return target.Exists() ? target.SyncedObjectId : SyncedObjectId.Invalid;
    }
}

public sealed partial class SpawningAct
{
    public override bool CanBeInterrupted() => false;
    public override string GetDebugString() => $"{Name}, Tm {_timer}/{_spawnTime}";
}

public sealed partial class SuicideAct
{
    public override string GetDebugString() => ShortDebugString;
}

public sealed partial class TargetedBeamAct
{
    public override bool CanBeInterrupted() => IsDone();

    /// <summary>
    /// Vanished targets stay in the text as "&lt;Null&gt;", as reading their id would not be sound.
    /// </summary>
    public override string GetDebugString() =>
        $"{Name} time {_timer}s/{_animTime}s, target SIDs {string.Join(", ", _targetsListCache.Select(target => target.Exists() ? target.SyncedObjectId.ToString() : "<Null>"))}";
}

public sealed partial class TeleportAct
{
    public override bool CanBeInterrupted() => IsDone();
}

public sealed partial class TrackTargetComponent
{
    /// <summary>
    /// Measured anew at each read, so it follows the character as it moves.
    /// </summary>
    public float DistanceToAimPos => MathTools.Distance(_character.Position, _aimPos);
}

public sealed partial class TransformAct
{
    public override bool CanBeInterrupted() => IsDone();
    public override string GetDebugString() => Name;
}
