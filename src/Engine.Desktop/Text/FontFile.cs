using System.Runtime.InteropServices;
using HarfBuzzSharp;
using SkiaSharp;

namespace Engine.Desktop;

/// A font file opened for shaping and for drawing.
internal sealed class FontFile
{
    private const uint ColorLayers = 0x434F4C52, ColorBitmaps = 0x43424454, ApplePictures = 0x73626978;      // COLR, CBDT, sbix

    public readonly SKTypeface Typeface;
    public readonly Font Shaper;

    /// Its glyphs are pictures with colours of their own.
    public readonly bool IsColored;

    public bool IsBold => Typeface.FontWeight >= 600;

    public FontFile(byte[] bytes, int index = 0)
    {
        using var data = SKData.CreateCopy(bytes);
        Typeface = SKTypeface.FromData(data, index) ?? throw new InvalidDataException("This is no font.");
        IsColored = Typeface.GetTableSize(ColorLayers) > 0 || Typeface.GetTableSize(ColorBitmaps) > 0 || Typeface.GetTableSize(ApplePictures) > 0;

        var pinned = GCHandle.Alloc(bytes, GCHandleType.Pinned);
        Shaper = new Font(new Face(new Blob(pinned.AddrOfPinnedObject(), bytes.Length, MemoryMode.ReadOnly, pinned.Free), index));
        Shaper.SetScale(1000, 1000);
        Shaper.SetFunctionsOpenType();
    }
}
