namespace Game.Battle;

public sealed partial class TargetFinder
{
    public bool HasLastAttacker() => IsFit(_lastAttacker);
}
