using Engine;

namespace Core;

public static partial class ColorTools
{
    /// 0xAARRGGBB
    public static Color32 FromHex(uint col) => new((byte)(col >> 16), (byte)(col >> 8), (byte)col, (byte)(col >> 24));
}
