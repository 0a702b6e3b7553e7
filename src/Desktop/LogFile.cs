using Engine;

/// Everything that the game reports, in a file of its folder; the terminal shows errors only, since loading warns of much that is usual.
/// A full file becomes the previous one, so that two are kept at most.
internal sealed class LogFile : IDisposable
{
    private const long MostBytes = 4 << 20;

    private readonly string _path = GameFiles.PathOf("log.txt"), _previous = GameFiles.PathOf("log-previous.txt");
    private readonly TextWriter? _terminal = EngineConsole.Output;
    private readonly Lock _lock = new();
    private StreamWriter? _file;

    public LogFile()
    {
        Open();
        EngineConsole.Output = null;
        EngineConsole.Written += Write;
    }

    private void Open()
    {
        try
        {
            if (File.Exists(_path)) File.Move(_path, _previous, overwrite: true);
            _file = new StreamWriter(_path) { AutoFlush = true };
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            _file = null;
            _terminal?.WriteLine($"warning: nothing is written to {_path}: {error.Message}");
        }
    }

    private void Write(string text, string stack, ConsoleKind kind)
    {
        lock (_lock)
        {
            string line = kind == ConsoleKind.Info ? text : $"{kind.ToString().ToLowerInvariant()}: {text}";
            if (kind is ConsoleKind.Error or ConsoleKind.Exception) _terminal?.WriteLine(line);
            try
            {
                _file?.WriteLine(kind is ConsoleKind.Info or ConsoleKind.Warning || stack.Length == 0 ? line : line + Environment.NewLine + stack);
                if (_file is null || _file.BaseStream.Length < MostBytes) return;
                _file.Dispose();
                Open();
            }
            catch (IOException) { _file = null; }      // the disk is full: the game goes on
        }
    }

    public void Dispose()
    {
        EngineConsole.Written -= Write;
        EngineConsole.Output = _terminal;
        lock (_lock) _file?.Dispose();
        _file = null;
    }
}
