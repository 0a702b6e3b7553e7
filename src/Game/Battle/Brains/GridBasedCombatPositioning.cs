namespace Game.Battle;

/// Finds the cell from which a character fights.
public sealed partial class GridBasedCombatPositioning(CharacterGo character) : CharacterComponentBase(character)
{
    public void Tick() { }
    public void Clear() { }
}
