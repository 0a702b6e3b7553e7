/*
 * Stores timeout and material together, replacing both; the material may be null.
 */
using Engine;

namespace Core.DebugDraw;

public sealed partial class MeshDrawer
{
    public void Setup(float timeout, Material? material) => (Timeout, Material) = (timeout, material);
}
