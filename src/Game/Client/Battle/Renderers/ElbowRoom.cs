using Game.Battle;
using static Game.Battle.CharacterGo;

namespace Game.Client;

/// Figures are wider than the cells that they fight from, so those who stand close together are drawn a little apart. The battle itself knows nothing of it.
/// It is for those on the ground alone: on a tower they would hover. Crates, stones and the like fill their own cell, and nobody is drawn in there.
public sealed class ElbowRoom
{
    private const float Beside = 150, Behind = 75;          // world units from middle to middle: in one row, and in the next
    private const float Furthest = 55;                      // from where somebody really stands
    private const float SameSpot = 25;                      // nearer to each other than this, nobody can tell who stands left
    private const float Homesickness = 0.15f;               // how strongly it draws back there
    private const float Pace = 7;                           // shares of the missing way a second
    private const float Fastest = 250;                      // world units a second: who has passed another changes sides at a run

    private static float RowHeight => CombatMaths.GridSpaceTileSize.Y;

    private readonly List<(CharacterGo Who, float Way)> _crowd = [];
    private readonly List<Vector2> _taken = [];             // by crates, stones and the like

    /// Only a fight needs it: before, everybody is seen on the cells that they were given.
    public void Make(List<CharacterGo> characters, bool isFight)
    {
        _crowd.Clear();
        _taken.Clear();
        foreach (var character in characters)
            if (character.ArcheType != ArcheType.Building)
            {
                if (character.Offsets is not null) _crowd.Add((character, WayOf(character)));
            }
            else if (character.IsActiveAndNotDead()) _taken.Add(character.Position);
        for (int i = 0; i < _crowd.Count; i++)
        {
            var (who, way) = _crowd[i];
            if (who.IsDead()) continue;                     // and falls where it stood
            float goal = isFight && IsOnItsFeet(who) && !who.IsBoss ? way * (1 - Homesickness) + PushOn(i) : 0;
            float step = (Math.Clamp(goal, -RoomBeside(who, -1), RoomBeside(who, 1)) - way) * MathF.Min(1, Pace * Clock.Delta);
            float next = way + Math.Clamp(step, -Fastest * Clock.Delta, Fastest * Clock.Delta);
            who.Offsets!.SetOffset(new Vector3(next, 0, 0), CharacterRenderOffsets.OffsetSource.Neighbours, CharacterRenderOffsets.CombinationMode.Additive,
                CharacterRenderOffsets.OffsetSpace.CharacterSpace, CharacterRenderOffsets.ScalingMode.None, true);
        }
    }

    /// How far beside the place where somebody stands he is seen, in world units.
    public static float WayOf(CharacterGo character) => character.Offsets?.GetOffset(CharacterRenderOffsets.OffsetSource.Neighbours).X ?? 0;

    private static bool IsOnItsFeet(CharacterGo character) =>
        character.IsActiveAndNotDead() && !character.Blackboard.BeingPickedUp && character.CurrentActSlotId is not (ActSlotId.Slingshot or ActSlotId.PickUp)
            && character.Altitude.SecondaryAltitude <= 0;

    /// Up to the room's wall or the next crate in its row, if that is nearer than others may push it.
    private float RoomBeside(CharacterGo who, int side)
    {
        float tile = CombatMaths.GridSpaceTileSize.X;
        var (columns, rows) = (who.GridSpaceShape.Size.X, who.GridSpaceShape.Size.Y);
        float wall = side < 0 ? who.Position.X : (who.LevelGo?.PathFinder?.Width ?? 0) * tile - who.Position.X;
        float room = Math.Clamp(wall - columns * tile / 2, 0, Furthest);
        foreach (var place in _taken)
        {
            float way = (place.X - who.Position.X) * side;
            if (way > 0 && MathF.Abs(place.Y - who.Position.Y) < rows * RowHeight / 2)
                room = MathF.Min(room, MathF.Max(0, way - (columns + 1) * tile / 2));
        }
        return room;
    }

    /// Both give way by half, unless one of them can't, or only one walks: he does it alone.
    private float PushOn(int index)
    {
        var (who, way) = _crowd[index];
        float push = 0;
        for (int i = 0; i < _crowd.Count; i++)
        {
            var (other, otherWay) = _crowd[i];
            if (i == index || !IsOnItsFeet(other)) continue;
            float rows = MathF.Abs(other.Position.Y - who.Position.Y) / RowHeight;
            if (rows >= 2) continue;
            float room = rows < 1 ? Beside + (Behind - Beside) * rows : Behind * (2 - rows);
            float apart = who.Position.X - other.Position.X, between = apart + way - otherWay;
            float side = MathF.Abs(apart) > SameSpot ? apart : between;      // where both are drawn says nothing of those who have passed each other
            bool goesRight = side == 0 ? index > i : side > 0;
            float missing = room - (goesRight ? between : -between);
            float share = other.IsBoss ? 1 : who.IsMoving() == other.IsMoving() ? 0.5f : who.IsMoving() ? 1 : 0;
            if (missing > 0) push += (goesRight ? missing : -missing) * share;
        }
        return push;
    }
}
