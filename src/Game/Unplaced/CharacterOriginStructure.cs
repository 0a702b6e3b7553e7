/*
 * Describes where a character came from and whether that origin calls for a parent character.
 */
using Proto;

namespace Game.Battle;

public partial record struct CharacterOriginStructure
{
    public static CharacterOriginStructure Invalid => default;
    public static CharacterOriginStructure FromGameMode(int count) => new(CharacterOrigin.GameMode, null, null, count);
    public bool RequiresParentCharacter() => Origin == CharacterOrigin.Evolution;
    /// <summary>
    /// Not the opposite of RequiresParentCharacter: for GameMode both are false, so a parent is
    /// neither demanded nor ruled out.
    /// </summary>
    public bool RequiresNoParentCharacter() => Origin is CharacterOrigin.MapEnemies or CharacterOrigin.RoomEnemies or CharacterOrigin.Hero;
}
