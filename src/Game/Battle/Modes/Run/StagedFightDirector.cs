/*
 * Binds a staged fight to its level and definition, and gives out its name, whether it is running,
 * and a result object to tally damage and completed stages.
 */
using Game.Battle.Definitions;
using Game.Battle.Network;

namespace Game.Battle;

/// Leads a fight through its scripted stages.
public sealed partial class StagedFightDirector(LevelGo level, StagedFightDef definition)
{
    public sealed partial class StagedFightResult(StagedFightDirector director)
    {
        /// <summary>
        /// Taken from the director once, when the result is created.
        /// </summary>
        public string Name { get; } = director.Name;
        /// <summary>
        /// Both start at 0 and are open for other code to write.
        /// </summary>
        public int DamageDealt, StagesCompleted;
    }

    private readonly LevelGo _level = level;

    public string Name => definition.Name;
    /// <summary>
    /// Readable from outside, but only this class can change it.
    /// </summary>
    public bool IsRunning { get; private set; }

    public void StartFight() => throw new NotImplementedException();
    public void NextStageInFight() => throw new NotImplementedException();
    public void Tick(LevelGo.PauseMode pauseMode) => throw new NotImplementedException();
    public void Update() => throw new NotImplementedException();
    public void OnCommand(int cmd, TypedBinaryReader reader) => throw new NotImplementedException();
    public void PackSpawn(TypedBinaryWriter writer) => throw new NotImplementedException();
    public void UnpackSpawn(TypedBinaryReader reader) => throw new NotImplementedException();
    public void PackUpdate(TypedBinaryWriter writer) => throw new NotImplementedException();
    public void UnpackUpdate(TypedBinaryReader reader) => throw new NotImplementedException();
}
