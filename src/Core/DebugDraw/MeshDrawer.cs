using Engine;

namespace Core.DebugDraw;

/// A rectangle on the screen.
public sealed partial class MeshDrawer
{
    public DebugMesh Mesh { get; } = new();

    /// None for plain colour.
    public Material? Material { get; private set; }
    public float Timeout { get; private set; }

    public void UpdateTimeout(float dt) => Timeout -= dt;
    public void Clear() => Material = null;
}
