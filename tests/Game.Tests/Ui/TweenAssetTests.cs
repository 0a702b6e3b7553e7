/*
 * Checks how authored movements play on an object. Each test writes a small template as text,
 * instantiates it from a made-up content folder and steps that folder's host by half seconds. The
 * movements name no duration and are halfway after one such step, so the expected positions are
 * simple halves.
 */
using Engine;
using Game.Ui;

public sealed class TweenAssetTests
{
    /// An object that plays what is authored for it.
    private static (ContentFolder Content, TweenTarget Target) Play(string authored)
    {
        // The authored text becomes part of a single template line. The folder is returned along
        // with the target because the caller needs its host and has to dispose it.
        var content = new ContentFolder(("box.template", $"/Box\n    TweenTarget {authored}"));
        return (content, Assets.LoadNow<Template>("box").Result!.Instantiate<TweenTarget>());
    }

    [Fact]
    public void Movements_follow_one_another_as_authored_and_begin_anew()
    {
        // Line endings are turned into spaces, since the whole value has to fit on the target's
        // line. The disabled element must leave no trace of its 99, and the joined scale runs
        // alongside the first movement.
        var (content, target) = Play("""
            Tween = ComposedTweenAsset { Id = all, Elements = [
            { TweenAsset = TransformTweenAnimationAsset { Id = there, AnimationType = LocalMove, EndValueV3 = 10 0 0, EaseType = Linear } },
            { Disabled = true, TweenAsset = TransformTweenAnimationAsset { AnimationType = LocalMove, EndValueV3 = 99 0 0 } },
            { AddMethod = Join, TweenAsset = TransformTweenAnimationAsset { AnimationType = Scale, OptionalBool0 = true, EndValueFloat = 3, EaseType = Linear } }] }
            """.ReplaceLineEndings(" "));
        using (content)
        {
            for (int i = 0; i < 2; i++)
            {
                content.Host.Step(0.5f);
                // Halfway, the position is 10 / 2 = 5 and the scale, going from 1 to 3, is 2.
                Assert.Equal((5f, 2f), (target.Transform.LocalPosition.X, target.Transform.LocalScale.X));
                // The second round must give the same numbers, so a restart begins at the authored
                // start and not at the 5 reached so far.
                target.Restart();
            }
            Assert.Equal("there", target.FirstTweenById<TransformTweenAnimationAsset>("there")?.Id);
            Assert.Null(target.FirstTweenById<TweenAsset>("nowhere"));
            // An unknown id gives null, but a known id of another type throws.
            Assert.Throws<InvalidCastException>(() => target.FirstTweenById<PulseScaleTweenAsset>("there"));
        }
    }

    [Fact]
    public void A_movement_can_come_from_its_end()
    {
        var (content, target) = Play("Tween = TransformTweenAnimationAsset { AnimationType = LocalMove, EndValueV3 = 8 0 0, IsFrom = true, IsRelative = true, EaseType = Linear }, PlayOnAwake = false");
        using (content)
        {
            content.Host.Step(0.5f);
            // The object stands at its far end before anything plays; a step without Play must not
            // move it.
            Assert.Equal((8f, false), (target.Transform.LocalPosition.X, target.IsPlaying));
            target.Play();
            content.Host.Step(0.5f);
            // Played, it runs from 8 back to 0 and is at 4 halfway.
            Assert.Equal(4f, target.Transform.LocalPosition.X);
        }
    }

    [Fact]
    public void A_movement_from_its_end_can_be_played_again_and_again_with_those_below()
    {
        const string FromEnd = "TransformTweenAnimationAsset { AnimationType = LocalMove, EndValueV3 = 8 0 0, IsFrom = true, IsRelative = true, EaseType = Linear }";
        // The lid neither plays nor builds its movement on its own, so it moves only through the
        // link from the box.
        using var content = new ContentFolder(("box.template",
            $"/Box\n    TweenTarget Tween = {FromEnd}, LinkChildTweenTargets = true\n    /Lid\n        TweenTarget Tween = {FromEnd}, PlayOnAwake = false, CreateTweenOnAwake = false"));
        var box = Assets.LoadNow<Template>("box").Result!.Instantiate<TweenTarget>();
        // Repeating shows that the relative offset does not add up: each round starts at 8 and
        // ends at 0.
        for (int i = 0; i < 3; i++)
        {
            content.Host.Step(0.5f);
            Assert.Equal((4f, 4f), (box.Transform.LocalPosition.X, box.Transform.Children[0].LocalPosition.X));
            content.Host.Step(0.5f);
            Assert.Equal((0f, false), (box.Transform.LocalPosition.X, box.IsPlaying));
            box.Restart();
            // The restart puts the box back at its far end at once, before any step.
            Assert.Equal((8f, true), (box.Transform.LocalPosition.X, box.IsPlaying));
        }
    }
}
