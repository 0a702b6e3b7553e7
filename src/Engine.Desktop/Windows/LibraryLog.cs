using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Desktop;

/// Brings what the drawing library reports to the console.
internal static unsafe class LibraryLog
{
    private static string _last = "";

    public static void Listen()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Write);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Write(int level, sbyte* format, sbyte* values)
    {
        var text = Logging.GetLogMessage((nint)format, (nint)values);
        if (text.StartsWith("GLFW: Failed to initialize"))
        {
            // The library would go on without a window, and crash.
            Console.Error.WriteLine(WhyNoWindow);
            Environment.Exit(2);
        }
        _last = text;
        if (level >= (int)TraceLogLevel.Error) EngineConsole.Error(text);
        else EngineConsole.Warning(text);
    }

    private static string WhyNoWindow =>
        !OperatingSystem.IsLinux() ? "The window can't open. It needs OpenGL 3.3: a newer driver for the graphics card may help."
        : string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY")) ?
            "There is no screen to open a window on: DISPLAY is not set. A virtual one will do: xvfb-run -a -s '-screen 0 1280x1500x24' COMMAND"
        : _last.Contains("Failed to open display") ?
            $"No X server answers at {Environment.GetEnvironmentVariable("DISPLAY")}, where DISPLAY says that the screen is."
        : "The window can't open. It needs OpenGL 3.3; on Debian: apt-get install libgl1 libx11-6 libxrandr2 libxinerama1 libxi6 libxcursor1";
}
