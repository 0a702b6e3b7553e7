/*
 * Finds rooms where two foes share a cell or a list uses a unique_index twice, and, once all files
 * can be read, rooms that no `RoomInstance` refers to.
 */
using Proto.GameData.Dungeons;

namespace LocalBackend;

/// Who stands where in the rooms of the dungeons.
internal sealed class RoomRule : WorldRule
{
    protected override IEnumerable<string> FindFaults(AuthoredWorld world)
    {
        foreach (var (at, room) in world.All<Room>())
        {
            if (room.EnemyLayout is not { } layout) continue;
            // Messages compare by their content, so two positions with the same X and Y fall in
            // one group though they are two objects.
            foreach (var cell in layout.Entries.Where(static entry => entry.AbsolutePosition is not null).GroupBy(static entry => entry.AbsolutePosition)
                .Where(static foes => foes.Count() > 1))
                yield return $"{at} {string.Join(" and ", cell.Select(static foe => foe.CharacterType))} stand in one cell, {cell.Key.X}, {cell.Key.Y}.";
            // Scripts call who stands in a room by these.
            foreach (var (list, indices) in new[] { ("entries", layout.Entries.Select(static entry => entry.UniqueIndex)),
                ("scaffolds", layout.Scaffolds.Select(static scaffold => scaffold.UniqueIndex)) })
                foreach (var twice in indices.GroupBy(static index => index).Where(static same => same.Count() > 1))
                    yield return $"{at} enemy_layout.{list} has the unique_index {twice.Key} more than once.";
        }
    }

    protected override IEnumerable<string> FindLost(AuthoredWorld world)
    {
        // A `RoomInstance` names its room by guid, not by number, so the guid in the room's header
        // is what has to match.
        var played = world.All<RoomInstance>().Select(static room => room.Part.RoomId).ToHashSet();
        return from room in world.All<Room>() where !played.Contains(room.Part.Header.Guid) select $"{room.Place} no dungeon has this room among its room_chains.";
    }
}
