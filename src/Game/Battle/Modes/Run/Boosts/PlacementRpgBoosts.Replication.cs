/*
 * Writes and reads the boost state that the server sends to clients, whole on spawn and in parts
 * in updates. Two sync flags decide which parts an update holds, and PackUpdate resets them;
 * PackSpawn leaves them alone, so a pending change still goes out with the next update. Each
 * unpack method must read exactly what its counterpart wrote, in that order, or the values after
 * it shift. The selection version tells a client whether received offers are new or just the rest
 * of a set it already had.
 */
using Proto;

namespace Game.Battle;

/// What clients learn of boosts. Spawns and updates hold the same values in a different order.
public sealed partial class PlacementRpgBoosts
{
    public override void PackSpawn(TypedBinaryWriter writer)
    {
        PackActivated(writer);
        PackAll(writer, _currentBoostsForSelection);
        writer.WriteInt(_boostsToChooseFromCurrentSelection);
        writer.WriteInt(_boostsChosenFromCurrentSelection);
        writer.WriteInt(_currentBoostSelectionIdx);
        writer.WriteInt(_boostSelectionsCount);
        writer.WriteBool(_showBoostVisuals);
        writer.WriteInt(_currentBoostSelectionVersion);
        PackKey(writer);
        // Updates leave the junk out, so a client keeps the list that came with its spawn.
        PackAll(writer, _randomJunkFromPool);
    }

    public override void UnpackSpawn(TypedBinaryReader reader)
    {
        UnpackActivated(reader);
        UnpackAll(reader, _currentBoostsForSelection);
        _boostsToChooseFromCurrentSelection = reader.ReadInt();
        _boostsChosenFromCurrentSelection = reader.ReadInt();
        _currentBoostSelectionIdx = reader.ReadInt();
        _boostSelectionsCount = reader.ReadInt();
        _showBoostVisuals = reader.ReadBool();
        _currentBoostSelectionVersion = reader.ReadInt();
        // Without a key in the stream the field stays as it is.
        if (UnpackKey(reader) is { } key) _currentBoostSelectionKey = key;
        UnpackAll(reader, _randomJunkFromPool);
    }

    public override void PackUpdate(TypedBinaryWriter writer)
    {
        writer.WriteBool(_syncActivatedBoosts);
        if (_syncActivatedBoosts) PackActivated(writer);
        _syncActivatedBoosts = false;

        writer.WriteBool(_syncCurrentBoostsForSelection);
        // The message ends here if the offers didn't change, and UnpackUpdate returns at the same
        // point.
        if (!_syncCurrentBoostsForSelection) return;
        _syncCurrentBoostsForSelection = false;
        writer.WriteInt(_currentBoostSelectionVersion);
        PackAll(writer, _currentBoostsForSelection);
        writer.WriteInt(_boostsToChooseFromCurrentSelection);
        writer.WriteInt(_currentBoostSelectionIdx);
        writer.WriteInt(_boostSelectionsCount);
        writer.WriteBool(_showBoostVisuals);
        writer.WriteInt(_boostsChosenFromCurrentSelection);
        PackKey(writer);
    }

    /// Offers are taken once: a set that only shrank is no news.
    public override void UnpackUpdate(TypedBinaryReader reader)
    {
        if (reader.ReadBool())
        {
            // UnpackActivated appends, so the old entries must go first, or they would stay beside
            // the new ones.
            _activatedBoosts.Clear();
            UnpackActivated(reader);
        }
        if (!reader.ReadBool()) return;
        int version = reader.ReadInt();
        // Read in full even if the set turns out to be old, since the reader must stand behind it
        // for whatever comes next.
        UnpackAll(reader, _receivedBoostsForSelection);
        // C# evaluates tuple elements from left to right, so the reads follow the order of writing
        // in PackUpdate, with the number chosen last.
        var (toChoose, index, count, showVisuals, chosen) = (reader.ReadInt(), reader.ReadInt(), reader.ReadInt(), reader.ReadBool(), reader.ReadInt());
        var key = UnpackKey(reader);
        // Say three offers arrive as version 4, with two to pick, and the client takes them. After
        // the first pick the server sends the two that are left, still as version 4, and they are
        // ignored. The next selection comes as 5 and replaces everything.
        if (version > _currentBoostSelectionVersion)
        {
            _currentBoostsForSelection.Clear();
            _currentBoostsForSelection.AddRange(_receivedBoostsForSelection);
            (_boostsToChooseFromCurrentSelection, _currentBoostSelectionIdx, _boostSelectionsCount, _showBoostVisuals, _boostsChosenFromCurrentSelection) =
                (toChoose, index, count, showVisuals, chosen);
            _currentBoostSelectionKey = key;
        }
        _currentBoostSelectionVersion = version;
        _receivedBoostsForSelection.Clear();
    }

    private void PackActivated(TypedBinaryWriter writer)
    {
        // While boosts are disabled a reader gets a count of 0 and so an empty list, although the
        // list here stays filled.
        writer.WriteInt(BoostsTemporarilyDisabled ? 0 : _activatedBoosts.Count);
        if (BoostsTemporarilyDisabled) return;
        foreach (var boost in _activatedBoosts) boost.Serialize(writer);
    }

    private void UnpackActivated(TypedBinaryReader reader)
    {
        for (int count = reader.ReadCount(); count > 0; count--) _activatedBoosts.Add(ActivatedBoostInstance.Deserialize(reader));
    }

    private static void PackAll(TypedBinaryWriter writer, List<BoostInstance> boosts)
    {
        writer.WriteInt(boosts.Count);
        foreach (var boost in boosts) writer.WriteProtoObject(boost);
    }

    private static void UnpackAll(TypedBinaryReader reader, List<BoostInstance> boosts)
    {
        for (int count = reader.ReadCount(); count > 0; count--) boosts.Add(reader.ReadProtoObject<BoostInstance>());
    }

    private void PackKey(TypedBinaryWriter writer)
    {
        // The flag tells the reader whether a key follows.
        writer.WriteBool(_currentBoostSelectionKey is not null);
        if (_currentBoostSelectionKey is { } key) writer.WriteProtoObject(key);
    }

    private static BoostSelectionKey? UnpackKey(TypedBinaryReader reader) => reader.ReadBool() ? reader.ReadProtoObject<BoostSelectionKey>() : null;
}
