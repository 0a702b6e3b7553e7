/*
 * Copies a mesh to the device once, then draws all of it, its surface or its outlines from one
 * index buffer, sorted so that each part is a single run. The garbage collector ends a buffer's
 * life: the finalizer only queues it in `Unused`, and the next constructor deletes what is queued,
 * on the thread that makes buffers. Making and drawing need a current context and `Gl.Load` done.
 */
using System.Collections.Concurrent;
using Engine.Figures;
using Raylib_cs;

namespace Engine.Desktop;

/// A mesh of solids on the device, for as long as the mesh itself is in use.
internal sealed unsafe class SolidBuffer
{
    private static readonly ConcurrentQueue<SolidBuffer> Unused = [];

    private readonly uint _array, _vertices, _corners;
    private readonly int _count, _surface;      // corners; those of outlines come last

    public SolidBuffer(SolidMesh mesh)
    {
        while (Unused.TryDequeue(out var old)) old.Delete();

        _count = mesh.Corners.Length;
        _array = Rlgl.LoadVertexArray();
        // The vertex array records the element buffer and the attributes set while it is bound, so
        // it is bound first and released last.
        Gl.BindVertexArray(_array);
        fixed (SolidVertex* data = mesh.Vertices) _vertices = Rlgl.LoadVertexBuffer(data, mesh.Vertices.Length * sizeof(SolidVertex), false);
        fixed (int* data = OutlinesLast(mesh, out _surface)) _corners = Rlgl.LoadVertexBufferElement(data, _count * sizeof(int), false);
        Gl.BindBuffer(Gl.ArrayBuffer, _vertices);
        Gl.BindBuffer(Gl.ElementBuffer, _corners);
        // Offsets follow the bytes of `SolidVertex`: three floats take 12, three more reach 24,
        // four bytes reach 28, two floats reach 36.
        Attribute(0, 3, Gl.Float, 0);
        Attribute(1, 3, Gl.Float, 12);
        Attribute(2, 4, Gl.UnsignedByte, 24);
        Attribute(3, 2, Gl.Float, 28);
        Attribute(4, 2, Gl.Float, 36);
        Gl.BindVertexArray(0);

        static void Attribute(uint place, int numbers, uint type, int offset)
        {
            Rlgl.SetVertexAttribute(place, numbers, (int)type, type == Gl.UnsignedByte, sizeof(SolidVertex), offset);
            Rlgl.EnableVertexAttribute(place);
        }
    }

    /// The device may be asked on its own thread only.
    ~SolidBuffer() => Unused.Enqueue(this);

    public void Draw() => Draw(0, _count);
    public void DrawSurface() => Draw(0, _surface);
    public void DrawOutline() => Draw(_surface, _count - _surface);

    private void Draw(int first, int count)
    {
        if (count == 0) return;
        Gl.BindVertexArray(_array);
        // The last argument is an offset in bytes: a run from corner 6 starts at 24.
        Gl.DrawElements(Gl.Triangles, count, Gl.UnsignedInt, (void*)(first * sizeof(int)));
    }

    /// <summary>
    /// Two passes keep the order within each group, and a triangle's first corner decides for all
    /// three. Surface, outline, surface become corners 0 to 5 and 6 to 8, with `surface` = 6. The
    /// corner count must be a multiple of three.
    /// </summary>
    private static int[] OutlinesLast(SolidMesh mesh, out int surface)
    {
        var sorted = new int[mesh.Corners.Length];
        int next = 0;
        Take(isOutline: false);
        surface = next;
        Take(isOutline: true);
        return sorted;

        void Take(bool isOutline)
        {
            for (int i = 0; i < sorted.Length; i += 3)
                if (mesh.Vertices[mesh.Corners[i]].Shade > 0 == isOutline)
                    for (int corner = 0; corner < 3; corner++) sorted[next++] = mesh.Corners[i + corner];
        }
    }

    private void Delete()
    {
        GC.SuppressFinalize(this);
        Rlgl.UnloadVertexArray(_array);
        Rlgl.UnloadVertexBuffer(_vertices);
        Rlgl.UnloadVertexBuffer(_corners);
    }
}
