using Engine;
using Engine.Ui;
using Game.Floor;
using Game.Meta;

/// For pictures of what lies behind several buttons: presses each by its words or its name, as soon as it can be pressed. "~" waits a second, "!" takes a
/// picture, "Chat=Hello" writes Hello and Enter into the field called Chat, and "done" is said when all are through.
internal sealed class ScriptedWords(string script)
{
    private const int Rest = 30, Press = 6, Patience = 1200;      // frames

    private readonly string[] _words = script.Split('|', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
    private int _next, _wait = Rest;
    private Vector2? _held;

    /// How many have been pressed.
    public int Count => _held is null ? _next : _next - 1;
    public bool WantsPicture { get; private set; }

    /// A picture is near.
    public bool IsSeen { get; private set; }

    /// What was not there to be pressed.
    public string? Missing { get; private set; }

    public bool IsDone => _next == _words.Length && _held is null && _wait <= 0;

    /// Before each frame.
    public void Move(Host host)
    {
        if (WantsPicture) WantsPicture = IsSeen = false;
        host.Input.Release(Key.Enter);
        host.Input.Release(Key.Escape);
        if (--_wait > 0) return;
        if (_held is { } place)
        {
            host.Input.Touch(0, place, isDown: false);
            (_held, _wait) = (null, Rest);
        }
        else if (_next == _words.Length) return;
        else if (_words[_next] == "~") (_next, _wait) = (_next + 1, 60);
        else if (_words[_next] == "<")
        {
            host.Input.Press(Key.Escape);
            (_next, _wait) = (_next + 1, Rest);
        }
        else if (_words[_next] == "!") (_next, _wait, WantsPicture, IsSeen) = IsSeen ? (_next + 1, 1, true, true) : (_next, 5, false, true);
        else if (_words[_next].Split('=', 2) is [var name, var text]
            && host.Scenes.FindAll<TextField>().LastOrDefault(field => field.IsRunning && field.Name == name) is { } field)
        {
            field.Focus();
            host.Input.Typed.Append(text);
            host.Input.Press(Key.Enter);
            (_next, _wait) = (_next + 1, Rest);
        }
        else if (PlaceOf(_words[_next]) is { } found)
        {
            host.Input.Touch(0, found, isDown: true);
            (_next, _held, _wait) = (_next + 1, found, Press);
        }
        else if (_wait < -Patience)
        {
            string open = Rozaru.Modals.Get()?.GetTopModal(true) is { } modal ? $" while {modal.GetType().Name} is open" : "";
            string inFront = string.Join(" | ", Interface.Current.Pointers.WordsInFront());
            Console.Error.WriteLine($"Nothing to press with \"{_words[_next]}\"{open}. In front is: {inFront}");
            (Missing, _next, _wait) = (_words[_next], _words.Length, 0);
        }
    }

    /// Cards of heroes and spells don't show whose they are, and are found by that, too.
    private static Vector2? PlaceOf(string word) =>
        Interface.Current.Pointers.PlaceToPress(word)
        ?? Interface.Current.Pointers.PlaceToPress(graphic => graphic.Object.GetInParents<CardBasic>()?.CardSetup?.LocalizedName?.GetLocalizedString() == word);
}
