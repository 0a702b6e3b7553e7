namespace Game.Battle;

public sealed partial class StagedFightDirector
{
    public void TriggerGameplayState()
    {
        _levelGo.AssertIsServer();
        SetServerState(State.Gameplay);
    }

    public string? GetFirstStagedFightDefTag => _def.FirstStageTag;

    public string GetPrimaryEnemyTiledName => Stages.FirstOrDefault(stage => stage.Characters is { Length: > 0 })?.Characters![0].TiledName ?? "";

    public void AddStageDefOverride(string targetTag, StageDefOverride stageDefOverride)
    {
        if (!_stageDefOverrides.TryAdd(Lower(targetTag)!, stageDefOverride))
            Log.StagedFight?.Error("Invalid override! Already have an override with TargetTag: " + targetTag);
    }
}
