/*
 * Drives pooled visual effects through a simulated host and checks when they start, end and come
 * back for reuse. The constructor writes small effect templates, preloads them through a
 * PoolManager and steps the host until they are ready, so each test starts with filled pools.
 * Tests then borrow effects by name with Play, move time on with Run and look at the state of the
 * effect or its handle. xUnit makes a new instance for each test, so the content folder is built
 * and disposed once per test.
 */
using Engine;
using Game.Battle;
using Game.Client;
using Game.Floor;
using static Game.Client.RootVfx;

/// Effects as authored, borrowed from their pools and run through their states.
public sealed class EffectTests : IDisposable
{
    private const string Endless = "Playback = Endless, WaitTime = 0.2";

    private readonly ContentFolder _content;
    private readonly EffectPool _pool = new(null);

    public EffectTests()
    {
        // Each name here must also stand in SerializeEntries below, which is what gets preloaded.
        // The durations are the numbers the tests reckon with, such as 0.5 for Spark.
        _content = new ContentFolder(("Spark.template", Effect("", "SpriteVfx Duration = 0.5")),
            ("Spell.template", Effect("FunctionalRadius = 100", "SpriteVfx AllowSetDiameter = true")),
            ("Aura.template", Effect(Endless, "SpriteVfx Looping = true")),
            ("Timed.template", Effect("Playback = Timed, Duration = 2, RunToEndMode = KillImmediately, InitialDelay = 0.5", "LineVfx")),
            ("Storm.template", Effect(Endless, "ParticleSystem Life = 0.4\n        ParticleSystemVfx")),
            ("Pools.template", """
                /Pools
                    PoolManager PoolEntryCollection = { ExceptionHandle = CustomHandling, SerializeEntries = [{ Id = Spark }, { Id = Spell }, { Id = Aura }, { Id = Timed }, { Id = Storm }] }
                """));
        var pools = Assets.LoadNow<Template>("Pools").Result!.Instantiate<PoolManager>();
        foreach (var entry in pools.PoolEntryCollection.Entries) pools.RequestPreload(entry, null, 2);
        // Preloading goes on over several host steps, so the tests must not borrow before it
        // reports that it is done.
        Assert.True(_content.Host.RunUntil(pools.IsPreloadingDone));
    }

    public void Dispose() => _content.Dispose();

    /// <summary>
    /// The indentation carries the hierarchy: RootVfx sits on the effect and the part's components
    /// on its child. A part with two components, like Storm's, has to bring its own line break and
    /// eight spaces.
    /// </summary>
    private static string Effect(string root, string part) => $"/Effect\n    RootVfx {root}\n    /Part\n        {part}\n";

    private void Run(float seconds)
    {
        // Steps of 0.05 leave a rounding rest in the float, and the 0.001 limit keeps that rest
        // from adding a step: Run(0.4f) makes 8.
        for (float left = seconds; left > 0.001f; left -= 0.05f) _content.Host.Step(0.05f);
    }

    private RootVfx Play(string name, EffectPool.TrackingCategory tracking = EffectPool.TrackingCategory.None) =>
        _pool.TriggerEffect(name, Vector3.Zero, -1, tracking)!;

    [Fact]
    public void An_effect_that_plays_once_returns_to_its_pool_when_its_parts_have_ended()
    {
        var spark = Play("Hulda.Spark");      // a character's own, by its full name
        Run(0.4f);
        Assert.True(spark.IsPlaying());
        // 0.4 + 0.3 = 0.7 seconds in total, past Spark's 0.5.
        Run(0.3f);
        Assert.False(spark.IsPlaying() || spark.Object.ActiveSelf);
        Assert.Same(spark, Play("Spark"));
    }

    [Fact]
    public void Who_had_an_effect_before_does_not_end_it_for_the_next()
    {
        // The conversion to VfxHandle ties the handle to this one run. The same instance is lent
        // out again below, so the old handle must find nothing to act on.
        VfxHandle first = Play("Spark");
        Run(0.7f);
        VfxHandle next = Play("Spark");
        first.RunToEnd();
        first.Stop();
        Assert.Null(first.Playing);
        Assert.NotNull(next.Playing);
    }

    [Theory]
    [InlineData("Aura", 0.3f)]      // fades out
    [InlineData("Storm", 0.5f)]     // its last particles fly on
    public void An_endless_effect_ends_when_it_is_told_to_and_not_at_once(string name, float end)
    {
        var effect = Play(name);
        // Five seconds show that it does not end on its own before RunToEnd is called.
        Run(5);
        effect.RunToEnd();
        Run(0.1f);
        Assert.True(effect.IsPlaying());
        Run(end);
        Assert.False(effect.IsPlaying());
    }

