/*
 * Draws a mesh part by part in one of two ways. Small meshes are moved into world space here and
 * handed to the painter, which can join them with others; larger ones stay on the device and are
 * drawn there with the object's matrix. Pick uses the same triangles to give particles a random
 * starting point on the surface.
 */
namespace Engine;

/// Shows a mesh, each of its parts with the material of the same number; the last material serves the rest.
public sealed class MeshRenderer : Renderer, IParticleSurface
{
    private const int FewVertices = 128;      // cheaper to send along with others than alone

    private Material?[] _materials = [];
    private bool _ownsMaterials;

    public Mesh? Mesh { get; set; }

    /// Times the colours of the mesh.
    public Color Color { get; set; } = Color.White;

    /// Solid things hide each other by depth, whatever their order.
    public bool WritesDepth { get; set; }

    public Material?[] SharedMaterials
    {
        get => _materials;
        // Gives up ownership, so the next read of Materials copies the new ones.
        set => (_materials, _ownsMaterials) = (value, false);
    }

    /// Copies for this renderer alone, made when first asked for.
    public Material?[] Materials
    {
        get
        {
            // Copies only once, so changes made to the returned materials last. SharedMaterials
            // returns the copies from then on.
            if (!_ownsMaterials) _materials = Array.ConvertAll(_materials, material => material?.Copy());
            _ownsMaterials = true;
            return _materials;
        }
    }

    public override Sphere Reach
    {
        get
        {
            if (Mesh is not { } mesh) return new Sphere(Transform.Position, 0);
            ref readonly var toWorld = ref Transform.ToWorld;
            var half = mesh.Bounds.Size / 2;
            // The three lengths together reach at least as far as any corner of the box: unscaled
            // halves of 3, 4 and 0 give 7, where the corner is 5 away.
            float radius = toWorld.MultiplyVector(new Vector3(half.X, 0, 0)).Length + toWorld.MultiplyVector(new Vector3(0, half.Y, 0)).Length
                + toWorld.MultiplyVector(new Vector3(0, 0, half.Z)).Length;
            return new Sphere(toWorld.MultiplyPoint3x4(mesh.Bounds.Center), radius);
        }
    }

    public override void Draw(Painter painter, Camera camera)
    {
        if (!Mesh.Exists()) return;
        for (int part = 0; part < Mesh.Parts; part++)
        {
            // Two materials on four parts are used as 0, 1, 1, 1.
            var material = _materials.Length > 0 ? _materials[Math.Min(part, _materials.Length - 1)] : SharedMaterial;
            var state = StateOf(material?.Texture) with { DepthWrite = WritesDepth, Material = material is { IsPlain: false } ? material : null };
            // Counts the vertices of the whole mesh, not of the part, because SendAlong sends them
            // all for each part.
            if (Mesh.Vertices.Length <= FewVertices) SendAlong(painter, state, part);
            else
            {
                // What the painter has gathered must go out first, or this direct call would
                // overtake it.
                painter.Flush();
                var (first, count) = Mesh.Part(part);
                painter.Graphics.DrawMesh(Mesh.DeviceId(painter.Graphics), first, count, Transform.ToWorld,
                    Color == Color.White ? state : state with { Tint = Color });
            }
        }
    }

    public bool Pick(RandomSource random, out Vector3 place, out Vector3 way, out Color32 paint)
    {
        (place, way, paint) = (default, Vector3.Up, Color32.White);
        if (!Mesh.Exists() || Mesh.Parts == 0) return false;
        var triangles = Mesh.Triangles(random.Range(0, Mesh.Parts));
        if (triangles.Length < 3) return false;
        // Lands on the first index of a whole triangle: 12 indices allow 0, 3, 6 and 9.
        int first = random.Range(0, triangles.Length / 3) * 3;
        var (a, b, c) = (Mesh.Vertices[triangles[first]].Position, Mesh.Vertices[triangles[first + 1]].Position, Mesh.Vertices[triangles[first + 2]].Position);
        float u = random.Value, v = random.Value;
        // Folds points beyond the edge from b to c back into the triangle: 0.8 and 0.6 become 0.2
        // and 0.4.
        if (u + v > 1) (u, v) = (1 - u, 1 - v);
        place = Transform.PointToWorld(a + (b - a) * u + (c - a) * v);
        // The order of the corners decides which side this points to.
        way = Transform.VectorToWorld(Vector3.Cross(b - a, c - a)).Normalized;
        paint = Mesh.Vertices[triangles[first]].Color;
        return true;
    }

    private void SendAlong(Painter painter, in DrawState state, int part)
    {
        var from = Mesh!.Vertices;
        var triangles = Mesh.Triangles(part);
        painter.Add(state, from.Length, triangles.Length, out var vertices, out var indices, out int offset);
        ref readonly var toWorld = ref Transform.ToWorld;
        for (int i = 0; i < from.Length; i++) vertices[i] = from[i] with { Position = toWorld.MultiplyPoint3x4(from[i].Position) };
        // Tint only serves meshes on the device, so here the colour goes into the vertices.
        if (Color != Color.White)
            foreach (ref var vertex in vertices) vertex.Color = (Color)vertex.Color * Color;
        // Indices count from the mesh's first vertex, but the painter may hold others before it:
        // with offset 40, index 2 becomes 42.
        for (int i = 0; i < triangles.Length; i++) indices[i] = offset + triangles[i];
    }
}
