/*
 * Gathers quads as parallel lists of positions, texture coordinates and colours, which callers may
 * also read and reorder before Build copies them into a mesh.
 */
namespace Game.Battle;

/// Collects the triangles of one mesh.
public sealed class MeshBuilder(int vertexCount, int triCount)
{
    public readonly List<Vector3> Vertices = new(vertexCount);
    public readonly List<Vector2> UV = new(vertexCount);
    public readonly List<Color32> Colors = new(vertexCount);
    public readonly List<int> Triangles = new(triCount * 3);

    /// The corners in the order lower left, lower right, upper left, upper right.
    public void AddQuad(ReadOnlySpan<Vector3> corners, ReadOnlySpan<Vector2> uvs, Color32 color, bool reversed = false)
    {
        int first = Vertices.Count;
        for (int i = 0; i < 4; i++)
        {
            Vertices.Add(corners[i]);
            UV.Add(uvs[i]);
            Colors.Add(color);
        }
        // Both orders share the diagonal from corner 0 to 3 but wind opposite ways. With four
        // vertices there already, the usual order adds 4, 5, 7, 7, 6, 4.
        ReadOnlySpan<int> order = reversed ? [0, 2, 3, 3, 1, 0] : [0, 1, 3, 3, 2, 0];
        foreach (int corner in order) Triangles.Add(first + corner);
    }

    public Mesh Build(string name)
    {
        var mesh = new Mesh(name);
        mesh.Set([.. Vertices], [.. Colors], [.. UV], [.. Triangles]);
        return mesh;
    }
}
