/*
 * Validates a chain of spawn origins and finds the character behind a link.
 */
namespace Game.Battle;

public sealed partial class SpawnChain
{
    public sealed partial class ChainLink
    {
        public CharacterGo? ResolveToCharacter(NetworkBehaviour? reference) => reference?.FindSyncedObjectWithId<CharacterGo>(Sid);
    }

    public bool Validate()
    {
        // The chain must end in _me and start with an origin that needs no parent.
        if (_chain.Count == 0 || _chain[^1] != _me || _chain[0].Origin.RequiresParentCharacter()) return false;
        // Checks the middle only: with four links, i is 1 and 2.
        for (int i = 1; i < _chain.Count - 1; i++)
            if (_chain[i].Origin.RequiresNoParentCharacter()) return false;
        return true;
    }
}
