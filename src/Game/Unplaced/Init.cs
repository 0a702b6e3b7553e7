/*
 * Keeps two debug calls available as empty methods, so calling them has no effect.
 */
namespace Game.App;

public sealed partial class Init
{
    public void ShowDebugKeyAssignments() { }

    public void DebugShowTextures() { }
}
