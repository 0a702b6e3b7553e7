namespace Game.Battle;

public sealed partial class TargetSharingComponent
{
    public bool HasAnySeenTargets => _seenTargets.Count > 0;
}
