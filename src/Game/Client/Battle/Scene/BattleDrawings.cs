using Game.Battle;

namespace Game.DevTools;

/// What the battle's server knows, over those whom it is about, as far as a developer has switched it on.
public static class BattleDrawings
{
    /// Each frame, for the next picture.
    public static void Draw(ServerLevelScene battle)
    {
        battle.Combat.DebugDraw();
        battle.LevelGo.LevelTriggers?.DebugDraw();
        if (!DebugGlobals.ShowTargets && !DebugGlobals.ShowMagic && !DebugGlobals.ShowGridBasedFightingBrain && !DebugGlobals.ShowGridBasedCharacterMovement) return;
        foreach (var character in battle.Registry.AllCharacters)
        {
            if (!character.IsActiveAndNotDead()) continue;
            if (DebugGlobals.ShowTargets) character.TargetFinder.DebugDraw();
            if (DebugGlobals.ShowMagic && character.CurrentAct is AttackActBase act) act.DebugDraw();
            character.CurrentBrain?.DebugDraw();
            character.GridBasedMovementAct?.DebugDraw();
        }
        if (!DebugGlobals.ShowMagic) return;
        foreach (var magic in battle.Registry.AllMagic) magic.DebugDraw();
    }
}
