/*
 * Tells whether any targets have been seen, and draws them for debugging.
 */
namespace Game.Battle;

public sealed partial class TargetSharingComponent
{
    public bool HasAnySeenTargets => _seenTargets.Count > 0;

    public void DebugDraw()
    {
        // The radius swings between 10 and 20.
        foreach (var target in SeenTargets) DebugTools.DrawCircle(target.Position, 15 + 5 * MathF.Sin(2 * Clock.Time), Color.Yellow);
    }
}
