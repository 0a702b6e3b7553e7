using Engine;

namespace Core.DebugDraw;

public sealed class TextStyling
{
    public int FontSize = 1;      // times the renderer's own
    public Color32 TextColor = Colors.White, AccentColor = Colors.BrightGreen, BackgroundColor = Colors.Black;
    public float Alpha = 1;
}

/// Cells of one size, row by row from the upper left, one for each character code.
public sealed record FontParameters(Texture FontTex, Vector2Int GlyphSize);
