namespace Engine.Ui;

/// The outline of texts on colour that don't ask for another.
public sealed class Lettering
{
    public float Outline { get; set; } = 0.1f;      // of the size
    public Color OutlineColor { get; set; } = Palette.Ink;

    public void Dress(Label label) => (label.Outline, label.OutlineColor, label.Shadow) = (Outline, OutlineColor, 1 / 12f);
}
