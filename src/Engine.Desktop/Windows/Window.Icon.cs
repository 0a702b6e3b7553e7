using System.Buffers.Binary;
using Raylib_cs;

namespace Engine.Desktop;

public sealed partial class Window
{
    /// In its title and in the taskbar: each size that an .ico file has as plain pixels. The largest may be packed; no window needs it.
    public unsafe void ShowIcon(Stream file)
    {
        if (OperatingSystem.IsMacOS()) return;      // there a program has one, not its windows
        using var read = new MemoryStream();
        file.CopyTo(read);
        var pictures = new List<Image>();
        try
        {
            byte[] bytes = read.ToArray();
            int count = BinaryPrimitives.ReadUInt16LittleEndian(bytes.AsSpan(4));
            for (int i = 0; i < count; i++)
            {
                var entry = bytes.AsSpan(6 + i * 16, 16);
                int side = entry[0], start = BinaryPrimitives.ReadInt32LittleEndian(entry[12..]);
                if (side == 0) continue;
                var picture = Raylib.GenImageColor(side, side, default);
                pictures.Add(picture);
                int header = BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(start)), size = side * side * 4;
                Unpack(bytes.AsSpan(start + header, size), new Span<byte>(picture.Data, size), side);
            }
            fixed (Image* first = pictures.ToArray()) Raylib.SetWindowIcons(first, pictures.Count);
        }
        catch (Exception error) { EngineConsole.Error(error, "The window's icon"); }
        finally { pictures.ForEach(Raylib.UnloadImage); }
    }

    /// From blue, green, red, with the lowest row first.
    private static void Unpack(ReadOnlySpan<byte> from, Span<byte> to, int side)
    {
        for (int y = 0; y < side; y++)
            for (int x = 0; x < side; x++)
            {
                var pixel = from.Slice(((side - 1 - y) * side + x) * 4, 4);
                var into = to.Slice((y * side + x) * 4, 4);
                (into[0], into[1], into[2], into[3]) = (pixel[2], pixel[1], pixel[0], pixel[3]);
            }
    }
}
