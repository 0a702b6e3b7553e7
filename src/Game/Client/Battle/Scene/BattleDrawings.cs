/*
 * Draws the inner state of the server's battle over the scene: triggers, projectiles, collision,
 * the maps of cells, characters, magic and squads. The switches in DebugGlobals are read at each
 * call, so turning one on shows in the next picture. Data comes from the server's scene, apart
 * from the crosses for the client's copies of the characters.
 */
using Game.Battle;
using Game.Floor;
using static Game.Battle.GridSpaceTools;

namespace Game.Client;

/// What the battle's server knows, over those whom it is about, as far as a developer has switched it on.
public static class BattleDrawings
{
    private const float Tallest = 4;      // altitude and appeal of a cell at which its colour is full

    /// Each frame, for the next picture.
    public static void Draw(ServerLevelScene battle)
    {
        // Asked without a switch here, as are the level's triggers and, further down, brains and
        // grid movement.
        battle.Combat.DebugDraw();
        battle.LevelGo.LevelTriggers?.DebugDraw();
        if (DebugGlobals.ShowProjectiles) battle.LevelGo.Projectiles.DebugDraw();
        if (DebugGlobals.ShowCollisionWorld) battle.LevelGo.Collision.DebugDrawCollisionWorld(battle.LevelGo.SceneOffset, true);
        DrawCells(battle.LevelGo);
        // The dead and the inactive get no drawings of their own.
        foreach (var character in battle.Registry.AllCharacters)
            if (character.IsActiveAndNotDead()) Draw(character);
        if (DebugGlobals.ShowMagic)
            foreach (var magic in battle.Registry.AllMagic) magic.DebugDraw();
        // Lines run from the squad's centre to its members, the dead included, in red. Without a
        // director there are no squads.
        if (DebugGlobals.ShowSquadState)
            foreach (var squad in battle.Director?.GetAllSquads() ?? [])
                foreach (var member in squad.Members)
                    DebugTools.DrawLine(squad.SquadCenterPosition, member.Position, member.IsDead() ? Color.Red : Color.Green);
        // Drawn where the client has them: the gap to the server's yellow cross for the same
        // character shows how far the two are apart.
        if (DebugGlobals.ShowClientMovement && ClientLevelScene.FindCurrentClientScene() is { } client)
            foreach (var copy in client.Registry.AllCharacters) DebugTools.Draw2DCross(copy.Position, 16, Color.Magenta);
    }

    private static void Draw(CharacterGo character)
    {
        var place = character.Position;
        if (DebugGlobals.ShowTargets) character.TargetFinder.DebugDraw();
        if (DebugGlobals.ShowMagic && character.CurrentAct is AttackActBase act) act.DebugDraw();
        if (DebugGlobals.ShowFacingDirection) DebugTools.DrawArrow(place, place + character.Forward * 40, 8, Color.White);
        // Unlike the facing arrow, which is Forward times 40, this one isn't scaled: it grows with
        // the speed.
        if (DebugGlobals.ShowLocomotion) DebugTools.DrawArrow(place, place + character.GetVelocity(), 8, Color.Green);
        if (DebugGlobals.ShowGridBasedCharacterPositions) DebugTools.Draw2DCross(place, 12, Color.Yellow);
        if (DebugGlobals.ShowGridBasedCharacterOccupancy)
            DebugDrawGridSpaceRect(character.LocatedGridSpaceShape.GetBoundingRect(), Color.Yellow, DebugDrawFillType.None);
        character.CurrentBrain?.DebugDraw();
        character.GridBasedMovementAct?.DebugDraw();
    }

    /// Who has booked which cells of the room, and what they are worth.
    private static void DrawCells(LevelGo level)
    {
        // Maps that the level doesn't have are skipped. Different fills and colours keep several
        // apart when they lie on the same cells.
        if (DebugGlobals.ShowCombatPositionBookingMap) level.CombatPositionBookings?.DebugDraw();
        if (DebugGlobals.ShowTempOccupancyBookingMap) level.TempOccupancyBookings?.DebugDraw(DebugDrawFillType.Cross, Color.Cyan);
        if (DebugGlobals.ShowPermOccupancyBookingMap) level.PermanentOccupancyBookings?.DebugDraw(DebugDrawFillType.CrossHatch, Color.Red);
        if (DebugGlobals.ShowMovementTargetBookingMap) level.MovementTargetBookings?.DebugDraw(DebugDrawFillType.Circle, Color.Green);
        // Altitude 1 gives an alpha of 0.25, altitude 4 gives 1.
        if (DebugGlobals.ShowAltitudeMap) level.AltitudeMap?.DebugDraw(DebugDrawFillType.None, static altitude => Color.White.WithAlpha(altitude / Tallest));
        // The sign picks the colour and the amount its strength: -2 is red at alpha 0.5, 4 is
        // green at 1.
        if (DebugGlobals.ShowCombatDesirability)
            level.CombatDesirabilityMap?.DebugDraw(DebugDrawFillType.Diamond,
                static appeal => (appeal < 0 ? Color.Red : Color.Green).WithAlpha(MathF.Abs(appeal) / Tallest));
    }
}
