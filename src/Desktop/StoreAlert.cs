using Engine;
using Game.Floor;
using Game.Ui;
using LocalBackend;

/// Tells the player what is the matter with their saved game. Calls that failed over it are tried again by themselves.
internal sealed class StoreAlert
{
    private readonly Queue<(StoreTrouble Trouble, string Path)> _heard = [];
    private readonly Host _host;
    private StoreTrouble? _shown;

    public StoreAlert(PlayerStore store, Host host)
    {
        _host = host;
        if (GameFiles.Missed is { } missed) _heard.Enqueue((StoreTrouble.Unwritable, Path.Combine(missed, "backend")));
        store.Troubled += (trouble, path) =>
        {
            lock (_heard)
                if (_shown != trouble && _heard.All(known => known.Trouble != trouble)) _heard.Enqueue((trouble, path));
        };
        host.At(FramePhase.Input, Show);
    }

    /// For a second start, which can't go on.
    public static void TellTaken(Host host) =>
        NativeAlert.Show(Text("title"), Text("taken", InLines(GameFiles.Folder)), Text("quit"), null, _ => host.IsQuitting = true);

    private void Show()
    {
        lock (_heard)
        {
            if (_heard.Count == 0 || NativeAlert.IsOpen || Engine.Texts.Selected is null || !Engine.Texts.Has("MetaGameTexts", "files:title")) return;
            var (trouble, path) = _heard.Dequeue();
            bool isOver = trouble is not (StoreTrouble.Unreadable or StoreTrouble.Newer or StoreTrouble.Taken);
            _shown = trouble;
            NativeAlert.Show(Text("title"), Text(trouble.ToString().ToLowerInvariant(), InLines(Path.GetDirectoryName(path) ?? "")),
                Text(isOver ? "on" : "again"), Text("quit"), pressed =>
            {
                _shown = null;
                if (pressed == 1) _host.IsQuitting = true;
            });
        }
    }

    /// A path has no place to break, and the alert has two or three lines for it.
    private static string InLines(string path)
    {
        const int most = 28;
        string text = "";
        int line = 0;
        foreach (string part in path.Split(Path.DirectorySeparatorChar))
        {
            if (line > 0 && line + part.Length > most) (text, line) = (text + "\n", 0);
            text += part + Path.DirectorySeparatorChar;
            line += part.Length + 1;
        }
        return "\n" + text.TrimEnd(Path.DirectorySeparatorChar);
    }

    private static string Text(string name, string? path = null) => new LocalizedKey("MetaGameTexts", "files:" + name, [path]).GetLocalizedString();
}
