using Proto;

namespace Game.Battle;

/// Where the things of a battlefield stand.
public static class EnemyLayoutExtensions
{
    /// The cells that a scaffold stands on; none for an unknown one.
    public static RectInt GetGridSpaceRect(this EnemyLayout.Types.Scaffold scaffoldEntry)
    {
        if (NewCharacterAssets.Instance?.GetCharacterDef(scaffoldEntry.CharacterType, "") is not { } scaffold) return default;
        var shape = scaffold.GridShape ?? GridShapeDef.UnitSquare;
        return new RectInt(scaffoldEntry.AbsolutePosition.X, scaffoldEntry.AbsolutePosition.Y, shape.Width, shape.Height);
    }
}
