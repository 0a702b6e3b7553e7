/*
 * Checks that particle effects, lines and materials can be written as text: a template is loaded
 * from a ContentFolder, instantiated, and its components are asked for the values that the text
 * gave them. A value that can't be read must fail the load with a message that tells what was
 * expected or what is wrong, mostly with file and line.
 */
namespace Engine.Tests.Drawing;

public class AuthoredEffectTests
{
    [Fact]
    public void An_effect_is_written_as_text()
    {
        using var content = new ContentFolder(("hot.material", "Shader = Flash\ncolor = #FF0000\nspeed = 1 2\nround = true"), ("Fire.template", """
            /Fire
                ParticleSystem Rate = 80, Life = 0.5..2, SharedMaterial = hot, Blend = Add
                    SizeOverLife = [0 1, 1 0]
                    StartSize = { Mode = TwoCurves, MinCurve = 1, MaxCurve = [0 2, 1 4] }
                    ColorOverLife = [0 #FFFFFF, 1 #000000]
                    StartColor = Red
                    Shape = { Kind = Cone, Radius = 40 }
                    Bursts =
                        - Time = 0.5, Max = 5
                /Line
                    LineRenderer Points = [0 0 0, 1 0 0, 1 1 0], ColorAlong = Blue
            """));

        var fire = Assets.LoadNow<Template>("Fire").Result!.Instantiate();
        var (effect, line) = (fire.Get<ParticleSystem>()!, fire.GetInChildren<LineRenderer>()!);

        // Life runs from 0.5 to 2, and halfway between is 0.5 + 0.5 * 1.5 = 1.25. SizeOverLife
        // falls from 1 to 0, so its middle is 0.5.
        Assert.Equal((80, 1.25f, 0.5f), (effect.Rate.Evaluate(0), effect.Life.Evaluate(0, 0.5f), effect.SizeOverLife!.Evaluate(0.5f)));
        // MaxCurve climbs from 2 to 4 and is 3 at half time, which less 1 gives 2. At the end it
        // is 4.
        Assert.Equal((2, 4), (effect.StartSize.Evaluate(0.5f, 1) - 1, effect.StartSize.Evaluate(1)));
        Assert.Equal(Color.Gray, effect.ColorOverLife!.Evaluate(0.5f));
        Assert.Equal((ParticleShapeKind.Cone, 40, 5), (effect.Shape.Kind, effect.Shape.Radius, effect.Bursts[0].Max));
        Assert.Equal(new Vector3(1, 1, 0), line.GetPoint(2));
        var material = effect.SharedMaterial!;
        // The second number of speed lands in Y, while "round = true" becomes a name in Switches.
        Assert.Equal(("Flash", 2, true), (material.Shader, material["speed"].Y, material.Switches.Contains("round")));
    }

    [Theory]
    [InlineData("Rate = fast", "content/Bad.template:2: Rate is no value of an effect; expected 5, 2..8")]
    [InlineData("StartColor = [0 1 2]", "content/Bad.template:2: StartColor is no gradient")]
    [InlineData("\n        Loop", "content/Bad.template:3: expected \"=\" after Loop.")]
    [InlineData("Shape = { Kind = Cube }", "Kind is \"Cube\"; expected one of Point, Circle")]
    public void A_wrong_value_is_told_with_its_line(string field, string expected)
    {
        using var content = new ContentFolder(("Bad.template", "/Bad\n    ParticleSystem " + field));
        Assert.Contains(expected, Assets.LoadNow<Template>("Bad").Error?.Message);
    }
}
