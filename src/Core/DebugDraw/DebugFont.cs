/*
 * Builds a bitmap font from a table in the code, so that no font asset is needed. Load turns the
 * table into white dots on a transparent texture, laid out as a grid of cells by character code,
 * and hands it over with the size of a cell.
 */
using Engine;

namespace Core.DebugDraw;

/// A font of 5 by 7 dots for everything that developers read on the screen.
public static class DebugFont
{
    private const int Columns = 16, Rows = 8, First = ' ';

    // Seven rows for each character from the blank on, five dots in each letter or digit.
    private const string Dots = """
        0000000 4444404 aa00000 aavavaa 4fke5u4 op248j3 cik8lid 4400000 2488842 8422248 04lel40 044v440 0000448 000v000 00000cc 01248g0
        ehjlphe 4c4444e eh1248v v2421he 26aiv22 vgu11he 68guhhe v124888 ehhehhe ehhf12c 0cc0cc0 0cc0c48 248g842 00v0v00 8421248 eh12404
        eh1dlle ehhvhhh uhhuhhu ehggghe sihhhis vgguggv vgguggg ehgnhhf hhhvhhh e44444e 72222ic hikokih ggggggv hrllhhh hhpljhh ehhhhhe
        uhhuggg ehhhlid uhhukih fgge11u v444444 hhhhhhe hhhhha4 hhhllla hha4ahh hhha444 v1248gv e88888e 0g84210 e22222e 4ah0000 000000v
        8420000 00e1fhf ggmphhu 00egghe 11djhhf 00ehvge 698s888 0fhhf1e ggmphhh 40c444e 20622ic ggikoki c44444e 00qllhh 00mphhh 00ehhhe
        00uhugg 00djf11 00mpggg 00ege1u 88s8896 00hhhjd 00hhha4 00hhlla 00ha4ah 00hhf1e 00v248v 2448442 4444444 8442448 008l200
        """;

    /// <summary>
    /// One column and one row more than the dots, which keeps neighbours apart.
    /// </summary>
    public static readonly Vector2Int GlyphSize = new(6, 8);

    /// Of the running host, for whoever asks first.
    public static FontParameters Load()
    {
        var size = new Vector2Int(GlyphSize.X * Columns, GlyphSize.Y * Rows);
        var pixels = new Color32[size.X * size.Y];
        Array.Fill(pixels, new Color32(255, 255, 255, 0));
        // Blanks and line breaks only separate entries. The position of an entry gives its
        // character code, so inserting or dropping one shifts all that follow.
        var glyphs = Dots.Split((char[])[' ', '\n', '\r'], StringSplitOptions.RemoveEmptyEntries);
        for (int i = 0; i < glyphs.Length; i++)
            for (int y = 0; y < glyphs[i].Length; y++)
            {
                // A character stands for five bits: digits for 0 to 9, letters from a on for 10
                // and up.
                int code = First + i, row = glyphs[i][y] is >= 'a' and var letter ? letter - 'a' + 10 : glyphs[i][y] - '0';
                // Bit 16 is the leftmost dot. The cell comes from the code: 65 falls in column 1
                // and row 4, so its corner is at pixel (6, 32).
                for (int x = 0; x < 5; x++)
                    if ((row & 16 >> x) != 0)
                        pixels[(code / Columns * GlyphSize.Y + y) * size.X + code % Columns * GlyphSize.X + x] = new Color32(255, 255, 255, 255);
            }
        return new FontParameters(new Texture("Debug font", size, pixels, TextureFilter.Pixels), GlyphSize);
    }
}
