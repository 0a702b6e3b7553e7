namespace Game.Battle;

/// What a brain asks for is not always what runs: death, flight, falls and crowd control come first.
public abstract partial class CharacterGo
{
    public delegate BrainId ResolveBrainPriority(BrainId requestedBrain);

    public ResolveBrainPriority PickDefaultBrainResolutionStrategy() => throw new NotImplementedException();
    public BrainBase PickAppropriateFightingBrain() => new BrainGridBasedFighting(this);
    public BrainId ResolveBrainPriorityHero(BrainId requestedBrain) => throw new NotImplementedException();
    public BrainId ResolveBrainPriorityPlayerSummon(BrainId requestedBrain) => throw new NotImplementedException();
    public BrainId ResolveBrainPriorityEnemy(BrainId requestedBrain) => throw new NotImplementedException();
    public BrainId ResolveBrainPriorityTurnip(BrainId requestedBrain) => throw new NotImplementedException();
    public BrainId ResolveBrainPriorityStagedFight(BrainId requestedBrain) => throw new NotImplementedException();
    public BrainId ResolveBrainPriorityOnlyPerformAttacks(BrainId requestedBrain) => throw new NotImplementedException();
    public bool IsPlayerSummon() => throw new NotImplementedException();
    public bool ShouldHandleExternalInfluences() => throw new NotImplementedException();
}
