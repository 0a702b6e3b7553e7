/*
 * Builds the mesh for a debug text and draws it with a fixed-cell font texture. GenerateMesh
 * counts glyphs and lines first, sizes the mesh to fit, then walks the text with a pen that moves
 * right and down. Glyph quads fill the front of the mesh while each finished line adds its box
 * edges behind them. Draw later paints such a mesh in two passes.
 */
using Engine;

namespace Core.DebugDraw;

/// Sets texts in a font of equal cells, each line in a box. "$$" goes to the accent colour and back.
public sealed partial class TextRenderer : IDisposable
{
    public const int HPad = 4, VPad = 4;                               // pixels around a text
    private const int MaxVertices = 65536, MaxIndices = 65536;
    private const int BoxQuads = 4, TabGlyphs = 4, FirstGlyph = 32, LastGlyph = 126;

    private readonly Texture _fontTex;
    private readonly Vector2Int _glyphSize;
    private Painter? _painter;

    /// The texture stays the caller's.
    public TextRenderer(FontParameters font, int nativeFontSizeMultiple)
    {
        // A missing font ends in the same exception as a font without a texture.
        _fontTex = font?.FontTex ?? throw new ArgumentException("No texture supplied");
        _glyphSize = font.GlyphSize;
        NativeFontSize = _glyphSize.Y * nativeFontSizeMultiple;
    }

    public int NativeFontSize { get; }

    /// <summary>
    /// Other characters, apart from the line feed, take no space and get no quad.
    /// </summary>
    private static bool IsDrawn(char c) => c == '\t' || c is >= (char)FirstGlyph and <= (char)LastGlyph;
    private static bool IsToggle(ReadOnlyString text, int at) => text[at] == '$' && at + 1 < text.Count && text[at + 1] == '$';

    /// <summary>
    /// Must sort characters just as GenerateMesh does, since the mesh is sized by it. "a$$b\nc"
    /// gives 3 glyphs and 2 lines; an empty text still has 1 line.
    /// </summary>
    public static (int Glyphs, int Lines) CountGlyphs(ReadOnlyString text)
    {
        int glyphs = 0, lines = 1;
        for (int i = 0; i < text.Count; i++)
            if (IsToggle(text, i)) i++;
            else if (IsDrawn(text[i])) glyphs++;
            else if (text[i] == '\n') lines++;
        return (glyphs, lines);
    }

    /// The upper left corner of the box is at x, y. Glyphs come first, then the boxes' edges.
    public void GenerateMesh(ReadOnlyString text, TextStyling? styling, int x, int y, DebugMesh mesh)
    {
        var (glyphs, lines) = CountGlyphs(text);
        int quads = glyphs + BoxQuads * lines;
        // The indices run out first: 10922 quads need 65532 of them and pass, one more doesn't. A
        // refused text leaves the mesh as it was.
        if (quads * 4 >= MaxVertices || quads * 6 >= MaxIndices)
        {
            EngineConsole.Warning("[DebugDraw] Too much geometry required for debug text");
            return;
        }
        mesh.Resize(quads * 4, quads * 6);

        styling ??= new TextStyling();
        // The width follows the cell's proportions: cells of 8 x 16 at a size of 32 advance by 16,
        // and a tab is 64 wide.
        int size = styling.FontSize * NativeFontSize, advance = (int)(size * (_glyphSize.X / (float)_glyphSize.Y)), tab = advance * TabGlyphs;
        // Two write positions in one mesh: `glyph` from 0, `box` from the first quad after the
        // glyphs.
        int pen = x + HPad, top = y - VPad, glyph = 0, box = glyphs;
        bool isAccent = false, isFirst = true;
        for (int i = 0; i < text.Count; i++)
        {
            char c = text[i];
            if (IsToggle(text, i))
            {
                isAccent = !isAccent;
                i++;
            }
            else if (IsDrawn(c))
            {
                // Integer division finds the next tab stop, counted from pixel 0 and not from the
                // text's start: with stops of 32, a pen at 40 goes to 64, and one at 64 goes to
                // 96.
                int end = c == '\t' ? (pen + tab) / tab * tab : pen + advance;
                mesh.SetQuad(glyph++, pen, top, end, top - size, CalcGlyphUv(c), isAccent ? styling.AccentColor : styling.TextColor);
                pen = end;
            }
            else if (c == '\n')
            {
                // Closed before the pen moves, because the box's width comes from where the line
                // ended.
                CloseLine(VPad / 2);
                (pen, top, isFirst) = (x + HPad, top - size - VPad, false);
            }
        }
        CloseLine(VPad);

        void CloseLine(int below)
        {
            // Neighbouring lines are VPad apart and each box covers half of that, so the boxes
            // meet without overlapping. Only the outer edges get the full padding.
            int bottom = top - size, end = pen + HPad, above = isFirst ? VPad : VPad / 2;
            mesh.SetQuad(box++, x, top + above, end, top, default, styling.BackgroundColor);
            mesh.SetQuad(box++, x, bottom, end, bottom - below, default, styling.BackgroundColor);
            mesh.SetQuad(box++, x, top, x + HPad, bottom, default, styling.BackgroundColor);
            mesh.SetQuad(box++, pen, top, end, bottom, default, styling.BackgroundColor);
        }
    }

    /// Shares of the texture, from below.
    public Rect CalcGlyphUv(int code)
    {
        // With 16 columns, code 65 is in row 4, column 1. Rows count from the top but shares from
        // below, hence the subtraction from the height.
        int columns = _fontTex.Size.X / _glyphSize.X, row = code / columns, column = code % columns;
        float width = _fontTex.Size.X, height = _fontTex.Size.Y;
        return new Rect(column * _glyphSize.X / width, (height - _glyphSize.Y * (row + 1)) / height, _glyphSize.X / width, _glyphSize.Y / height);
    }

    public void Draw(Painter painter, DebugMesh mesh, TextStyling? styling, in Matrix place)
    {
        styling ??= new TextStyling();
        float alpha = Maths.Clamp01(styling.Alpha);
        // The background goes first, without a texture, so that the glyphs of the second pass land
        // on top of it.
        mesh.Draw(painter, new DrawState(), place, alpha, styling.BackgroundColor);
        // The edges of the boxes have no place in the texture, and stay clear.
        mesh.Draw(painter, new DrawState { Texture = _fontTex.DeviceId }, place, alpha);
    }

    public void Dispose() => _painter = null;
}
