using Engine;

namespace Core.DebugDraw;

/// Triangles in pixels of the screen, kept until they change.
public sealed class DebugMesh
{
    public DrawVertex[] Vertices = [];
    public int[] Indices = [];
    public int VertexCount, IndexCount;

    /// Room for so many; what was there is overwritten.
    public void Resize(int vertices, int indices)
    {
        if (Vertices.Length < vertices) Vertices = new DrawVertex[vertices];
        if (Indices.Length < indices) Indices = new int[indices];
        (VertexCount, IndexCount) = (vertices, indices);
    }

    /// The corners of a rectangle from the upper left to the lower right; `uv` counts from below.
    public void SetQuad(int quad, float x1, float y1, float x2, float y2, in Rect uv, Color32 color)
    {
        int v = quad * 4, t = quad * 6;
        float top = 1 - (uv.Y + uv.Height), bottom = 1 - uv.Y;      // textures count from above
        Vertices[v] = new(new Vector3(x1, y2, 0), new Vector2(uv.X, bottom), color);
        Vertices[v + 1] = new(new Vector3(x2, y2, 0), new Vector2(uv.X + uv.Width, bottom), color);
        Vertices[v + 2] = new(new Vector3(x2, y1, 0), new Vector2(uv.X + uv.Width, top), color);
        Vertices[v + 3] = new(new Vector3(x1, y1, 0), new Vector2(uv.X, top), color);
        (Indices[t], Indices[t + 1], Indices[t + 2], Indices[t + 3], Indices[t + 4], Indices[t + 5]) = (v, v + 2, v + 1, v, v + 3, v + 2);
    }

    public void Draw(Painter painter, in DrawState state, in Matrix place, float alpha = 1, Color32? color = null)
    {
        if (IndexCount == 0) return;
        painter.Add(state, VertexCount, IndexCount, out var vertices, out var indices, out int first);
        for (int i = 0; i < VertexCount; i++)
        {
            var shown = color ?? Vertices[i].Color;
            vertices[i] = Vertices[i] with { Position = place.MultiplyPoint3x4(Vertices[i].Position), Color = shown with { A = (byte)(shown.A * alpha) } };
        }
        for (int i = 0; i < IndexCount; i++) indices[i] = first + Indices[i];
    }
}
