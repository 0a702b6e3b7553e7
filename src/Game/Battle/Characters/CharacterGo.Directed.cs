/*
 * Lets a director take over a character and give it back. A staged fight installs its own priority
 * resolver, so later brain requests are decided by its rules until release; a mini-cut only marks
 * the character with its id and asks for its brain. Each release undoes its mark or resolver first
 * and then returns to the default brain.
 */
namespace Game.Battle;

/// Staged fights and mini-cuts take a character over for a while.
public abstract partial class CharacterGo
{
    public void CommandeerForStagedFight(StagedFightDirector director, StageDef stageDef, ControlledCharacterDef stageCharacterDef)
    {
        // The brain and its actor are made together on first use and kept, so one being there
        // implies the other.
        if (_brains[(int)BrainId.StagedFight] is null)
        {
            _brains[(int)BrainId.StagedFight] = new BrainStagedFight(this);
            StagedFight = new StagedFightActor(this);
        }
        if (!StagedFight!.CanBeCommandeeredBy(director))
        {
            Log.Characters?.ReportError($"Can not commandeer {(uint)SyncedObjectId} for staged fight because it is engaged in a different staged fight", this);
            return;
        }
        StagedFight.Commandeer(director, stageDef, stageCharacterDef);
        // The resolver must be in place before the reconsideration, which would otherwise decide
        // by the old rules.
        _resolveBrainPriority = ResolveBrainPriorityStagedFight;
        ReevaluateCurrentBrain("Commandeered");
    }

    public void ReleaseFromStagedFight()
    {
        StagedFight?.Release();
        _resolveBrainPriority = PickDefaultBrainResolutionStrategy();
        // A fight may have kept the character alive at zero hitpoints; that death is made up for
        // here, instead of waking a brain.
        if (Hitpoints <= 0) DieOnServer(null, CombatMaths.TeamId.None, "Released from staged fight with no hitpoints left", true);
        else ActivateDefaultBrain("Released", false);
    }

    public bool IsInMinicut() => !string.IsNullOrEmpty(_isInMinicut);

    public void GrabForMinicut(string minicutId)
    {
        _isInMinicut = minicutId;
        // A restart is allowed, so a second mini-cut can begin afresh while the brain is still the
        // current one.
        ActivateBrain(BrainId.MiniCutActor, true, $"Start MiniCut '{minicutId}'");
    }

    public void ReleaseFromMinicut(string minicutId)
    {
        _isInMinicut = null;
        MiniCutActorBrain?.SetDone();
        ActivateDefaultBrain("Stop MiniCut", false);
    }
}
