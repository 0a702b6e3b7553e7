using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Plays how a character enters the battle.
public sealed class BrainArrival : BrainBase
{
    public BrainArrival(CharacterGo character) : base(character, BrainId.Arrival) => _enableTargetFinder = false;

    public void Engage() => throw new NotImplementedException();
}
