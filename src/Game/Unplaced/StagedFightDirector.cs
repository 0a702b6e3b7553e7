/*
 * Switches a staged fight to gameplay, names its primary enemy, and takes stage overrides and a
 * custom stage sequence, both with tags put through Lower.
 */
namespace Game.Battle;

public sealed partial class StagedFightDirector
{
    public void TriggerGameplayState()
    {
        // The assert comes first, so a failed check can stop the state change.
        _levelGo.AssertIsServer();
        SetServerState(State.Gameplay);
    }

    public string? GetFirstStagedFightDefTag => _def.FirstStageTag;

    /// <summary>
    /// Takes the first character of the first stage that has any.
    /// </summary>
    public string GetPrimaryEnemyTiledName => Stages.FirstOrDefault(stage => stage.Characters is { Length: > 0 })?.Characters![0].TiledName ?? "";

    public void AddStageDefOverride(string targetTag, StageDefOverride stageDefOverride)
    {
        // The first override for a tag wins; a later one is logged and dropped.
        if (!_stageDefOverrides.TryAdd(Lower(targetTag)!, stageDefOverride))
            Log.StagedFight?.Error("Invalid override! Already have an override with TargetTag: " + targetTag);
    }

    public CharacterGo? PrimaryEnemy => _mainActor;

    public void SetCustomStageSequence(string onlyPlayThisStage)
    {
        _stageSequence.Clear();
        // After the clear this is the sole entry, so the logged count is 1.
        _stageSequence[""] = Lower(onlyPlayThisStage)!;
        Log.StagedFight?.LogFormat("Set custom stage sequence of {0} stages: [\"{1}\"]", _stageSequence.Count, onlyPlayThisStage);
    }
}
