/*
 * Picks a random living, active member of the group, or null when there is none.
 */
namespace Game.Battle;

public sealed partial class CharacterControlGroup
{
    /// <summary>
    /// Scratch list that saves an allocation per pick; it must be empty between calls.
    /// </summary>
    private readonly List<CharacterGo> _reusableList = [];

    public CharacterGo? GetRandomCharacter()
    {
        foreach (var character in _characters)
            if (character.IsActiveAndNotDead()) _reusableList.Add(character);
        var picked = _reusableList.Count == 0 ? null : _reusableList[Dice.Range(0, _reusableList.Count)];
        // Without this, the next pick could return characters that have died since.
        _reusableList.Clear();
        return picked;
    }
}
