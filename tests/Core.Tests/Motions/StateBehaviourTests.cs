/*
 * Checks that two behaviours swap a state being entered for a random one from their list. Figure
 * builds a body with them and steps the host, after which the view has its player.
 */
using Engine;
using Engine.Figures;

namespace Core.Tests.Motions;

public sealed class StateBehaviourTests : IDisposable
{
    private readonly Host _host = new();
    public void Dispose() => _host.Dispose();

    private FigurePlayer Figure(Action<SceneObject> with)
    {
        var body = new SceneObject("Odo");
        var view = body.Add<FigureView>();
        view.Figure = Assets.LoadNow<Figure>("figures/cast/odo").Result!;
        // Behaviours go on before the step, so they also catch the state the figure starts in.
        with(body);
        _host.Step(0.01f);
        return view.Player!;
    }

    [Fact]
    public void Entering_a_state_starts_one_of_several()
    {
        Rng.Seed(1);
        List<string> states = ["Attack", "Victory"];
        var player = Figure(body =>
        {
            body.Add<AnimatorRandomBehaviour>(made => (made.State, made.statesNames) = ("Stand", states));
            body.Add<RandomAnimationBehaviour>(made => (made.State, made.statesNames) = ("Taunt", states));
        });
        var seen = new HashSet<string>();
        for (int i = 0; i < 40; i++)
        {
            seen.Add(player.State);
            player.Play(i % 2 == 0 ? "Taunt" : "Stand", fade: 0);
            _host.Step(0.01f);
        }
        // Neither Stand nor Taunt may show up, and over 40 looks both replacements must.
        Assert.Equal(states, seen.Order());
    }
}
