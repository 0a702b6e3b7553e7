using Game.Battle.Network;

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
        for (int left = reader.ReadCount(); left > 0; left--)
            if (ReadCharacter(reader) is { } scaffold) AddScaffold(scaffold);
        for (int left = reader.ReadCount(); left > 0; left--)
            if (ReadCharacter(reader) is { } character) AddCharacterOnTop(character, false);
        _currentState = (State)reader.ReadInt();
        OnAllScaffoldsAndCharactersAdded();
    }

    public void PackUpdate(TypedBinaryWriter writer)
    {
        writer.WriteInt((int)_currentState);
        WriteIds(writer, _charactersOnTopToSync);
        _charactersOnTopToSync.Clear();
    }

    public void UnpackUpdate(TypedBinaryReader reader)
    {
        var state = (State)reader.ReadInt();
        for (int left = reader.ReadCount(); left > 0; left--)
            if (ReadCharacter(reader) is { } character) AddCharacterOnTop(character, true);
        SetState(state, false);
    }

    private static void WriteIds(TypedBinaryWriter writer, List<CharacterGo> characters)
    {
        writer.WriteInt(characters.Count);
        foreach (var character in characters) writer.WriteSyncedObjectId(character.Exists() ? character.SyncedObjectId : SyncedObjectId.Invalid);
    }

    private CharacterGo? ReadCharacter(TypedBinaryReader reader)
    {
        var id = reader.ReadSyncedObjectId();
        return id == SyncedObjectId.Invalid ? null : _levelGo.FindSyncedObjectWithId<CharacterGo>(id);
    }
}
