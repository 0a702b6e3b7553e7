/*
 * Keeps one bit for each cell of a rectangle, row by row from its corner x, y, and can write, read
 * and mirror it.
 */
using System.Collections;

namespace Game.Battle;

/// Cells of the pathfinder that something standing there blocks.
public sealed class DistanceFieldStamp(int x, int y, int width, int height)
{
    public int x = x, y = y, width = width, height = height;
    public BitArray blocked = new(width * height);

    public DistanceFieldStamp() : this(0, 0, 0, 0) { }

    public void Block(int x, int y) => blocked[x + y * width] = true;

    public void Write(TypedBinaryWriter w)
    {
        w.WriteUInt((uint)x);
        w.WriteUInt((uint)y);
        w.WriteUInt(width);
        w.WriteUInt(height);
        var bits = new byte[(blocked.Length + 7) / 8];
        blocked.CopyTo(bits, 0);
        w.WriteRawBytes(bits);
    }

    public static DistanceFieldStamp Read(TypedBinaryReader r)
    {
        var stamp = new DistanceFieldStamp { x = (int)r.ReadUInt(), y = (int)r.ReadUInt(), width = (int)r.ReadUInt(), height = (int)r.ReadUInt() };
        // Counted in long, as 65536 x 65536 would be 0 in int and pass the test below, which runs
        // before the bits are read.
        long bytes = ((long)stamp.width * stamp.height + 7) / 8;
        if (stamp.width < 0 || stamp.height < 0 || bytes > r.Remaining)
            throw new NetworkStreamException($"A stamp of {stamp.width} x {stamp.height} cells cannot follow in {r.Remaining} bytes");
        // The bits come in whole bytes: 9 cells take 2 bytes and give 16 bits, so blocked.Length
        // may exceed width * height.
        stamp.blocked = new BitArray(r.ReadRawBytes((int)bytes));
        return stamp;
    }

    public void MirrorY(int mirrorHeight)
    {
        for (int row = 0; row < height / 2; row++)
            for (int column = 0; column < width; column++)
            {
                int a = column + row * width, b = column + (height - 1 - row) * width;
                (blocked[a], blocked[b]) = (blocked[b], blocked[a]);
            }
        // At a mirror height of 10, three rows from y 2 move to y 5: rows 2 to 4 become 7 to 5.
        y = mirrorHeight - height - y;
    }
}
