/*
 * Keeps two sets for an attack, the characters hit and the scaffold stacks they belonged to or
 * stood on, so that the attack can ask about either before hitting again. Reset empties both and
 * has to come before the tracker serves another attack.
 */
namespace Game.Battle;

/// Whom an attack has hit. A hit on any part of a scaffold stack, or on who stands on it, counts for the whole stack.
public sealed class CharacterDamageTracker
{
    private readonly HashSet<CharacterGo> _charactersDamaged = [];
    private readonly HashSet<ScaffoldStack> _ScaffoldStacksDamaged = [];

    public void Reset()
    {
        _charactersDamaged.Clear();
        _ScaffoldStacksDamaged.Clear();
    }

    public void OnDamageCharacter(CharacterGo character)
    {
        _charactersDamaged.Add(character);
        // Stacks are looked up at the moment of the hit. The queries look up the asked character's
        // stack anew, so someone never hit still matches by sharing a stack with a victim.
        if (character.ScaffoldComponent.ActingAsScaffoldInStack is { } partOf) _ScaffoldStacksDamaged.Add(partOf);
        if (character.ScaffoldComponent.GetScaffoldStackStandingOn(true) is { } under) _ScaffoldStacksDamaged.Add(under);
    }

    public bool HasDamagedCharacter(CharacterGo character) => _charactersDamaged.Contains(character);

    public bool HasDamagedCharactersScaffoldStack(CharacterGo character, bool mustStillBeStanding) =>
        character.ScaffoldComponent.ActingAsScaffoldInStack is { } partOf && _ScaffoldStacksDamaged.Contains(partOf)
        || character.ScaffoldComponent.GetScaffoldStackStandingOn(mustStillBeStanding) is { } under && _ScaffoldStacksDamaged.Contains(under);

    public bool HasDamagedCharacterOrTheirScaffoldStack(CharacterGo character, bool mustStillBeStanding) =>
        HasDamagedCharacter(character) || HasDamagedCharactersScaffoldStack(character, mustStillBeStanding);
}
