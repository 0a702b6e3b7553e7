namespace Engine;

/// Something that a camera sees. Drawn by sorting layer, then order, then depth.
public abstract class Renderer : Component
{
    public int SortingLayer { get; set; }
    public int Order { get; set; }

    /// Draws itself in world space. Whoever bypasses the painter flushes it first.
    public abstract void Draw(Painter painter, Camera camera);
}
