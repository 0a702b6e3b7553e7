namespace Engine;

/// The one way from the layer to a graphics device. The window's assembly implements it; tests record what arrives.
public interface IGraphics
{
    /// Of the window, in pixels.
    Vector2Int Size { get; }

    GraphicsDevice? Device => null;

    /// What the device has of its own, in MiB; 0 where the driver doesn't tell.
    int Memory => 0;

    /// Edges of solids come out smooth in the window. Without a graphics card that would take too long.
    bool SmoothsEdges => true;

    /// Straight alpha, rows from the top.
    int CreateTexture(Vector2Int size, ReadOnlySpan<Color32> pixels, TextureFilter filter = TextureFilter.Smooth);
    void UpdateTexture(int texture, RectInt area, ReadOnlySpan<Color32> pixels);
    void SetFilter(int texture, TextureFilter filter) { }
    void DeleteTexture(int texture);

    /// Grows when its pixels change.
    int VersionOf(int texture) => 0;

    /// A texture that can be drawn into, with depth.
    int CreateTarget(Vector2Int size);
    void DeleteTarget(int target);

    /// For a finished picture: it stays smooth where it is shown smaller than it was drawn.
    void Soften(int target) { }

    /// What follows is seen so, until the next call.
    void Begin(in View view);

    /// Triangles in world space with one state; `indices` counts from the first of `vertices`.
    void Draw(ReadOnlySpan<DrawVertex> vertices, ReadOnlySpan<int> indices, in DrawState state);

    /// Geometry that is uploaded once, and drawn anywhere.
    int CreateMesh(ReadOnlySpan<DrawVertex> vertices, ReadOnlySpan<int> indices);
    void DeleteMesh(int mesh);
    void DrawMesh(int mesh, int firstIndex, int indexCount, in Matrix place, in DrawState state);

    /// The pixels of the window (target 0) or of a target, rows from the top.
    void Read(int target, RectInt area, Span<Color32> pixels);
}

/// How a texture is read between its pixels, and beyond its edges.
public enum TextureFilter { Smooth, Pixels, Repeating }

public enum Blend { Normal, Add, Multiply, Screen, Opaque }

public record struct DrawVertex(Vector3 Position, Vector2 Uv, Color32 Color);

/// How triangles are drawn. Equal neighbours go out in one call.
public record struct DrawState
{
    public int Texture;              // 0: plain white
    public Blend Blend;
    public RectInt? Clip;            // pixels of the target, from the lower left
    public bool DepthTest, DepthWrite;
    public Material? Material;       // null: the texture times the vertex colour
    public Color32? Tint;            // of meshes that are on the device already; null leaves their colours
}

public record struct View
{
    public int Target;               // 0: the window
    public RectInt Area;             // pixels, from the lower left
    public Matrix ToEye, Projection;
    public Color? Clear;             // null keeps the picture
    public bool ClearDepth;
}
