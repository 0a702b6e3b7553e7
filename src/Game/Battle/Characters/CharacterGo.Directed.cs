using Game.Battle.Definitions;

namespace Game.Battle;

/// Staged fights and mini-cuts take a character over for a while.
public abstract partial class CharacterGo
{
    public void CommandeerForStagedFight(StagedFightDirector director, StagedFightDef.StageDef stageDef, StagedFightDef.StageCharacterDef stageCharacterDef) => throw new NotImplementedException();
    public void ReleaseFromStagedFight() => throw new NotImplementedException();
    public bool IsInMinicut() => !string.IsNullOrEmpty(_isInMinicut);
    public void GrabForMinicut(string minicutId) => throw new NotImplementedException();
    public void ReleaseFromMinicut(string minicutId) => throw new NotImplementedException();
}
