/*
 * Checks the filling in of environment variables and the height a screen keyboard covers. Both
 * work on state of the whole process: the variables and the static MobileTools.Keyboard.
 */
namespace Core.Tests;

public class EnvironmentToolsTests
{
    /// <summary>
    /// An unset variable becomes empty text, while a pair of percent signs with nothing between, or
    /// a single one, stays as it is.
    /// </summary>
    [Theory]
    [InlineData("%TEST_A%/x", "/h/x")]
    [InlineData("%TEST_NONE%x", "x")]
    [InlineData("%%%TEST_A%", "%%/h")]
    [InlineData("%TEST_LONG%%TEST_A%%TEST_A%", "a value longer than its name/h/h")]
    [InlineData("%TEST_NONE%%TEST_NONE%%TEST_A%", "/h")]
    [InlineData("%TEST_PERCENT%TEST_A%", "50%TEST_A%")]      // what a variable holds is no reference
    [InlineData("100%", "100%")]
    public void Variables_are_filled_in(string text, string result)
    {
        Environment.SetEnvironmentVariable("TEST_A", "/h");
        Environment.SetEnvironmentVariable("TEST_LONG", "a value longer than its name");
        Environment.SetEnvironmentVariable("TEST_PERCENT", "50%");
        Assert.Equal(result, EnvironmentTools.ExpandEnvironment(text));
    }

    private sealed class Phone : IScreenKeyboard
    {
        public int DisplayHeight => 1000;
        public int VisibleHeight => 600;
        public int InputHeight => 50;
    }

    [Fact]
    public void A_keyboard_covers_the_lower_part()
    {
        // Without a keyboard object the height is 0, even when the input field is to be included.
        Assert.Equal(0, MobileTools.GetKeyboardHeight(true));
        MobileTools.Keyboard = new Phone();
        // 1000 - 600 = 400 is covered, and the input field adds its 50.
        Assert.Equal((400, 450), (MobileTools.GetKeyboardHeight(false), MobileTools.GetKeyboardHeight(true)));
        // The property is static, so the phone would otherwise stay in place for later tests.
        MobileTools.Keyboard = null;
    }
}
