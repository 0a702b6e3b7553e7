using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Goes where the fight is.
public sealed class BrainLookForFight(CharacterGo character) : BrainBase(character, BrainId.LookForFight);
