using Raylib_cs;

namespace Engine.Desktop;

/// Triangles on the device: written once for a mesh, or anew with every call for what moves.
internal sealed unsafe class TriangleBuffer
{
    private readonly uint _array, _vertices, _indices;

    public TriangleBuffer()
    {
        _array = Rlgl.LoadVertexArray();
        Gl.BindVertexArray(_array);
        _vertices = Rlgl.LoadVertexBuffer(null, 4, true);
        _indices = Rlgl.LoadVertexBufferElement(null, 4, true);
        Gl.BindBuffer(Gl.ArrayBuffer, _vertices);
        Gl.BindBuffer(Gl.ElementBuffer, _indices);
        Attribute(0, 3, Gl.Float, false, 0);
        Attribute(1, 2, Gl.Float, false, 12);
        Attribute(3, 4, Gl.UnsignedByte, true, 20);
        Gl.BindVertexArray(0);

        static void Attribute(uint place, int numbers, uint type, bool toOne, int offset)
        {
            Rlgl.SetVertexAttribute(place, numbers, (int)type, toOne, sizeof(DrawVertex), offset);
            Rlgl.EnableVertexAttribute(place);
        }
    }

    public void Bind() => Gl.BindVertexArray(_array);

    /// Fresh memory each time: the device may still be drawing from the old.
    public void Fill(ReadOnlySpan<DrawVertex> vertices, ReadOnlySpan<int> indices, uint usage = Gl.StreamDraw)
    {
        Bind();
        Gl.BindBuffer(Gl.ArrayBuffer, _vertices);
        fixed (DrawVertex* data = vertices) Gl.BufferData(Gl.ArrayBuffer, vertices.Length * sizeof(DrawVertex), data, usage);
        fixed (int* data = indices) Gl.BufferData(Gl.ElementBuffer, indices.Length * sizeof(int), data, usage);
    }

    public void Delete()
    {
        Rlgl.UnloadVertexArray(_array);
        Rlgl.UnloadVertexBuffer(_vertices);
        Rlgl.UnloadVertexBuffer(_indices);
    }
}
