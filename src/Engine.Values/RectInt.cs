/*
 * Keeps a whole-number rectangle as a start and a signed size, from which the ordered edges are
 * worked out on each read. Containment and overlap use those edges, so they hold for either sign.
 */
namespace Engine;

/// Sizes may be negative: the minimum is the smaller of both ends.
public record struct RectInt(int X, int Y, int Width, int Height)
{
    public RectInt(Vector2Int position, Vector2Int size) : this(position.X, position.Y, size.X, size.Y) { }

    /// <summary>
    /// X 5 with Width -3 runs from 2 to 5.
    /// </summary>
    public readonly int XMin => Math.Min(X, X + Width);
    public readonly int YMin => Math.Min(Y, Y + Height);
    public readonly int XMax => Math.Max(X, X + Width);
    public readonly int YMax => Math.Max(Y, Y + Height);
    public readonly Vector2Int Min => new(XMin, YMin);
    public readonly Vector2Int Max => new(XMax, YMax);
    public Vector2Int Position { readonly get => new(X, Y); set => (X, Y) = value; }
    public Vector2Int Size { readonly get => new(Width, Height); set => (Width, Height) = value; }
    /// <summary>
    /// Dividing by 2f keeps the half: X 5 with Width -3 centres on 3.5.
    /// </summary>
    public readonly Vector2 Center => new(X + Width / 2f, Y + Height / 2f);

    /// <summary>
    /// The maximum is left out, so a size of zero contains no point.
    /// </summary>
    public readonly bool Contains(Vector2Int point) => point.X >= XMin && point.X < XMax && point.Y >= YMin && point.Y < YMax;
    public readonly bool Overlaps(RectInt other) => other.XMax > XMin && other.XMin < XMax && other.YMax > YMin && other.YMin < YMax;

    public override readonly string ToString() => $"(x:{X}, y:{Y}, width:{Width}, height:{Height})";
}
