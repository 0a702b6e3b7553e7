namespace Engine;

/// Short messages that the desktop shows over whatever window is in front. The game's window puts them into its hosts.
public interface IDesktopNotices
{
    /// Some desktops have none. The first question begins to look, and a later one knows.
    bool AreShown { get; }

    /// From any thread. Who presses it has the game's window before them again, and `pressed` hears of it first, on any thread.
    void Show(string title, string text, Action pressed);
}
