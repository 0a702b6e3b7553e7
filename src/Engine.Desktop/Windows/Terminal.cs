using System.Runtime.InteropServices;
using System.Text;

namespace Engine.Desktop;

/// Where the program was started from. On Windows a published game has no terminal of its own.
public static partial class Terminal
{
    private const uint Starter = uint.MaxValue, Stop = 0x10;

    /// For whoever typed a command there, and waits for words. What goes into a pipe or a file does so anyway.
    public static void Join()
    {
        if (OperatingSystem.IsWindows() && Console.OpenStandardOutput() == Stream.Null) AttachConsole(Starter);
    }

    /// What can't be written there is lost, and nothing else: whoever started the game may have closed that end, or have no room for it.
    public static void TakeLightly() => Console.SetError(new Lenient(Console.Error));

    /// Why the game can't go on. Where nobody would see it in a terminal, it stands in a box.
    public static void TellEnd(string reason)
    {
        if (IsUnseen) ShowBox(0, reason, "Tolvenark", Stop);
        else Console.Error.WriteLine(reason);
    }

    /// In a terminal the runtime itself tells what nobody has caught.
    public static void TellCrashes()
    {
        if (!IsUnseen) return;
        AppDomain.CurrentDomain.UnhandledException += static (_, crash) =>
            TellEnd($"A fault has ended the game: {((Exception)crash.ExceptionObject).Message}");
    }

    private static bool IsUnseen => OperatingSystem.IsWindows() && Console.OpenStandardError() == Stream.Null;

    private sealed class Lenient(TextWriter terminal) : TextWriter
    {
        public override Encoding Encoding => terminal.Encoding;
        public override void Write(char value) => Write(value.ToString());
        public override void WriteLine(string? value) => Write(value + Environment.NewLine);

        public override void Write(string? value)
        {
            try { terminal.Write(value); }
            catch (IOException) { }
        }
    }

    [LibraryImport("kernel32.dll")] private static partial int AttachConsole(uint process);
    [LibraryImport("user32.dll", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int ShowBox(nint owner, string text, string title, uint kind);
}
