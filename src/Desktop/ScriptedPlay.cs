using System.Globalization;
using Engine;
using Engine.Desktop;
using Engine.Ui;
using Game.Meta;
using Game.Ui;

/// Plays by words and a finger's ways in place of a hand, and takes pictures.
internal sealed class ScriptedPlay(Window window, Host host, HurriedClock clock)
{
    private const int FramesToSettle = 4;      // drawn before a picture, so that it is whole
    private const int FramesOfKey = 6, FramesAfterKey = 14;

    private int _onTheWay;

    /// One order a line, one answer of a line each. Between them the game stands still.
    public void Obey(TextReader orders, TextWriter answers)
    {
        while (Next(orders) is { } line)
        {
            string answer;
            try { answer = line.Split(' ', 2) is [var order, var rest] ? Obey(order, rest) : Obey(line, ""); }
            catch (Exception error) when (error is FormatException or IndexOutOfRangeException) { answer = error.Message; }
            answers.WriteLine(answer.ReplaceLineEndings(" "));
            answers.Flush();
        }
    }

    /// None when there are no more, or the game is told to end.
    private string? Next(TextReader orders)
    {
        const int patience = 50;      // milliseconds
        var next = Task.Run(orders.ReadLine);
        while (!host.IsQuitting)
            if (next.Wait(patience)) return next.Result;
        return null;
    }

    private string Obey(string order, string rest)
    {
        switch (order)
        {
            case "press": return Press(rest, "hand.png", fromMenu: false) ? "ok" : "There is no such thing to press.";
            case "finger": Move(rest, [ScriptedFinger.LastFrameOf(rest)], null); return "ok";
            case "wheel": Turn(rest); return "ok";
            case "key": return Type(rest);
            case "pass": Move("", [int.Parse(rest)], null); return "ok";
            case "shot": Move("", [FramesToSettle], rest); return "ok";
            case "words": return string.Join(" | ", Interface.Current.Pointers.WordsInFront());
            default: return "Orders are press, finger, wheel, key, pass, shot and words.";
        }
    }

    /// "384,900 -2": the mouse's, by so many notches.
    private void Turn(string order)
    {
        var parts = order.Split(' ');
        host.Input.Move(ScriptedFinger.PixelOf(host, ScriptedFinger.PlaceOf(parts[0])));
        host.Input.Scroll = float.Parse(parts[1], CultureInfo.InvariantCulture);
        Move("", [1], null);
    }

    /// One key after the other. Answers where the ring is then.
    private string Type(string keys)
    {
        foreach (string name in keys.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (!Enum.TryParse<Key>(name, ignoreCase: true, out var key)) return $"There is no key {name}.";
            host.Input.Press(key);
            Move("", [FramesOfKey], null);
            host.Input.Release(key);
            Move("", [FramesAfterKey], null);
        }
        if (Interface.Current.Keys.Chosen is not { } chosen) return "Nothing is chosen.";
        return $"{chosen.Name}: {string.Join(" | ", chosen.Object.GetAllInChildren<Label>().Select(label => label.Text))}";
    }

    /// Presses one after the other; false if something was not there. Pictures asked for on the way are numbered.
    public bool Press(string script, string picture, bool fromMenu)
    {
        var words = new ScriptedWords(script);
        while (!words.IsDone && !host.IsQuitting)
        {
            if (!fromMenu || words.Count > 0 || SceneRoot.Of(Host.Current.Scenes.Active) is MainMenuScene) words.Move(host);
            Frame(words.IsSeen, words.WantsPicture ? $"{Path.ChangeExtension(picture, null)}-a{++_onTheWay}.png" : null);
        }
        return words.Missing is null;
    }

    /// Moves the finger until the last of the frames given, and takes a picture at each.
    public void Move(string script, int[] frames, string? picture)
    {
        var finger = new ScriptedFinger(script);
        for (int i = 1; i <= frames[^1] && !host.IsQuitting; i++)
        {
            finger.Move(host, i);
            string? file = picture is null || !frames.Contains(i) ? null : frames.Length == 1 ? picture : $"{Path.ChangeExtension(picture, null)}-{i}.png";
            Frame(picture is not null && frames.Any(frame => frame >= i && frame < i + FramesToSettle), file);
        }
    }

    /// Drawing takes most of the time: it is left out where nobody looks.
    public void Frame(bool isSeen, string? picture = null)
    {
        void Save() => window.SavePicture(picture!);
        clock.StandStill();
        host.IsSeen = isSeen;
        if (picture is not null) host.At(FramePhase.End, Save);
        window.Frame(host, 1 / 60f, readInput: false);
        host.NoLongerAt(FramePhase.End, Save);
        clock.Ahead += TimeSpan.FromSeconds(1 / 60f);
        Thread.Sleep(4);
    }
}
