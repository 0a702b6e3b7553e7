using Engine;

namespace Core.Tests.Logging;

/// Writes down what reaches the engine's console while it lives.
public sealed class Listener : IDisposable
{
    private readonly List<string> _lines = [];

    public Listener() => EngineConsole.Written += Hear;

    public string[] Lines { get { lock (_lines) return [.. _lines]; } }

    private void Hear(string text, string stack, ConsoleKind kind)
    {
        lock (_lines) _lines.Add(text);
    }

    public void Dispose() => EngineConsole.Written -= Hear;
}
