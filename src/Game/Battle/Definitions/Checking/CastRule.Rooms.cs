using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// What a room does to those who live in it.
public sealed partial class CastRule
{
    private void CheckRooms()
    {
        foreach (string address in _index.Files.Where(static file => file.StartsWith(RoomsFolder, StringComparison.Ordinal)).Order(StringComparer.Ordinal))
        {
            if (ReadLayout(address) is not { } room) continue;
            _file = "content/" + address;
            foreach (var mat in room.Scaffolds.Where(scaffold => Stings(scaffold.CharacterType)))
                foreach (var foe in room.Entries)
                    if (foe.AbsolutePosition is { } cell && mat.AbsolutePosition is { } at && Math.Abs(cell.X - at.X) + Math.Abs(cell.Y - at.Y) == 1)
                        Fault($"{foe.CharacterType} at {cell.X}, {cell.Y}",
                            $"is stung by the {mat.CharacterType} at {at.X}, {at.Y} as soon as the fight begins; expected are two cells between them.");
        }
    }

    private bool Stings(Proto.CharacterTypeId kind) => _cast.AllCharacterAssets.FirstOrDefault(asset => asset.typeId == kind)?.Def is
        { ArcheType: ArcheType.Building, RegularAttack.TargetFilters.TeamFilter: TargetTeam.Everyone };
}
