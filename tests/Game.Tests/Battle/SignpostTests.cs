/*
 * Plays a dungeon run with a joined client and searches the host's scenes for a playing
 * "DangerCircle" effect, then waits for it to stop. The pools template has to be instantiated
 * before the client joins and the fight starts.
 */
using Battles;
using Engine;
using Game.Client;
using Proto;
using static Battles.DungeonRun;

/// Where a heavy blow will land is marked for players, and the mark goes when the blow has fallen.
public class SignpostTests
{
    [Fact]
    public void A_heavy_blow_is_announced_on_the_floor_and_the_mark_fades()
    {
        using var run = new DungeonRun([CharacterTypeId.CorvanGenericPaladin], [[Foe(CharacterTypeId.LargeBrutePig, 4, 5, level: 15)]], heroLevel: 20);
        Assets.LoadNow<Template>("Assets/Startup/Pools").Result!.Instantiate();
        var client = run.Join();
        run.Place();
        run.Fight();

        RootVfx? mark = null;
        Assert.True(run.StepUntil(() => (mark = run.Host.Scenes.FindAll<RootVfx>()
            .FirstOrDefault(effect => effect.IsPlaying() && effect.Name == "DangerCircle")) is not null, 20));
        var sprite = mark!.Object.GetInChildren<SpriteRenderer>()!;
        Assert.InRange(sprite.Color.A, 0.6f, 1);
        var hero = client.Registry.AllCharacters.First(character => character.IsPlayerControlled);
        float health = hero.Hitpoints;

        // The hero's health was read while the mark was playing, so a lower value now means damage
        // taken in between.
        Assert.True(run.StepUntil(() => !mark.IsPlaying(), 5));
        Assert.True(hero.Hitpoints < health, "the blow has fallen");
    }
}
