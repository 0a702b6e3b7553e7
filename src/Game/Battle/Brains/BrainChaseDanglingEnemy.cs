using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Follows a hero that the player holds in the air.
public sealed class BrainChaseDanglingEnemy(CharacterGo character) : BrainBase(character, BrainId.ChaseDanglingEnemy);
