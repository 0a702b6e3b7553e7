namespace Engine.Figures;

/// What has come over a figure. Flash covers it with a colour, tint recolours it, outline colours and widens its lines, each by its fourth number;
/// a fade below 1 lets the background through: everywhere, or only before the window, a place in the room with its reach.
public readonly record struct FigureLook(Vector4 Flash, Vector4 Tint, float Fade = 1, Vector4 Outline = default, Vector4 Window = default)
{
    public static readonly FigureLook Plain = new(default, default);
    public static readonly FigureLook Hit = new(new Vector4(1, 1, 1, 0.8f), default);
    public static readonly FigureLook Burning = new(new Vector4(1, 0.45f, 0.10f, 0.35f), default);
    public static readonly FigureLook Frozen = new(default, new Vector4(0.62f, 0.92f, 1.25f, 0.82f));
    public static readonly FigureLook Poisoned = new(default, new Vector4(0.72f, 1.10f, 0.35f, 0.60f));
    public static readonly FigureLook Ghostly = new(default, new Vector4(0.70f, 1.00f, 1.10f, 0.60f), 0.56f);
    public static readonly FigureLook Silhouette = new(new Vector4(0.15f, 0.11f, 0.20f, 1), default);
}
