/*
 * Picks the brain that runs a character and hands control from one to the next. Requests arrive as
 * an id, straight from a caller, from the stored default or from an AI mode, and end in
 * ActivateBrain. There _resolveBrainPriority may put another brain in place of the one asked for,
 * so a caller can't count on getting its choice. A staged fight swaps that resolver and then has
 * the current brain reconsidered.
 */
namespace Game.Battle;

/// One brain at a time decides for a character.
public abstract partial class CharacterGo
{
    public enum BrainId
    {
        None, Arrival, Sleeping, Seek, Fighting, PassiveFighting, Travelling, Death, SpecialAbility, ExternalInfluence, Guard, HoldPosition,
        SupportPosition, DefendPosition, StandOff, Strolling, Turnip, StagedFight, MiniCutActor, Transform, BrainDebug, PassiveAbility,
        PickUp, Falling, Slingshot, LookForFight, ChaseDanglingEnemy, AmbientAnimations,
        LENGTH,
    }

    public void ActivateBrain(BrainId newBrainId, bool allowRestart, string debugReason)
    {
        AssertIsServer();
        var id = _resolveBrainPriority!(newBrainId);
        if (_brains[(int)id] is not { } brain)
        {
            Log.Characters?.ReportError($"Character SID {(uint)SyncedObjectId} was asked to activate brain {id} ({debugReason}) which it does not have", this);
            return;
        }
        // What overrides a request goes on undisturbed.
        if (brain == _currentBrain && (id != newBrainId || !allowRestart)) return;

        // Read before the switch, because the sweep below runs only when target finding goes from
        // off to on; a change between two brains that both look for targets starts none.
        bool wasLooking = _currentBrain?.EnableTargetFinder == true;
        _currentBrain?.OnLeaveState();
        _currentBrain = brain;
        brain.OnEnterState();
        if (!wasLooking && _currentBrain.EnableTargetFinder) _targetFinder.InstantTargetSweep();
    }

    public void ActivateDefaultBrain(string debugReason, bool allowRestart) =>
        ActivateBrain(_defaultBrain, allowRestart, "Trigger default behaviour: " + debugReason);

    /// Something has changed that may override the current brain, or no longer does.
    public void ReevaluateCurrentBrain(string debugReason)
    {
        if (IsInactiveOrDead()) return;
        // Asks for the brain already running, so unless the resolver names another one,
        // ActivateBrain returns early and nothing restarts.
        if (_currentBrain is { } brain) ActivateBrain(brain.Id, false, debugReason);
        else ActivateDefaultBrain(debugReason, false);
    }

    public void SetDefaultBrain(BrainId brainid, string reason)
    {
        AssertIsServer();
        // An id without a brain is dropped and the old default stays. The running brain is not
        // switched here; the new default counts from the next ActivateDefaultBrain.
        if (brainid != BrainId.None && _brains[(int)brainid] is not null) _defaultBrain = brainid;
    }

    public void SetDefaultBrainFromAiMode(AiMode aiMode, string reason) => SetDefaultBrain(aiMode switch
    {
        AiMode.Sleep => BrainId.Sleeping,
        AiMode.Coma => BrainId.Turnip,
        AiMode.Guard => BrainId.Guard,
        AiMode.Seek => BrainId.Seek,
        AiMode.Stroll => HasLocomotion() ? BrainId.Strolling : BrainId.Seek,
        AiMode.LookForFight => BrainId.LookForFight,
        _ => throw new ArgumentOutOfRangeException(nameof(aiMode), aiMode, "No brain belongs to it."),
    }, reason);
}
