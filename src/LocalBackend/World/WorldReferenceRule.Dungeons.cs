/*
 * Looks in dungeons, rooms and map nodes for mistakes that a lookup of ids alone doesn't show:
 * foes off the grid, repeated indices, a missing title, a wrong count of bosses or rooms.
 * FindFaults picks CheckRoom, CheckDungeon or CheckNode by the type of each message. It must do so
 * after Remember and Check have gone through all files, because the methods here look things up in
 * _records, _recordsByGuid and _named. What they find goes to the shared _faults.
 */
using Proto;
using Proto.GameData.Dungeons;
using Proto.GameData.GameMode;
using Room = Proto.GameData.Dungeons.Room;

namespace LocalBackend;

internal sealed partial class WorldReferenceRule
{
    private void CheckRoom(string file, Room room)
    {
        // Check puts guids into _named as it walks the other records, so asking earlier would
        // report rooms that a later file names.
        if (!_named.Contains(room.Header.Guid)) _faults.Add($"{file}: no dungeon has this room among its room_chains.");
        if (room.EnemyLayout is not { } layout) return;
        CheckIndices(file, "entries", layout.Entries.Select(entry => entry.UniqueIndex));
        CheckIndices(file, "scaffolds", layout.Scaffolds.Select(scaffold => scaffold.UniqueIndex));
    }

    /// Scripts call who stands in a room by these.
    private void CheckIndices<T>(string file, string list, IEnumerable<T> indices)
    {
        // Indices 1, 2, 2, 2 give one fault, for 2, however often it repeats.
        foreach (var twice in indices.GroupBy(index => index).Where(same => same.Count() > 1))
            _faults.Add($"{file}: enemy_layout.{list} has the unique_index {twice.Key} more than once.");
    }

    private void CheckDungeon(string file, Dungeon dungeon)
    {
        CheckLength(file, dungeon);
        if (dungeon.RoomLayout is not { } layout) return;
        // Distinct keeps the foes of a room that is used twice from being told twice. A guid that
        // leads to no room with an enemy layout is passed over.
        foreach (string guid in dungeon.RoomChains.SelectMany(chain => chain.Rooms).Select(instance => instance.RoomId).Distinct())
            if (_recordsByGuid.GetValueOrDefault(guid) is Room { EnemyLayout: { } enemies } room)
                foreach (var enemy in enemies.Entries)
                {
                    if (enemy.AbsolutePosition is not { } cell) continue;
                    string who = $"{file}: in {_records[room.Header.Id]}, {enemy.CharacterType} stands at {cell.X}, {cell.Y}";
                    // Both areas leave out their far edge: a grid 8 wide has columns 0 to 7, and a
                    // zone with X 2 and Width 3 covers columns 2, 3 and 4.
                    if (cell.X < 0 || cell.Y < 0 || cell.X >= layout.GridSpaceWidth || cell.Y >= layout.GridSpaceHeight)
                        _faults.Add($"{who}, beside the grid of {layout.GridSpaceWidth} x {layout.GridSpaceHeight}.");
                    else if (layout.HeroZone is { } zone && cell.X >= zone.X && cell.Y >= zone.Y && cell.X < zone.X + zone.Width
                        && cell.Y < zone.Y + zone.Height)
                        _faults.Add($"{who}, among the places of the heroes; expected is beyond the hero_zone.");
                }
    }

    /// On the map, each dungeon has a name, and is won against its boss.
    private void CheckNode(string area, DungeonNode node)
    {
        if (node.NodeType != DungeonNode.Types.NodeType.Dungeon || !_records.TryGetValue(node.NodeAssetId, out string? file)) return;
        if (node.Title is null) _faults.Add($"{area}: the node of {file} has no title: players would see a dungeon without a name.");
        var dungeon = _recordsByGuid.Values.OfType<Dungeon>().FirstOrDefault(known => known.Header.Id == node.NodeAssetId);
        // The boss is looked for in the last room of the first chain. Without such a room there is
        // nothing to count, but a room without an enemy layout counts as having 0 bosses and is
        // told.
        if (dungeon?.RoomChains is not [{ Rooms: [.., var last] }, ..] || _recordsByGuid.GetValueOrDefault(last.RoomId) is not Room room) return;
        int bosses = room.EnemyLayout?.Entries.Count(static foe => foe.IsBoss) ?? 0;
        if (bosses != 1)
            _faults.Add($"{_records[room.Header.Id]}: has {bosses} foes with is_boss; expected is one, as {area} has {file} on the map, which ends here.");
    }

    /// A single row is played from its start to its end.
    private void CheckLength(string file, Dungeon dungeon)
    {
        // The number of rooms is only certain for one chain with no next, played in sequence from
        // a fixed index; any other flow is left alone.
        if (dungeon is not { RoomChains: [{ HasNextRoomChain: false } chain],
            RoomFlow: { NextRoom: NextRoomSelection.InSequence, StartRoom: StartRoomSelection.Index } flow }) return;
        // Five rooms with a start index of 1 leave four to play.
        int rooms = chain.Rooms.Count - flow.StartRoomIndex;
        if (flow.RequiredNumberOfRooms != rooms)
            _faults.Add($"{file}: room_flow.required_number_of_rooms is {flow.RequiredNumberOfRooms}, but there are {rooms} rooms to play.");
    }
}
