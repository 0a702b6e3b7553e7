namespace Game.Battle;

/// Runs one staged fight.
public sealed partial class StagedFightDirector;
