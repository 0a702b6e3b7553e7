/*
 * Checks what a client draws for characters of a running battle, by reading the state of their
 * figures instead of pixels. The constructor starts a run, lets a client scene watch it and steps
 * until the hero and the crate have their figures. The tests then call the client character's
 * Renderer and step the run, as fades, flashes and lifting take several steps. Each test gets a
 * new instance and so a run of its own.
 */
using Battles;
using Engine;
using Engine.Figures;
using Game.Battle;
using Game.Client;
using Game.Ui;
using Proto;
using static Battles.DungeonRun;

/// Characters as a player's client shows them: real figures, without a window.
public sealed class CharacterRendererTests : IDisposable
{
    private const CharacterTypeId Odo = CharacterTypeId.CorvanGenericPaladin, Crate = CharacterTypeId.WoodenScaffoldHeight1;

    private readonly DungeonRun _run = new([Odo], [[Foe(CharacterTypeId.ShieldlessPig, 4, 10), Foe(Crate, 2, 8)]]);
    private readonly ClientLevelScene _client;

    public CharacterRendererTests()
    {
        foreach (var figure in (string[])["odo", "crate", "nestabel"]) Engine.Assets.LoadNow<Figure>("figures/cast/" + figure);      // no waiting
        new SceneObject("Floor").Add<RoomView>().Transform.LocalAngles = new Vector3(-90, 0, 0);
        _client = _run.Watch();
        Assert.True(_run.StepUntil(() => _client.IsAsyncInitComplete() == SceneRoot.InitCompleteResult.Ready, 20), _run.Faults);
        _run.Place();
        // A character can be known to the client before its figure is loaded, so both are waited
        // for; the tests use Renderer without asking again.
        Assert.True(_run.StepUntil(() => Find(Odo) is { Renderer: { } look } && look.IsDataLoaded() && Find(Crate)?.Renderer?.IsDataLoaded() == true, 20));
        _run.Step(10);
    }

    public void Dispose() => _run.Dispose();

    /// <summary>
    /// Searches the client's characters, not those of the run: only the former are asked for a
    /// Renderer here.
    /// </summary>
    private CharacterGo? Find(CharacterTypeId type) => _client.Registry.AllCharacters.Find(character => character.Exists() && character.TypeId == type);

    private static FigureView FigureOf(CharacterGo character) => character.Object.GetInChildren<FigureView>(true)!;

    [Fact]
    public void A_figure_does_what_the_character_is_told()
    {
        var hero = Find(Odo)!;
        var figure = FigureOf(hero);
        hero.Renderer!.SetPose(AnimationId.Attack, null, true);
        Assert.Equal("Attack", figure.Player!.State);
        Assert.True(hero.Renderer.GetAttachmentWorldTransform("head", out var head, out _));
        Assert.InRange(head.Z, -320, -100);        // height leads towards the viewer
        // An attachment the figure doesn't have is answered with false, not with an exception.
        Assert.False(hero.Renderer.GetAttachmentWorldTransform("tail", out _, out _));
    }

    [Fact]
    public void Looks_fade_and_only_one_shows()
    {
        var hero = Find(Odo)!;
        var (look, figure) = (hero.Renderer!, FigureOf(hero));
        look.Frozen = true;
        // Looks blend in over several steps; 20 are enough to reach the full tint.
        _run.Step(20);
        Assert.Equal(FigureLook.Frozen.Tint.W, figure.Look.Tint.W, 2);
        Assert.Equal(0, figure.Player!.Speed);

        look.Ghostly = true;
        // Holds at once, before any step: setting one look clears the other, and only the picture
        // lags behind.
        Assert.False(look.Frozen);
        _run.Step(20);
        Assert.Equal(FigureLook.Ghostly.Fade, figure.Look.Fade, 2);

        look.Ghostly = false;
        _run.Step(3);
        // After 3 steps the figure must still be on its way back, so a look that jumps would fail
        // here. After 10 more it has to equal the plain look exactly.
        Assert.InRange(figure.Look.Fade, 0.6f, 0.95f);
        _run.Step(10);
        Assert.Equal(FigureLook.Plain, figure.Look);
    }

    [Fact]
    public void A_hit_flashes_unless_it_kills()
    {
        var hero = Find(Odo)!;
        // The last argument is 0 for the hit that kills and 0.5 below for one that is survived;
        // only the latter may flash.
        hero.Renderer!.TriggerHitImpact(new Vector3(1, 1, 0), 1, 0);
        _run.Step();
        Assert.Equal(0, FigureOf(hero).Look.Flash.W);
        hero.Renderer.TriggerHitImpact(new Vector3(1, 1, 0), 1, 0.5f);
        _run.Step();
        Assert.True(FigureOf(hero).Look.Flash.W > 0.2f);
        _run.Step(30);
        Assert.Equal(0, FigureOf(hero).Look.Flash.W);
    }

    [Fact]
    public void A_held_hero_hangs_above_the_floor_and_comes_back()
    {
        var hero = Find(Odo)!;
        // The lift is on the model's parent, and up is negative Z, hence the minus.
        float Height() => -hero.Object.GetInChildren<CharacterModel>()!.Transform.Parent!.LocalPosition.Z;
        hero.Renderer!.EnablePickUpPhysics(270, 80);
        _run.Step(20);
        Assert.Equal(80, Height(), 1);
        hero.Renderer.DisablePickUpPhysics();
        _run.Step(20);
        Assert.Equal(0, Height());
        // The model's own place is checked apart from its parent's, as an offset left there would
        // not show in Height.
        Assert.Equal(Vector3.Zero, hero.Object.GetInChildren<CharacterModel>()!.Transform.LocalPosition);
    }

    [Fact]
    public void A_scaffold_loses_boards_and_breaks_in_the_end()
    {
        var crate = Find(Crate)!;
        var figure = FigureOf(crate);
        var pieces = figure.Figure!.Joints;
        // A piece counts as loose once the player tracks it separately from the figure.
        int Loose() => pieces.Count(piece => figure.Player!.FindLoose(piece) is not null);

        crate.Renderer!.TriggerHitImpact(crate.Position3D + new Vector3(100, 0, -50), 1, 0.5f);
        // The part that stays is rounded down: of 10 pieces 7 stay and 3 come loose.
        Assert.Equal(pieces.Count - (int)(0.75f * pieces.Count), Loose());
        crate.Renderer.SetPose(AnimationId.Death, null, false);
        // Death loosens the rest at once, before any step.
        Assert.Equal(pieces.Count, Loose());
        Watch(70);
        // Height is Y in the figure's own space, not Z as in the scene.
        Assert.All(pieces, piece => Assert.InRange(figure.Player!.FindLoose(piece)!.Position.Y, -1, 60));       // on the floor
        Watch(200);
        // The pieces shrink to nothing but are still found, so the size is what tells that they
        // are gone.
        Assert.All(pieces, piece => Assert.Equal(0, figure.Player!.FindLoose(piece)!.Size));

        // Figures move as far as somebody looks.
        void Watch(int steps)
        {
            for (int i = 0; i < steps; i++)
            {
                _run.Step();
                // Asking for a point makes the figure catch up with the time passed; with steps
                // alone the pieces would not fall.
                figure.Point("feet");
            }
        }
    }

    [Fact]
    public void Standing_figures_cost_no_memory()
    {
        var characters = _client.Registry.AllCharacters;
        // Lets everything that happens only at the beginning settle, so that just the updates of
        // standing figures are measured.
        _run.Step(100);
        Assert.Equal(0, Garbage.Of(() =>
        {
            foreach (var character in characters) character.Renderer?.Update();
        }, times: 100));
    }
}
