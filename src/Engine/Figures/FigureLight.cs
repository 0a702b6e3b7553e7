namespace Engine.Figures;

/// The light on figures and rooms. `From` is where the sun stands.
public readonly record struct FigureLight(Vector3 From, Vector3 Sun, Vector3 Shade, Vector3 Rim)
{
    /// For menus.
    public static readonly FigureLight Plain = new(
        new Vector3(-0.40f, 0.72f, 0.62f), new Vector3(1.06f, 1.02f, 0.95f), new Vector3(0.60f, 0.54f, 0.74f), new Vector3(0.34f, 0.40f, 0.52f));
}
