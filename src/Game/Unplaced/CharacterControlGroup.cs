namespace Game.Battle;

public sealed partial class CharacterControlGroup
{
    public CharacterGo? GetRandomCharacter()
    {
        foreach (var character in _characters)
            if (character.IsActiveAndNotDead()) _reusableList.Add(character);
        var picked = _reusableList.Count == 0 ? null : _reusableList[Dice.Range(0, _reusableList.Count)];
        _reusableList.Clear();
        return picked;
    }
}
