/*
 * Checks particle systems inside a running host: how many particles live, when an effect ends,
 * what stopping does and where particles stay. The tests of effects build one with Effect, let
 * time pass with Run and then read Count, IsPlaying or Reach. The last test needs no frames and
 * evaluates ParticleValue directly.
 */
namespace Engine.Tests.Drawing;

public sealed class ParticleTests : IDisposable
{
    private readonly Host _host = new();

    public void Dispose() => _host.Dispose();

    private static ParticleSystem Effect(Action<ParticleSystem> set) =>
        SceneObject.Build("Effect", null, thing => set(thing.Add<ParticleSystem>())).Get<ParticleSystem>()!;

    private void Run(float seconds)
    {
        // The margin of 0.001 keeps a rounding rest from adding a step, so Run(0.02f) is exactly
        // one step and Run(1) is fifty.
        for (float left = seconds; left > 0.001f; left -= 0.02f) _host.Step(0.02f);
    }

    [Theory]
    [InlineData(100, 0.5f, 1000, 50)]      // as many as live at one time
    [InlineData(100, 10, 30, 30)]          // never more than allowed
    [InlineData(0, 10, 1000, 0)]
    public void The_rate_and_the_life_make_the_number(float rate, float life, int most, int expected)
    {
        // Rate times life gives the steady number: 100 a second for 0.5 seconds is 50. With a life
        // of 10 the one second run here would bring 100, and MaxParticles holds them at 30.
        var effect = Effect(e => (e.Rate, e.Life, e.MaxParticles) = (rate, life, most));
        Run(1);
        Assert.InRange(effect.Count, expected - 2, expected + 2);
    }

    [Fact]
    public void An_effect_that_does_not_loop_ends_with_its_last_particle()
    {
        var effect = Effect(e =>
        {
            (e.Rate, e.Duration, e.Loops, e.Life) = (0, 0.2f, false, 0.5f);
            // 10 at the start, 5 at 0.1 and 5 more at 0.15 make the 20 expected below.
            e.Bursts = [new ParticleBurst(0, 10), new ParticleBurst(0.1f, 5) { Times = 2, Pause = 0.05f }];
        });

        Run(0.02f);
        Assert.Equal(10, effect.Count);
        Run(0.3f);
        Assert.Equal((20, false, true), (effect.Count, effect.IsEmitting, effect.IsPlaying));
        // 0.82 seconds have passed after this, and the last burst, born near 0.15 with a life of
        // 0.5, is over.
        Run(0.5f);
        Assert.False(effect.IsPlaying);

        effect.Play();
        Run(0.02f);
        Assert.Equal(10, effect.Count);
    }

    [Fact]
    public void Stopping_lets_the_rest_fly_unless_it_is_cleared_and_takes_effects_below_along()
    {
        var effect = Effect(e => e.Rate = 100);
        var below = new SceneObject("Below", effect.Transform).Add<ParticleSystem>();
        Run(0.5f);

        effect.Stop();
        Assert.True(effect is { IsEmitting: false, IsPlaying: true } && !below.IsEmitting);

        effect.Stop(clear: true);
        Assert.True(!effect.IsPlaying && below.Count == 0);

        effect.Emit(3);
        Assert.Equal(3, effect.Count);
    }

    [Fact]
    public void Time_that_stands_still_keeps_particles_where_they_are()
    {
        var effect = Effect(e => e.Rate = 100);
        Run(0.5f);
        var (count, reach) = (effect.Count, effect.Reach);

        Clock.Scale = 0;
        Run(0.5f);

        Assert.Equal((count, reach), (effect.Count, effect.Reach));
    }

    [Fact]
    public void Particles_in_the_world_stay_behind_when_the_object_moves_on()
    {
        // Without speed and size, Reach tells only where the particles are, and a life of 10 lets
        // none die meanwhile.
        ParticleSystem Still(bool inWorld) => Effect(e => (e.InWorld, e.StartSpeed, e.Life, e.StartSize) = (inWorld, 0, 10, 0));
        var (world, local) = (Still(true), Still(false));
        Run(0.5f);

        world.Transform.Position = local.Transform.Position = new Vector3(1000, 0, 0);

        Assert.Equal(0, world.Reach.Center.X);
        Assert.Equal(1000, local.Reach.Center.X);
    }

    [Theory]
    [InlineData(0, 2)]
    [InlineData(0.5f, 4)]
    [InlineData(1, 6)]
    public void A_value_lies_between_its_two_ends(float random, float expected)
    {
        Assert.Equal(expected, ParticleValue.Between(2, 6).Evaluate(0.3f, random), 3);
        // Constant curves of 1 and 3, times 2, have the same ends 2 and 6.
        Assert.Equal(expected, ParticleValue.Between(Curve.Constant(1), Curve.Constant(3), 2).Evaluate(0.3f, random), 3);
    }
}
