using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Defends a place, and returns to it after each fight.
public abstract class BrainDefensiveStanceBase(CharacterGo character, BrainId id) : BrainBase(character, id)
{
    public virtual void ReevaluateAi() => throw new NotImplementedException();
}

public sealed class BrainDefendPosition(CharacterGo character) : BrainDefensiveStanceBase(character, BrainId.DefendPosition);

/// Takes no new targets.
public sealed class BrainStandOff(CharacterGo character) : BrainDefensiveStanceBase(character, BrainId.StandOff);
