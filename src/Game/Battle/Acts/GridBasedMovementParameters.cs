namespace Game.Battle;

/// The way to a cell of the grid. Clients don't need it: they follow the act's updates.
public sealed class GridBasedMovementParameters : ActParameters
{
    public Vector2Int Target;
    public CharacterGo.GridSpacePath? Path;

    public GridBasedMovementParameters() => TheType = Type.GridBasedMovement;
    public GridBasedMovementParameters(Vector2Int target, CharacterGo.GridSpacePath? path) : this() => (Target, Path) = (target, path);
}
