/*
 * Checks how key and touch assignments decide that they are active, and how a manager lists them
 * as text. Input is fed through the host, which is new for each test case, so no key stays down
 * from one to the next. The nested Shortcuts class fills the manager's two tables, one for keys
 * and one for touches, both looked up by the same intent.
 */
using System.Text;
using Engine;
using static Core.KeyAssignment;

namespace Core.Tests.DevInput;

public sealed class AssignmentTests : IDisposable
{
    private readonly Host _host = new();
    public void Dispose() => _host.Dispose();

    /// <summary>
    /// CtrlShift accepts the general or the one-sided key, but a further modifier such as Alt
    /// spoils the match, as does a missing F1. LeftShift and BothShift do tell the sides apart.
    /// None means that no modifier may be down, not that modifiers are ignored.
    /// </summary>
    [Theory]
    [InlineData(Modifiers.CtrlShift, true, Key.F1, Key.Control, Key.RightShift)]
    [InlineData(Modifiers.CtrlShift, false, Key.F1, Key.Control, Key.RightShift, Key.Alt)]
    [InlineData(Modifiers.CtrlShift, false, Key.Control, Key.RightShift)]
    [InlineData(Modifiers.LeftShift, true, Key.F1, Key.LeftShift)]
    [InlineData(Modifiers.LeftShift, false, Key.F1, Key.LeftShift, Key.RightShift)]
    [InlineData(Modifiers.BothShift, true, Key.F1, Key.LeftShift, Key.RightShift)]
    [InlineData(Modifiers.None, false, Key.F1, Key.LeftShift)]
    public void Exactly_the_named_modifiers_count(Modifiers mods, bool isActive, params Key[] held)
    {
        var keys = new KeyAssignment();
        keys.Setup(Key.F1, onlyInitialPress: false, mods);
        foreach (var key in held) _host.Input.Press(key);
        Assert.Equal(isActive, keys.IsActive());
    }

    [Fact]
    public void Touches_count_once_when_only_their_start_matters()
    {
        var touches = new TouchAssignment();
        touches.Setup(2, onlyInitialPress: true);
        _host.Input.Touch(0, default, isDown: true);
        Assert.False(touches.IsActive());
        _host.Input.Touch(1, default, isDown: true);
        // Asking uses up the start: the second call comes without a step in between and is already
        // false, though both fingers are still down.
        Assert.True(touches.IsActive());
        Assert.False(touches.IsActive());
    }

    [Fact]
    public void Nothing_is_assigned_but_the_lists_could_tell()
    {
        _host.Input.Press(Key.F1);
        var shortcuts = new Shortcuts();
        // F1 is down, yet without an assignment the intent does not fire and the lists stay empty
        // instead of failing on a missing entry.
        Assert.False(shortcuts.CheckKey(Intent.OpenPanel, Key.F1));
        Assert.Equal(("", ""), Lists());

        shortcuts.Assign();
        // Both texts are sorted by what leads the line, so Add Gold comes first by name although
        // OpenPanel is declared and assigned earlier. The line end is that of the platform.
        var end = Environment.NewLine;
        Assert.Equal(($"$$ Add Gold$$: Touch Count 3{end}$$ Open Panel$$: F1 + Ctrl + Shift{end}",
            $"$$F1 + Ctrl + Shift$$:  Open Panel{end}$$Touch Count 3$$:  Add Gold{end}"), Lists());

        (string, string) Lists()
        {
            var (byName, byKeys) = (new StringBuilder(), new StringBuilder());
            shortcuts.AsHumanReadable(byName, byKeys);
            // Either list may be left out by passing null.
            shortcuts.AsHumanReadable(null, null);
            return (byName.ToString(), byKeys.ToString());
        }
    }

    private enum Intent { OpenPanel, AddGold }

    private sealed class Shortcuts : Manager<Intent>
    {
        /// <summary>
        /// The inner assignment yields the new object, so the same instance is stored in the table
        /// and set up.
        /// </summary>
        public void Assign()
        {
            (_assignments[Intent.OpenPanel] = new KeyAssignment()).Setup(Key.F1, true, Modifiers.CtrlShift);
            (_touchAssignments[Intent.AddGold] = new TouchAssignment()).Setup(3, true);
        }
    }
}
