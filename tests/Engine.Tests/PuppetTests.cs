/*
 * Plays motions read from JSON on small trees of objects and steps the host by fixed times, then
 * looks at the pose, at what was told and at which motion is playing. A motion names its parts,
 * such as "lid", and the tests build child objects of those names before the first step.
 */
using Engine;

public class PuppetTests
{
    /// <summary>
    /// "open" turns the lid evenly from 0 to 90 in one second. Its event "wide" sits exactly on the
    /// end, where it could get lost; "shine" holds 90 and loops.
    /// </summary>
    private const string Chest = """
        {
          "open": { "seconds": 1, "events": [{ "at": 0.5, "name": "pop" }, { "at": 1, "name": "wide" }], "parts": { "lid": [{ "at": 0 }, { "at": 1, "turn": 90, "ease": "Linear" }] } },
          "shine": { "seconds": 0.5, "loop": true, "parts": { "lid": [{ "at": 0, "turn": 90 }] } }
        }
        """;

    [Fact]
    public void A_queued_motion_follows_the_end_of_the_one_before()
    {
        using var host = new Host();
        var chest = new SceneObject("chest");
        var lid = new SceneObject("lid", chest.Transform).Transform;
        var puppet = chest.Add<Puppet>(p => p.Motions = PuppetMotions.Read("chest.motions", Chest));
        var told = new List<string>();
        puppet.Happened += (_, name) => told.Add(name);
        puppet.Play("open", ended: () => told.Add("end"));
        puppet.Queue("shine");
        host.Step(0.5f);
        // Half of the second has passed, so half of the 90 degrees.
        Assert.Equal(45, lid.LocalAngles.Z, 1);
        host.Step(0.3f);
        host.Step(0.3f);
        host.Step(0.3f);
        // 1.4 seconds in all, so "open" ended within a step. "wide" must still be told, and before
        // the end is.
        Assert.Equal(["pop", "wide", "end"], told);
        Assert.Equal(("shine", 90), (puppet.Playing(), (int)MathF.Round(lid.LocalAngles.Z)));
    }

    [Fact]
    public void A_long_frame_skips_no_picture()
    {
        using var host = new Host();
        var sign = new SceneObject("sign");
        var words = new SceneObject("words", sign.Transform).Transform;
        var (old, ready) = (new SceneObject("old", words), new SceneObject("ready", words));
        var puppet = sign.Add<Puppet>(p => p.Motions = PuppetMotions.Read("sign.motions",
            """{ "enter": { "seconds": 1, "parts": { "words": [{ "at": 0, "show": "ready", "alpha": 0 }, { "at": 0.1, "alpha": 1 }, { "at": 1 }] } } }"""));
        puppet.Play("enter");
        host.Step(0.3f);
        // The one step goes from 0 to 0.3, past the keys at 0 and 0.1. The "show" at 0 must take
        // effect all the same: it switches "ready" on and its sibling "old" off.
        Assert.Equal((false, true), (old.ActiveSelf, ready.ActiveSelf));
    }

    [Fact]
    public void What_is_queued_after_the_end_begins_at_once()
    {
        using var host = new Host();
        var puppet = new SceneObject("chest").Add<Puppet>(p => p.Motions = PuppetMotions.Read("chest.motions", Chest));
        new SceneObject("lid", puppet.Transform);
        var told = new List<string>();
        puppet.Happened += (_, name) => told.Add(name);
        puppet.Play("open");
        // 1.8 seconds, well past the end of "open", so nothing is playing or waiting when "shine"
        // is queued.
        for (int i = 0; i < 6; i++) host.Step(0.3f);
        Assert.Equal(["pop", "wide"], told);
        puppet.Queue("shine");
        host.Step(0.01f);
        Assert.Equal("shine", puppet.Playing());
    }

    [Fact]
    public void A_pause_and_a_speed_shift_what_is_queued()
    {
        using var host = new Host();
        var puppet = new SceneObject("chest").Add<Puppet>(p => p.Motions = PuppetMotions.Read("chest.motions", Chest));
        new SceneObject("lid", puppet.Transform);
        puppet.SetSpeed(2);
        puppet.Queue("open", pause: 1);
        // At speed 2 the pause of 1 lasts half a second: 0.4 counts as 0.8 and is too short, 0.6
        // counts as 1.2.
        host.Step(0.4f);
        Assert.Null(puppet.Playing());
        host.Step(0.2f);
        Assert.Equal("open", puppet.Playing());
    }

    [Fact]
    public void A_wrong_word_in_a_motion_is_named_with_its_line() =>
        Assert.Contains("chest.motions:1", Assert.Throws<AssetException>(() => PuppetMotions.Read("chest.motions", """{ "open": { "secnds": 1 } }""")).Message);
}
