/*
 * Takes the place of the device behind a Painter, so that tests can read the views and draw calls
 * of a frame from lists. Calls that create something only hand out a number, and those that
 * update, delete or read do nothing.
 */
namespace Engine.Tests.Drawing;

/// Stands in for a graphics device and remembers what it was asked to draw.
public sealed class RecordingGraphics : IGraphics
{
    /// <summary>
    /// One counter serves textures, targets and meshes, so no two share a number. The first is 1,
    /// which leaves 0 free for a view without a target.
    /// </summary>
    private int _last;

    public List<View> Views { get; } = [];
    public List<(DrawState State, DrawVertex[] Vertices, int[] Indices)> Draws { get; } = [];
    public bool IsRecording { get; set; } = true;
    public bool SmoothsEdges { get; set; } = true;

    public Vector2Int Size { get; set; } = new(768, 1365);

    public int CreateTexture(Vector2Int size, ReadOnlySpan<Color32> pixels, TextureFilter filter = TextureFilter.Smooth) => ++_last;
    public void UpdateTexture(int texture, RectInt area, ReadOnlySpan<Color32> pixels) { }
    public void DeleteTexture(int texture) { }
    public int CreateTarget(Vector2Int size) => ++_last;
    public void DeleteTarget(int target) { }
    public int CreateMesh(ReadOnlySpan<DrawVertex> vertices, ReadOnlySpan<int> indices) => ++_last;
    public void DeleteMesh(int mesh) { }
    public void Read(int target, RectInt area, Span<Color32> pixels) { }

    public void Begin(in View view)
    {
        if (IsRecording) Views.Add(view);
    }

    public void Draw(ReadOnlySpan<DrawVertex> vertices, ReadOnlySpan<int> indices, in DrawState state)
    {
        // The spans are valid only during the call, so their contents are copied.
        if (IsRecording) Draws.Add((state, vertices.ToArray(), indices.ToArray()));
    }

    public void DrawMesh(int mesh, int firstIndex, int indexCount, in Matrix place, in DrawState state)
    {
        // Only the number of indices is kept; without vertices a mesh adds nothing to Colors.
        if (IsRecording) Draws.Add((state, [], new int[indexCount]));
    }

    /// The colours of all that was drawn, one for each four corners.
    public IEnumerable<Color32> Colors => Draws.SelectMany(draw => draw.Vertices.Chunk(4).Select(corners => corners[0].Color));
}
