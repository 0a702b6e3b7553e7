namespace Game.DevTools;

/// Lists the engine's messages. Nothing shows them yet.
public sealed partial class DevConsoleModal : Modal
{
    public static DevConsoleModal? Open() => null;

    public void Setup(IReadOnlyList<ConsoleLog> logRef) { }
    public void AppendLog(ConsoleLog log) { }
}
