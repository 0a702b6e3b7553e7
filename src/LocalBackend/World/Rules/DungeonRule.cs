/*
 * Checks dungeons from three sides: whether the number of rooms adds up, whether enemies stand
 * where they may, and whether the map shows them properly. FindFaults builds one lookup of rooms
 * by guid and hands it to Places and Node, which follow the room ids of the chains through it.
 * Length needs the dungeon alone. Checks on map splines and on the start modals of modes stand in
 * FindFaults itself.
 */
using Proto;
using Proto.GameData.Dungeons;
using Proto.GameData.GameMode;
using Room = Proto.GameData.Dungeons.Room;
using Sequence = Proto.GameData.GameMode.Selector.Types.DungeonProgression;

namespace LocalBackend;

/// Dungeons, their places on the map, and the modes that they are played in.
internal sealed class DungeonRule : WorldRule
{
    /// <summary>
    /// A missing spline counts as 0 points. For modes, the pattern "null or Unspecified" is tested
    /// as a whole before the &amp;&amp;, so a mode is reported only if its start modal has an
    /// address as well.
    /// </summary>
    protected override IEnumerable<string> FindFaults(AuthoredWorld world)
    {
        var rooms = world.World.Rooms.ToLookup(static room => room.Header.Guid);
        return
        [
            .. world.All<Dungeon>().SelectMany(dungeon => Length(dungeon.Place, dungeon.Part).Concat(Places(world, rooms, dungeon.Place, dungeon.Part))),
            .. world.All<DungeonArea>().SelectMany(area => area.Part.Nodes.SelectMany(node => Node(world, rooms, area.Place, node))),
            .. from area in world.All<DungeonArea>()
               let places = area.Part.ProgressionSpline?.Spline?.Nodes.Count ?? 0
               where places < area.Part.Nodes.Count
               select $"{area.Place} progression_spline has {places} points for {area.Part.Nodes.Count} nodes: the last would lie on one another on the map.",
            .. from mode in world.All<GameMode>()
               where mode.Part.Selector?.DungeonProgression is null or Sequence.Unspecified && mode.Part.StartModal?.Address.Length > 0
               select $"{mode.Place} startModal would forget which quest or building was meant.",
        ];
    }

    /// A single row is played from its start to its end.
    private static IEnumerable<string> Length(string at, Dungeon dungeon)
    {
        // Only a lone chain without a successor, played in sequence from a fixed index, has a
        // length known beforehand; other dungeons are passed over. Five rooms with start index 1
        // leave 4 to play, so the required number has to be 4.
        if (dungeon is { RoomChains: [{ HasNextRoomChain: false } chain],
                RoomFlow: { NextRoom: NextRoomSelection.InSequence, StartRoom: StartRoomSelection.Index } flow }
            && chain.Rooms.Count - flow.StartRoomIndex is var rooms && flow.RequiredNumberOfRooms != rooms)
            yield return $"{at} room_flow.required_number_of_rooms is {flow.RequiredNumberOfRooms}, but there are {rooms} rooms to play.";
    }

    private static IEnumerable<string> Places(AuthoredWorld world, ILookup<string, Room> rooms, string at, Dungeon dungeon)
    {
        // Without a layout there is neither a grid nor a hero zone to compare with.
        if (dungeon.RoomLayout is not { } layout) yield break;
        // Distinct keeps a room that is used several times from being reported again for the same
        // dungeon. An id that no room has gives an empty sequence here.
        foreach (var room in dungeon.RoomChains.SelectMany(static chain => chain.Rooms).Select(static instance => instance.RoomId).Distinct().SelectMany(id => rooms[id]))
            foreach (var enemy in room.EnemyLayout?.Entries ?? [])
            {
                if (enemy.AbsolutePosition is not { } cell) continue;
                string who = $"{at} in {world.FileOf(room.Header.Id)}, {enemy.CharacterType} stands at {cell.X}, {cell.Y}";
                // Cells count from 0, so a grid 8 wide takes X from 0 to 7. The hero zone leaves
                // out its far edge in the same way: X 0 and width 3 cover 0 to 2. A cell beside
                // the grid isn't tested against the zone.
                if (cell.X < 0 || cell.Y < 0 || cell.X >= layout.GridSpaceWidth || cell.Y >= layout.GridSpaceHeight)
                    yield return $"{who}, beside the grid of {layout.GridSpaceWidth} x {layout.GridSpaceHeight}.";
                else if (layout.HeroZone is { } zone && cell.X >= zone.X && cell.Y >= zone.Y && cell.X < zone.X + zone.Width
                    && cell.Y < zone.Y + zone.Height)
                    yield return $"{who}, among the places of the heroes; expected is beyond the hero_zone.";
            }
    }

    /// On the map, each dungeon has a name, and is won against its boss.
    private static IEnumerable<string> Node(AuthoredWorld world, ILookup<string, Room> rooms, string at, DungeonNode node)
    {
        // Nodes of another type, and those whose asset is no known dungeon, have nothing to check
        // here.
        if (node.NodeType != DungeonNode.Types.NodeType.Dungeon || world.Records.Find<Dungeon>(node.NodeAssetId) is not { } dungeon) yield break;
        string file = world.FileOf(node.NodeAssetId);
        if (node.Title is null) yield return $"{at} the node of {file} has no title: players would see a dungeon without a name.";
        // The boss is looked for in the last room of the first chain. An empty chain, or a last
        // room that isn't found, ends the check without a report.
        if (dungeon.RoomChains is not [{ Rooms: [.., var last] }, ..] || rooms[last.RoomId].FirstOrDefault() is not { } room) yield break;
        // A room without an enemy layout has 0 bosses and is therefore reported.
        int bosses = room.EnemyLayout?.Entries.Count(static foe => foe.IsBoss) ?? 0;
        if (bosses != 1)
            yield return $"{world.FileOf(room.Header.Id)}: has {bosses} foes with is_boss; expected is one, as {at} has {file} on the map, which ends here.";
    }
}
