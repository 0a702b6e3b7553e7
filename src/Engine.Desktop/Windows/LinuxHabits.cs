using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// What the libraries of Linux are told about this process before they begin.
internal static partial class LinuxHabits
{
    private const int MostSpare = -1, LeastOwnBlock = -3, Megabyte = 1 << 20;

    public static void Settle(string title)
    {
        if (!OperatingSystem.IsLinux()) return;
        try { Tell(title); }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException) { }      // some systems lack them, and do without
    }

    private static void Tell(string title)
    {
        SetMemoryOption(MostSpare, 64 * Megabyte);      // drawing in software needs it anew for each frame: fetching it took half of the time
        SetMemoryOption(LeastOwnBlock, Megabyte);      // larger blocks go back to the system when they are freed; in the shared heap they would stay
        SetVariable("PULSE_PROP", $"application.name='{title}'", 0);      // the volume control would say "dotnet"
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetMemoryOption(int option, int value);

    // The runtime keeps variables of its own, which libraries don't see.
    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int replaces);
}
