/*
 * Goes through the layouts of rooms and reports foes that begin beside something that stings, and
 * walls with gaps at their corners. CheckRooms reads each layout with ReadLayout, names it in
 * _file and then calls CheckWalls. IsWall and Stings judge a kind by its definition in the cast; a
 * kind without one is neither.
 */
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// What a room does to those who live in it.
public sealed partial class CastRule
{
    private void CheckRooms()
    {
        // Ordinal order keeps the faults in the same order on every machine.
        foreach (string address in _index.Files.Where(static file => file.StartsWith(RoomsFolder, StringComparison.Ordinal)).Order(StringComparer.Ordinal))
        {
            if (ReadLayout(address) is not { } room) continue;
            _file = "content/" + address;
            // Only cells that share a side count: a mat at 4, 4 stings a foe at 4, 5 (0 + 1), but
            // not one at 5, 5 (1 + 1).
            foreach (var mat in room.Scaffolds.Where(scaffold => Stings(scaffold.CharacterType)))
                foreach (var foe in room.Entries)
                    if (foe.AbsolutePosition is { } cell && mat.AbsolutePosition is { } at && Math.Abs(cell.X - at.X) + Math.Abs(cell.Y - at.Y) == 1)
                        Fault($"{foe.CharacterType} at {cell.X}, {cell.Y}",
                            $"is stung by the {mat.CharacterType} at {at.X}, {at.Y} as soon as the fight begins; expected are two cells between them.");
            CheckWalls(room);
        }
    }

    /// Figures walk through between stones of which only the corners touch.
    private void CheckWalls(Proto.EnemyLayout room)
    {
        // Holds the cell of every placed scaffold, wall or not, because anything that stands there
        // closes the gap.
        var taken = room.Scaffolds.Select(static scaffold => scaffold.AbsolutePosition).OfType<Proto.Math.Vec2Int>().Select(static cell => (cell.X, cell.Y)).ToHashSet();
        var walls = room.Scaffolds.Where(scaffold => scaffold.AbsolutePosition is not null && IsWall(scaffold.CharacterType))
            .Select(static scaffold => (scaffold.AbsolutePosition.X, scaffold.AbsolutePosition.Y)).ToHashSet();
        // Looks only towards y + 1, so a pair is met once. Walls at 3, 5 and 4, 6 are reported if
        // both 4, 5 and 3, 6 are free.
        foreach (var (x, y) in walls)
            foreach (int side in (int[])[x - 1, x + 1])
                if (walls.Contains((side, y + 1)) && !taken.Contains((side, y)) && !taken.Contains((x, y + 1)))
                    Fault($"the wall at {x}, {y}", $"touches that at {side}, {y + 1} with a corner only: figures walk through there. Leave a gap, or close it at {side}, {y}.");
    }

    /// <summary>
    /// A wall is a scaffold that neither attacks nor does anything when it falls.
    /// </summary>
    private bool IsWall(Proto.CharacterTypeId kind) =>
        _cast.AllCharacterAssets.FirstOrDefault(asset => asset.typeId == kind)?.Def is { Scaffold: not null, DeathPower: null, RegularAttack: null };

    private bool Stings(Proto.CharacterTypeId kind) => _cast.AllCharacterAssets.FirstOrDefault(asset => asset.typeId == kind)?.Def is
        { ArcheType: ArcheType.Building, RegularAttack.TargetFilters.TeamFilter: TargetTeam.Everyone };
}
