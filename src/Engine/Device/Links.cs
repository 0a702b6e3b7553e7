using System.Diagnostics;

namespace Engine;

/// Opens web pages in the player's browser.
public static class Links
{
    /// Tests listen here instead of starting a browser.
    public static Func<Uri, bool>? Opener { get; set; }

    /// There is no browser: whoever listens can tell the player.
    public static event Action<Uri>? Failed;

    /// Only absolute http and https addresses; nothing ever passes through a shell.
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
            string starter = OperatingSystem.IsWindows() ? "explorer.exe" : OperatingSystem.IsMacOS() ? "open" : "xdg-open";
            using var browser = Process.Start(new ProcessStartInfo(starter, [url.AbsoluteUri]));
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
