namespace Game.Battle.MiniCuts;

/// What the commands of a cut share.
public sealed class Blackboard(MiniCutDef def)
{
    public MiniCutDef Def { get; } = def;

    /// Effects that the cut started on a character and has not stopped.
    public Dictionary<IMiniCutActor, List<VfxSetupDef>> StartedAttachedVfx { get; } = [];
}
