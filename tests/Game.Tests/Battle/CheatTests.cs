/*
 * Checks what the cheat flags do to a battle of one hero and one foe. Begin puts a new cheat
 * manager into the scene's registry and toggles the flags before the first step, so they hold from
 * the start.
 */
using Engine;
using Battles;
using Game.Battle;
using Proto;
using static Battles.Fighter;
using Cheats = Game.Battle.CheatManagerGo.StateCheats;

public class CheatTests
{
    private static Battle Begin(Cheats cheats)
    {
        var battle = Battle.With(7, Hero(CharacterTypeId.PellixGenericWizard, 3, 2), Enemy(CharacterTypeId.MagicWizardPig, 3, 5, level: 4));
        battle.Scene.Registry.CheatManager = new SceneObject("Cheats").Add<CheatManagerGo>();
        battle.Scene.Registry.CheatManager.Toggle(cheats);
        return battle;
    }

    [Fact]
    public void Heroes_are_unhurt_and_fell_everybody_with_one_blow()
    {
        using var battle = Begin(Cheats.GodMode | Cheats.OneShotKills);
        float health = battle.Heroes[0].Hitpoints, foe = battle.Enemies[0].Hitpoints;
        // Stops at the foe's first loss of health, so being dead at that moment proves that one
        // blow was enough.
        battle.StepUntil(() => battle.Enemies[0].Hitpoints < foe);
        Assert.True(battle.Enemies[0].IsDead());
        Assert.Equal(health, battle.Heroes[0].Hitpoints);
    }

    [Fact]
    public void Powers_are_always_ready_and_blind_foes_find_nobody()
    {
        // The same battle without cheats shows that the ability isn't ready by itself.
        using var plain = Begin(Cheats.None);
        Assert.False(plain.Heroes[0].IsSpecialAbilityReady());
        plain.Step();
        using var battle = Begin(Cheats.FreeSpecialAbilities | Cheats.Blind);
        Assert.True(battle.Heroes[0].IsSpecialAbilityReady());
        for (int i = 0; i < 70; i++) battle.Step();
        Assert.Null(battle.Enemies[0].TargetFinder.BestFoundTarget);
        // The hero's target proves that 70 steps suffice to find one, so the foe's failure comes
        // from Blind.
        Assert.NotNull(battle.Heroes[0].TargetFinder.BestFoundTarget);
    }
}
