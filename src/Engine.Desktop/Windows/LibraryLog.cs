using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Desktop;

/// Brings what the drawing library reports to the console.
internal static unsafe class LibraryLog
{
    // By their numbers no OpenGL, too old a one, and no picture format that it can draw in. With a window, the last means a clipboard without text.
    private static readonly string[] _fatal = ["GLFW: Failed to initialize", "GLFW: Error: 65542", "GLFW: Error: 65543", "GLFW: Error: 65545"];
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
        if (!Raylib.IsWindowReady() && _fatal.Any(text.StartsWith))
        {
            // The library would go on without a window, and crash.
            Terminal.TellEnd(WhyNoWindow);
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
