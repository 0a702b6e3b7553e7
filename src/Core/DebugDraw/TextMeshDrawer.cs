using Engine;

namespace Core.DebugDraw;

/// A text on the screen.
public sealed class TextMeshDrawer
{
    public DebugMesh Mesh { get; } = new();
    public float Timeout { get; private set; }

    /// What it was built from last; empty when that wasn't kept.
    public ReadOnlyString LastText { get; private set; } = ReadOnlyString.Empty;
    public Vector2Int LastPos { get; private set; }

    public void SetLastStringAndPosition(ReadOnlyString text, Vector2Int pos) => (LastText, LastPos) = (text, pos);
    public void SetTimeout(float timeout) => Timeout = timeout;
    public void UpdateTimeout(float dt) => Timeout -= dt;
    public void Clear() => (Timeout, LastText) = (0, ReadOnlyString.Empty);
}
