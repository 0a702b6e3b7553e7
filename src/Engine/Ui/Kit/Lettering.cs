namespace Engine.Ui;

/// The outline of texts on colour that don't ask for another.
public sealed class Lettering
{
    public float Outline { get; set; } = 0.1f;      // of the size
    public Color OutlineColor { get; set; } = Palette.Ink;
}
