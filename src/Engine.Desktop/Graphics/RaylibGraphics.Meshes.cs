/*
 * Keeps meshes on the device under numbers that callers hold, from `CreateMesh` until
 * `DeleteMesh`; `DrawMesh` applies the state, binds the buffer and draws a run of its indices.
 */
namespace Engine.Desktop;

public sealed unsafe partial class RaylibGraphics
{
    private readonly Dictionary<int, TriangleBuffer> _meshes = [];
    private int _lastMesh;

    public int CreateMesh(ReadOnlySpan<DrawVertex> vertices, ReadOnlySpan<int> indices)
    {
        var mesh = new TriangleBuffer();
        mesh.Fill(vertices, indices, Gl.StaticDraw);
        // Numbers start at 1 and aren't reused after deletion.
        _meshes[++_lastMesh] = mesh;
        return _lastMesh;
    }

    public void DeleteMesh(int mesh)
    {
        if (_meshes.Remove(mesh, out var gone)) gone.Delete();
    }

    public void DrawMesh(int mesh, int firstIndex, int indexCount, in Matrix place, in DrawState state)
    {
        // Unknown or deleted numbers draw nothing.
        if (indexCount <= 0 || !_meshes.TryGetValue(mesh, out var stream)) return;
        Apply(state, _toClip, place);
        stream.Bind();
        Gl.DrawElements(Gl.Triangles, indexCount, Gl.UnsignedInt, (void*)(firstIndex * sizeof(int)));
        Calls++;
    }
}
