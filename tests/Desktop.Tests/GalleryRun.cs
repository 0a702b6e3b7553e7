using System.Diagnostics;

namespace Desktop.Tests;

/// One run of the gallery program, which tries all its scenes: a few windows side by side share them.
public sealed class GalleryRun
{
    private const int Windows = 3;

    private readonly Dictionary<string, string> _results = new(StringComparer.OrdinalIgnoreCase);
    private readonly string _output;

    public GalleryRun()
    {
        var outputs = Gallery.Scenes.All.Keys.Index().GroupBy(scene => scene.Index % Windows, scene => scene.Item)
            .Select(scenes => Task.Run(() => Visit([.. scenes])));
        _output = string.Concat(Task.WhenAll(outputs).Result);
        foreach (var line in _output.Split('\n'))
            if (line.Split(' ') is [var result, var name, ..]) _results[name] = result == "ok" ? "ok" : line;
    }

    /// A process of its own: some systems open windows only on the first thread. Without a screen, a virtual one stands in.
    private static async Task<string> Visit(string[] scenes)
    {
        bool isBlind = OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY"));
        string[] screen = isBlind ? ["xvfb-run", "-a", "-s", "-screen 0 1280x1500x24"] : [];
        string[] command = [.. screen, "dotnet", typeof(Gallery.Scenes).Assembly.Location, "--visit", .. scenes];
        using var process = Process.Start(new ProcessStartInfo(command[0], command[1..]) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        var errors = process.StandardError.ReadToEndAsync();
        return await process.StandardOutput.ReadToEndAsync() + await errors;
    }

    public string this[string scene] => _results.GetValueOrDefault(scene, "not tried: " + _output);
}
