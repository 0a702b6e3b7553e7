/*
 * Carries a stack from the server to clients as ids, which a client turns into characters once it
 * has them. A spawn message holds the whole stack, and an update holds the state and those who
 * came on top since the last update. Reading only fills the id lists; TakeAwaitedCharacters has to
 * be called afterwards, and again as long as characters are missing. Each pair of methods must
 * write and read in the same order.
 */
namespace Game.Battle;

/// A client builds the same stack out of its own copies.
public sealed partial class ScaffoldStack
{
    public void PackSpawn(TypedBinaryWriter writer)
    {
        WriteIds(writer, _scaffoldStack);
        WriteIds(writer, _charactersOnTop);
        writer.WriteInt((int)_currentState);
    }

    public void UnpackSpawn(TypedBinaryReader reader)
    {
        ReadIds(reader, _scaffoldIds);
        ReadIds(reader, _onTopIds);
        // Set directly and not through SetState, as there are no characters yet on whom a change
        // could act.
        _currentState = (State)reader.ReadInt();
    }

    /// Who joins late hears of a stack before its characters. True when some have come since the last time.
    public bool TakeAwaitedCharacters()
    {
        // The single | makes both lists get their turn; with || the characters on top would be
        // skipped whenever a scaffold arrived.
        if (!(Take(_scaffoldIds, _scaffoldStack) | Take(_onTopIds, _charactersOnTop))) return false;
        if (_scaffoldStack.Count > 0) _locatedGridSpaceShape = _scaffoldStack[0].LocatedGridSpaceShape;
        OnAllScaffoldsAndCharactersAdded();
        return true;
    }

    private bool Take(List<SyncedObjectId> ids, List<CharacterGo> characters)
    {
        int before = characters.Count;
        if (before == ids.Count) return false;
        // Built anew from the ids and not extended, which keeps the order from the bottom up: if A
        // and C are there and B arrives later, the list becomes A, B, C.
        characters.Clear();
        foreach (var id in ids)
            if (_levelGo.FindSyncedObjectWithId<CharacterGo>(id) is { } character) characters.Add(character);
        return characters.Count != before;
    }

    public void PackUpdate(TypedBinaryWriter writer)
    {
        writer.WriteInt((int)_currentState);
        WriteIds(writer, _charactersOnTopToSync);
        // Each newcomer is sent in one update only, so this must be called just once per update
        // that goes out.
        _charactersOnTopToSync.Clear();
    }

    public void UnpackUpdate(TypedBinaryReader reader)
    {
        var state = (State)reader.ReadInt();
        // Adds to the ids already known. The characters themselves join with the next
        // TakeAwaitedCharacters.
        ReadIds(reader, _onTopIds);
        SetState(state, false);
    }

    private static void WriteIds(TypedBinaryWriter writer, List<CharacterGo> characters)
    {
        writer.WriteInt(characters.Count);
        // A character that is gone still writes an id, so that the number of ids matches the count
        // before them.
        foreach (var character in characters) writer.WriteSyncedObjectId(character.Exists() ? character.SyncedObjectId : SyncedObjectId.Invalid);
    }

    private static void ReadIds(TypedBinaryReader reader, List<SyncedObjectId> ids)
    {
        for (int left = reader.ReadCount(); left > 0; left--)
            if (reader.ReadSyncedObjectId() is var id && id != SyncedObjectId.Invalid && !ids.Contains(id)) ids.Add(id);
    }
}
