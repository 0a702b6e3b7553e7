/*
 * Adds a line to the collision set and returns it to the caller.
 */
namespace Game.Battle;

public sealed partial class SimpleCollision
{
    public CollisionLine AddLine(Vector2 start, Vector2 end)
    {
        var line = new CollisionLine(start, end);
        _lines.Add(line);
        return line;
    }
}
