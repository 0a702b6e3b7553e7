using Engine;

namespace Core;

public sealed partial class ConsoleLogWriter
{
    public void Spam(string msg) => EngineConsole.Info(msg);
}
