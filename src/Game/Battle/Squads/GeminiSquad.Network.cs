/*
 * Sends the squad as its definition and the ids of its members, and builds it again on a client.
 * Ids that were read wait in _awaitedParent and _awaitedChildren until the director can find their
 * characters, and TakeAwaitedMembers tries again with each update. The charger's data has no flag
 * in the stream, so both sides must agree from the definition whether there is a charger.
 */
namespace Game.Battle;

/// A client may hear of the squad before it knows the members: it takes them as they come.
public sealed partial class GeminiSquad
{
    public void PackSpawn(TypedBinaryWriter writer)
    {
        _def.Serialize(writer);
        writer.WriteSyncedObjectId(IdOf(_parent));
        WriteChildren(writer);
    }

    public void UnpackSpawn(TypedBinaryReader reader)
    {
        _def = GeminiSquadDef.Deserialize(reader);
        // Must follow the definition, which decides it, and must exist before the first update,
        // where the server writes the charger's data.
        if (SharesCharge) _specialCharger = new SpecialCharger();
        _awaitedParent = reader.ReadSyncedObjectId();
        ReadChildren(reader);
        TakeAwaitedMembers();
    }

    public void PackUpdate(TypedBinaryWriter writer)
    {
        writer.WriteBool(_resyncChildren);
        if (_resyncChildren) WriteChildren(writer);
        _resyncChildren = false;
        _specialCharger?.PackUpdate(writer);
    }

    public void UnpackUpdate(TypedBinaryReader reader)
    {
        if (reader.ReadBool())
        {
            // The new list is complete, so the children start from nothing. The parent isn't sent
            // again and has to be kept.
            _children.Clear();
            _allMembers.Clear();
            if (_parent is not null) _allMembers.Add(_parent);
            ReadChildren(reader);
        }
        TakeAwaitedMembers();
        _specialCharger?.UnpackUpdate(reader);
    }

    /// On a client, once the server has dropped the squad.
    public void ReleaseMembers()
    {
        // A member may have moved to another squad meanwhile, and that one must stay.
        foreach (var member in _allMembers)
            if (member.GetSquad() == this) member.SetSquad(null);
    }

    /// <summary>
    /// A character that is gone still takes its place as Invalid, so the count that was written
    /// stays true. ReadChildren leaves such ids out.
    /// </summary>
    private static SyncedObjectId IdOf(CharacterGo? character) => character.Exists() ? character.SyncedObjectId : SyncedObjectId.Invalid;

    private void WriteChildren(TypedBinaryWriter writer)
    {
        writer.WriteInt(_children.Count);
        foreach (var child in _children) writer.WriteSyncedObjectId(IdOf(child));
    }

    private void ReadChildren(TypedBinaryReader reader)
    {
        // Ids still waiting from an older list may be out of date, and the new list has all that
        // matter.
        _awaitedChildren.Clear();
        for (int left = reader.ReadCount(); left > 0; left--)
            if (reader.ReadSyncedObjectId() is var id && id != SyncedObjectId.Invalid) _awaitedChildren.Add(id);
    }

    private void TakeAwaitedMembers()
    {
        if (_awaitedParent != SyncedObjectId.Invalid && _director.FindSyncedObjectWithId<CharacterGo>(_awaitedParent) is { } parent)
        {
            _awaitedParent = SyncedObjectId.Invalid;
            TakeParent(parent);
        }
        // Steps on just when a child isn't found, since a removal moves the next id into the same
        // place. With A, B and C waiting and B known, B is taken, and A and C wait on.
        for (int i = 0; i < _awaitedChildren.Count;)
        {
            if (_director.FindSyncedObjectWithId<CharacterGo>(_awaitedChildren[i]) is not { } child)
            {
                i++;
                continue;
            }
            _awaitedChildren.RemoveAt(i);
            TakeChild(child);
        }
    }
}
