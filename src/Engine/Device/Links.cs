using System.Diagnostics;

namespace Engine;

/// Opens web pages in the player's browser.
public static class Links
{
    /// Tests listen here instead of starting a browser.
    public static Func<Uri, bool>? Opener { get; set; }

    /// There is no browser: whoever listens can tell the player.
    public static event Action<Uri>? Failed;

    /// Only absolute http and https addresses; no command line is ever made of them.
    public static bool Open(string? address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var url) || url.Scheme is not ("http" or "https"))
        {
            EngineConsole.Warning($"\"{address}\" is no web address and is not opened.");
            return false;
        }
        if (Opener is { } opener) return opener(url);
        try
        {
            // Windows has no such program: its Explorer takes some addresses for folders.
            using var browser = Process.Start(OperatingSystem.IsWindows() ? new ProcessStartInfo(url.AbsoluteUri) { UseShellExecute = true }
                : new ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [url.AbsoluteUri]));
            return true;
        }
        catch (Exception error)
        {
            EngineConsole.Error(error, "No browser could be started");
            Failed?.Invoke(url);
            return false;
        }
    }
}
