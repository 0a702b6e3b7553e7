/*
 * Checks how floating texts wait, rise, fade, replace one another and keep apart. Two templates
 * supply the label and a manager with two presets: "late" runs on unscaled time after a delay, and
 * "damage_enemy_normal" is the one damage numbers use here. Tests show texts, step the host and
 * read the active labels under the manager's canvas.
 */
using Engine;
using Engine.Ui;
using Game.Battle;
using Game.Ui;

public sealed class FloatingTextTests : IDisposable
{
    private readonly ContentFolder _content = new(
        ("text.template", "/Text\n    UiRect\n    Label\n    TolvenarkFloatingText Text = ."),
        ("texts.template", """
            /Texts
                TolvenarkFloatingTextManager
                    Settings =
                        PoolSettings = [{ Template = text, PoolPreloadedCount = 1 }]
                        Presets =
                            - Id = late, Template = text, Color = #FF0000, UnscaleTimeMode = true
                                Animation = { Delay = { Min = 0.5, Max = 0.5 }, AlphaAnim = { Curve = [0 1, 1 0] }, PositionY = { Curve = [0 0, 1 100] } }
                            - Id = damage_enemy_normal, Template = text
                                Animation = { Duration = 1, Scale = 1, AlphaAnim = { Curve = [0 1, 0.5 1, 1 0] }, PositionY = { Curve = [0 0, 1 100] } }
            """));

    private readonly TolvenarkFloatingTextManager _texts;

    public FloatingTextTests()
    {
        _texts = Assets.LoadNow<Template>("texts").Result!.Instantiate<TolvenarkFloatingTextManager>();
        _content.Host.Step(0);
    }

    public void Dispose() => _content.Dispose();

    /// <summary>
    /// Labels resting in the pool are inactive and are left out; a text still in its delay is
    /// active, with its label disabled.
    /// </summary>
    private List<Label> Shown => [.. _texts.DefaultCanvas.Object.GetAllInChildren<Label>().Where(label => label.Object.IsActive)];

    [Fact]
    public void A_text_waits_then_rises_and_fades_while_the_game_stands_still()
    {
        Clock.Scale = 0;
        _texts.ShowText("late", Vector3.Zero, "Hello");
        // Half of the delay of 0.5 seconds.
        _content.Host.Step(0.25f);
        Assert.False(Assert.Single(Shown).Enabled);
        _content.Host.Step(0.25f);
        // Half a second after the delay the curves are halfway: alpha from 1 to 0 gives 0.5, and
        // height from 0 to 100 gives 50.
        _content.Host.Step(0.5f);
        _content.Host.Step(0);
        var text = Assert.Single(Shown);
        Assert.Equal((true, 0.5f, 50f), (text.Enabled, MathF.Round(text.Get<CanvasGroup>()!.Alpha, 2), MathF.Round(text.Transform.LocalPosition.Y)));
        Assert.Equal(Color.Red, text.Color);
        _content.Host.Step(0.5f);
        Assert.Empty(Shown);
    }

    [Fact]
    public void A_text_takes_the_place_of_the_last_one_with_its_id()
    {
        _texts.ShowText("late", Vector3.Zero, "first", "id");
        // The same id replaces the first text, so one label stays. The text without an id below
        // needs a second label, though the pool was preloaded with one.
        _texts.ShowText("late", Vector3.Zero, "second", "id");
        Assert.Equal("second", Assert.Single(Shown).Text);
        _texts.ShowText("late", Vector3.Zero, "other");      // one more than was made ahead
        Assert.Equal(2, Shown.Count);
    }

    [Fact]
    public void Numbers_that_come_together_stand_above_one_another_until_the_first_fades()
    {
        Show(73);
        _content.Host.Step(0.1f);
        Show(1164);
        _content.Host.Step(0);
        var places = Shown.ConvertAll(text => text.Transform.LocalPosition.Y);
        // The gap must be at least the text size, or the numbers would overlap.
        Assert.True(places[1] - places[0] >= Shown[0].Size, $"{places[0]} and {places[1]}");

        // The first number is now 0.8 seconds old, past the 0.5 at which its alpha curve begins to
        // fall, so it no longer pushes a new one up.
        _content.Host.Step(0.7f);
        Show(9);
        _content.Host.Step(0);
        Assert.Equal(0, Shown[^1].Transform.LocalPosition.Y);
    }

    [Fact]
    public void A_number_passes_all_that_are_in_its_way()
    {
        Show(1);
        float size = Shown[0].Size;
        // Outlasts the duration of 1 second, so the number shown only to learn the size is gone.
        _content.Host.Step(2);
        // The second fits below the first, with 1.5 sizes between them. The third can't stay at 0,
        // and one size up it would be only half a size below the first, so it has to pass both.
        foreach (float height in new[] { 1.5f * size, 0, 0 }) Show(1, height);
        _content.Host.Step(0);
        var places = Shown.Select(text => text.Transform.LocalPosition.Y).Order().ToList();
        // Sorted by height, each neighbouring pair must be at least one size apart.
        Assert.All(places.Zip(places.Skip(1)), pair => Assert.True(pair.Second - pair.First >= size, $"{pair}"));
    }

    private void Show(int number, float height = 0) => _texts.ShowDamageText(new Vector3(0, height, 0), number, CharacterGo.UiOwnerAttitude.Hostile,
        CharacterGo.DamageTextType.Damage, false);
}
