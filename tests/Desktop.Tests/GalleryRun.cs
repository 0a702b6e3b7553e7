using System.Diagnostics;

namespace Desktop.Tests;

/// One run of the gallery program, which tries all its scenes in one window.
public sealed class GalleryRun
{
    private readonly Dictionary<string, string> _results = new(StringComparer.OrdinalIgnoreCase);
    private readonly string _output;

    public GalleryRun()
    {
        // A process of its own: some systems open windows only on the first thread. Without a screen, a virtual one stands in.
        var gallery = typeof(Gallery.Scenes).Assembly.Location;
        bool isBlind = OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY"));
        string[] command = isBlind ? ["xvfb-run", "-a", "-s", "-screen 0 1280x1500x24", "dotnet", gallery, "--visit"] : ["dotnet", gallery, "--visit"];
        using var process = Process.Start(new ProcessStartInfo(command[0], command[1..]) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        var errors = process.StandardError.ReadToEndAsync();
        _output = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        foreach (var line in _output.Split('\n'))
            if (line.Split(' ') is [var result, var name, ..]) _results[name] = result == "ok" ? "ok" : line;
        _output += errors.Result;
    }

    public string this[string scene] => _results.GetValueOrDefault(scene, "not tried: " + _output);
}
