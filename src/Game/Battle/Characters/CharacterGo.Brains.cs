using Game.Battle.Levels;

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

    public void ActivateBrain(BrainId newBrainId, bool allowRestart, string debugReason) => throw new NotImplementedException();
    public void ActivateDefaultBrain(string debugReason, bool allowRestart) => throw new NotImplementedException();
    public void ReevaluateCurrentBrain(string debugReason) => throw new NotImplementedException();
    public void SetDefaultBrain(BrainId brainid, string reason) => throw new NotImplementedException();
    public void SetDefaultBrainFromAiMode(AiMode aiMode, string reason) => throw new NotImplementedException();
    public void SetBrainDebugState(bool enable) => throw new NotImplementedException();
}
