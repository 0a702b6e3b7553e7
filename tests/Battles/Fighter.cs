using Engine;
using Proto;

namespace Battles;

/// Who stands in a battle, and on which cell of its room. The first cell is at the lower left; heroes start below, enemies above.
public readonly record struct Fighter(CharacterTypeId Type, Vector2Int Cell, float Level, bool IsHero)
{
    public static Fighter Hero(CharacterTypeId type, int x, int y, float level = 1) => new(type, new Vector2Int(x, y), level, true);
    public static Fighter Enemy(CharacterTypeId type, int x, int y, float level = 1) => new(type, new Vector2Int(x, y), level, false);
}
