/*
 * Sends a run's state from the server to clients, in full at spawn and then update by update.
 * Values are told apart by position alone, so each Unpack method must read the same types in the
 * same order as its Pack method writes them. The components come in a different order in updates
 * than at spawn, so neither pair can serve as the pattern for the other.
 */
namespace Game.Battle;

/// What clients learn of a run.
public sealed partial class GameModePlacementRpg
{
    public override void PackSpawn(TypedBinaryWriter writer)
    {
        base.PackSpawn(writer);
        _states.PackSpawn(writer);
        _boosts.PackSpawn(writer);
        _loot.PackSpawn(writer);
        _tracker.PackSpawn(writer);
        _currentRoom.Serialize(writer);
        writer.WriteBool(_boostsAreOfferedInThisCycle);
        writer.WriteBool(_boostsHaveBeenSelectedInThisRoom);
        writer.WriteBool(_hasSelectedToStartRoom);
    }

    public override void UnpackSpawn(TypedBinaryReader reader)
    {
        base.UnpackSpawn(reader);
        // Needs _teams to be filled, since that decides whether there is an introduction, and so
        // it follows the base class.
        PrepareMatch();
        _states.UnpackSpawn(reader);
        _boosts.UnpackSpawn(reader);
        _loot.UnpackSpawn(reader);
        _tracker.UnpackSpawn(reader);
        // Read here to keep the position in the stream, but applied only once the components and
        // flags are up to date.
        var room = RoomPointer.Deserialize(reader);
        _boostsAreOfferedInThisCycle = reader.ReadBool();
        _boostsHaveBeenSelectedInThisRoom = reader.ReadBool();
        _hasSelectedToStartRoom = reader.ReadBool();
        SetCurrentRoom(room);
        PresentRefresh("Set UI from placement game mode");
    }

    public override void PackUpdate(TypedBinaryWriter writer)
    {
        base.PackUpdate(writer);
        _loot.PackUpdate(writer);
        _boosts.PackUpdate(writer);
        _states.PackUpdate(writer);
        _tracker.PackUpdate(writer);
        writer.WriteFloat(_stateTimer);
        writer.WriteBool(_hasReachedTransitionTurningPoint);
        writer.WriteBool(_syncCurrentRoom);
        // The bool before it tells the reader whether a room follows. Clearing the flag afterwards
        // means that a change of room travels in one update only.
        if (_syncCurrentRoom) _currentRoom.Serialize(writer);
        _syncCurrentRoom = false;
        writer.WriteBool(_boostsAreOfferedInThisCycle);
        writer.WriteBool(_boostsHaveBeenSelectedInThisRoom);
        writer.WriteBool(_hasSelectedToStartRoom);
        writer.WriteUInt((uint)_gameOverReason);
    }

    public override void UnpackUpdate(TypedBinaryReader reader)
    {
        base.UnpackUpdate(reader);
        _loot.UnpackUpdate(reader);
        _boosts.UnpackUpdate(reader);
        _states.UnpackUpdate(reader);
        _tracker.UnpackUpdate(reader);
        _stateTimer = reader.ReadFloat();
        // Kept aside until the end, so that the change of room and the refresh below still see the
        // previous value.
        bool hasTurned = reader.ReadBool();
        if (reader.ReadBool()) SetCurrentRoom(RoomPointer.Deserialize(reader));

        bool offered = reader.ReadBool(), selected = reader.ReadBool(), starts = reader.ReadBool();
        // Compared before the fields are overwritten, so that one refresh covers any change among
        // the three and updates without news cause none.
        bool isNews = (offered, selected, starts) != (_boostsAreOfferedInThisCycle, _boostsHaveBeenSelectedInThisRoom, _hasSelectedToStartRoom);
        (_boostsAreOfferedInThisCycle, _boostsHaveBeenSelectedInThisRoom, _hasSelectedToStartRoom) = (offered, selected, starts);
        if (isNews) PresentRefresh($"UnpackUpdate: b1={offered}, b2={selected}, b3={starts}");

        _gameOverReason = (GameOverProperties.ReasonType)reader.ReadUInt();
        // The time normally grows. If the client's target was 7.5 and 0.1 arrives, the clock jumps
        // to 0 and heads for 0.1 instead of running backwards; 7.6 would simply become the next
        // target.
        if (_stateTimer < _clientStateTimer!.RabbitValue) _clientStateTimer.SkipTo(0);      // a new state began
        _clientStateTimer.SetRabbitValue(_stateTimer);
        _hasReachedTransitionTurningPoint = hasTurned;
    }
}
