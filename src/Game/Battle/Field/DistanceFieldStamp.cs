using System.Collections;

namespace Game.Battle;

/// Cells of the pathfinder that something standing there blocks.
public sealed partial class DistanceFieldStamp(int x, int y, int width, int height)
{
    public int x = x, y = y, width = width, height = height;
    public BitArray blocked = new(width * height);

    public DistanceFieldStamp() : this(0, 0, 0, 0) { }

    public void Block(int x, int y) => blocked[x + y * width] = true;
}