    [Fact]
    public void A_timed_effect_waits_runs_and_ends_by_itself()
    {
        var line = Play("Timed");
        // During the initial delay the root is already under way while its line has not begun.
        Assert.False(line.GetFirstComponentInChildrenCached<LineVfx>()!.IsPlaying());
        // The delay of 0.5 and the duration of 2 make 2.5 seconds: it still plays at 2.4 and is
        // over at 2.7.
        Run(2.4f);
        Assert.True(line.IsPlaying());
        Run(0.3f);
        Assert.False(line.IsPlaying());
    }

    /// <summary>
    /// Sizes are measured against the template's FunctionalRadius of 100. General is a radius and
    /// scales both axes, 50 / 100 = 0.5; Width is measured against the diameter and scales only X,
    /// 80 / 200 = 0.4.
    /// </summary>
    [Theory]
    [InlineData(Parameter.General, 50, 0.5f, 0.5f)]
    [InlineData(Parameter.General, -1, 1, 1)]        // as its template is drawn
    [InlineData(Parameter.Width, 80, 0.4f, 1)]
    public void Callers_say_how_large_an_effect_is_also_before_it_plays(Parameter parameter, float value, float width, float height)
    {
        var spell = _pool.BorrowEffect("Spell")!;
        spell.SetParameter(-1);
        spell.SetParameter(parameter, value);
        spell.Play();
        var scale = spell.GetFirstComponentInChildrenCached<SpriteVfx>()!.Transform.LocalScale;
        Assert.Equal((width, height), (scale.X, scale.Y));
    }

    [Fact]
    public void Effects_are_stopped_by_what_they_belong_to()
    {
        var (arrow, spell, own) = (Play("Aura", EffectPool.TrackingCategory.Projectiles),
            Play("Aura", EffectPool.TrackingCategory.Magic | EffectPool.TrackingCategory.Characters), Play("Storm"));
        // The categories are flags and one in common is enough: the spell carries Magic and
        // Characters and is stopped by Magic alone.
        Assert.Equal(1, _pool.StopTrackedEffects(EffectPool.TrackingCategory.Magic));
        Assert.Equal((true, false, true), (arrow.IsPlaying(), spell.IsPlaying(), own.IsPlaying()));
        own.RunToEnd();
        // Everything also reaches an effect played with None, even one that is just running out,
        // so the arrow and the storm make 2.
        Assert.Equal(2, _pool.StopTrackedEffects(EffectPool.TrackingCategory.Everything));
        Assert.Equal(0, _pool.StopTrackedEffects(EffectPool.TrackingCategory.Everything));
    }

    [Fact]
    public void What_was_turned_and_stretched_comes_back_as_it_was()
    {
        var aura = Play("Aura");
        aura.SetDirection(Vector3.Left);
        // Angles are counted from up, so left is a quarter turn; the comparison is to three
        // decimals.
        Assert.Equal(90, aura.Transform.LocalAngles.Z, 3);
        aura.Transform.LocalScale = Vector3.One * 3;
        aura.Stop();
        // Getting the same instance back matters here, as a fresh one would have an untouched
        // transform anyway.
        Assert.Same(aura, Play("Aura"));
        Assert.Equal((Vector3.One, Quaternion.Identity), (aura.Transform.LocalScale, aura.Transform.LocalRotation));
    }

    [Fact]
    public void What_nobody_has_made_is_none()
    {
        Assert.Null(_pool.BorrowEffect("Nothing"));
        Assert.Null(_pool.TriggerEffect(GlobalEffectId.CharacterHeal, Vector3.Zero, -1, EffectPool.TrackingCategory.None));
        Assert.Null(_pool.BorrowEffect(""));
    }

    [Fact]
    public void Running_effects_allocate_nothing()
    {
        for (int i = 0; i < 4; i++) Play(i % 2 == 0 ? "Aura" : "Storm", EffectPool.TrackingCategory.Magic);
        // A second of running first lets the effects start and their buffers grow, so that only
        // the steady state is measured.
        Run(1);
        Assert.Equal(0, Garbage.Of(() =>
        {
            _content.Host.Step(0.02f);
            _pool.Update();
        }, times: 100));
    }
}
