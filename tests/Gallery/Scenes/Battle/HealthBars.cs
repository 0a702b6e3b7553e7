/*
 * Draws health bars over invisible characters in three rows of three, with a fourth row for
 * special states. Add creates a character and its bar, gives the bar starting values and stores
 * it, and Open then alters some of the returned bars. Visit hits the first one and compares
 * pictures of its place.
 */
using Engine;
using Game.Battle;
using Game.Client;
using static Game.Battle.CharacterGo;

namespace Gallery;

/// What stands over the heads in a battle: by kind, side and look; hurt, armoured, charging, ready, and with what ails them.
public sealed class HealthBars : IGalleryScene
{
    private const float Full = 1000;

    private readonly List<HealthBar> _bars = [];

    public void Open(Host host)
    {
        Stage.FlatCamera(host, new Color(0.66f, 0.6f, 0.48f));
        int row = 0;
        foreach (var (who, attitude, look, charges) in new[]
        {
            (UiOwnerTypes.Hero, UiOwnerAttitude.Friendly, UiSpecialGfx.None, true), (UiOwnerTypes.Normal, UiOwnerAttitude.Hostile, UiSpecialGfx.None, false),
            (UiOwnerTypes.Normal, UiOwnerAttitude.Hostile, UiSpecialGfx.Armored, true),
        })
        {
            int column = 0;
            foreach (var kind in new[] { CharacterDef.HealthBarKind.Short, CharacterDef.HealthBarKind.Normal, CharacterDef.HealthBarKind.Long })
                Add(130 + 250 * column, 1250 - 110 * row, 0.9f - 0.3f * column++, HealthBarConfig.Create(3, who, attitude, look, kind, 0, 1, charges, false));
            // The rows lie at heights 1250, 1140 and 1030, and the extra bars follow at 880.
            row++;
        }
        var hero = HealthBarConfig.Create(3, UiOwnerTypes.Hero, UiOwnerAttitude.Friendly, UiSpecialGfx.None, CharacterDef.HealthBarKind.Normal, 0, 1,
            true, false);
        // Health stays at the 700 that Add has already set from 0.7. What changes is the second
        // pair, which is zero on the other bars.
        Add(130, 880, 0.7f, hero).UpdateProgress(700, Full, 300, 400);
        var ready = Add(380, 880, 0.8f, hero);
        ready.SetAttackProgressBar(1);
        ready.SetSpecialReadyGlowVisible(true);
        // The side effects are flags, so two of them are joined into one value.
        Add(630, 880, 0.3f, hero).UpdateSideEffect(Game.Battle.CombatMaths.SideEffectId.Slowed | Game.Battle.CombatMaths.SideEffectId.Protected);
    }

    /// <summary>
    /// Setup comes before the values, which are shown according to the config. Health is a share of
    /// Full, so 0.9 becomes 900 of 1000.
    /// </summary>
    private HealthBar Add(float x, float y, float health, HealthBarConfig config)
    {
        var character = new SceneObject("Character").Transform;
        character.Position = new Vector3(x, y, 300);
        var bar = HealthBar.CreateFor(character)!;
        bar.Transform.LocalAngles = Vector3.Zero;
        bar.Setup(config);
        bar.UpdateProgress(health * Full, Full, 0, 0);
        bar.SetAttackProgressBar(0.6f);
        _bars.Add(bar);
        return bar;
    }

    public void Visit(Visitor visitor)
    {
        // Spans x 60 to 200 and y 1210 to 1290, centred on the first bar at (130, 1250). Bars
        // added in another order would need another rectangle.
        var field = new Rect(60, 1210, 140, 80);
        visitor.Wait(5);
        var before = visitor.Look();
        _bars[0].UpdateProgress(100, Full, 0, 0);
        // Taken right after the drop from 900 to 100, and used twice: against the picture before
        // it, and against a later one in which the lost part has shrunk.
        var hit = visitor.Look();
        visitor.Expect(hit.Difference(before, field) > 0.001f, "a hit is seen at once");
        visitor.Wait(20);
        visitor.Expect(visitor.Look().Difference(hit, field) > 0.001f, "what was lost dwindles");

        visitor.Wait(120);
        visitor.Expect(Garbage.Of(() => visitor.Wait(), times: 60) == 0, "nothing costs memory while nothing changes");
    }
}
