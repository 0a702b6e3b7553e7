namespace Engine.Figures;

/// A vertex as the shader reads it. Alpha holds the finish. Shade above 0 is the width of the outline that it belongs to;
/// below 0 it belongs to a surface, and lies open to the light from -1 (fully) to 0.
public record struct SolidVertex(Vector3 Position, Vector3 Normal, Color32 Colour, float Joint, float Shade, Vector2 Pattern);

/// Painted solids, ready for the graphics device. Three corners make a triangle.
public sealed class SolidMesh(SolidVertex[] vertices, int[] corners)
{
    public SolidVertex[] Vertices { get; } = vertices;
    public int[] Corners { get; } = corners;
}
