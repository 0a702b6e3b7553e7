/*
 * Draws the course, place, shooter and path width of projectiles in flight; those still waiting to
 * be fired are left out.
 */
namespace Game.Battle;

/// Draws projectiles for developers.
public sealed partial class Projectiles
{
    public void DebugDraw()
    {
        foreach (var unit in _activeProjectiles) DebugDrawProjectile(unit, Color.Yellow);
    }

    public static void DebugDrawProjectile(ProjectileUnit unit, Color color)
    {
        DebugTools.DrawArrow(unit.start, unit.lastTargetPos, 10, color);
        DebugTools.DrawCircle(unit.pos, 8, color);
        DebugTools.Draw2DCross(unit.pos, 8, color);
        if (unit.startGo.Exists()) DebugTools.DrawLine(unit.pos, unit.startGo.Position, color);
        // The width is a diameter, halved here just as in the hit test.
        if (unit.flightPathWidth > 0) DebugTools.DrawCircle(unit.pos, unit.flightPathWidth / 2, Color.White);
    }
}
