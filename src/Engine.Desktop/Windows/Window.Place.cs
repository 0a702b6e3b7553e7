using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Engine.Desktop;

public sealed partial class Window
{
    private const string PlaceKey = "window";

    private WindowPlace _place;
    private bool _keepsPlace;

    private static bool IsFull => IsWindowState(OperatingSystem.IsLinux() ? ConfigFlags.FullscreenMode : ConfigFlags.BorderlessWindowMode);

    /// Goes where the player left it, and remembers where he leaves it this time.
    public void ReturnToPlace()
    {
        _keepsPlace = true;
        if (WindowPlace.Parse(Preferences.Get(PlaceKey)) is not { } left) return;
        _place = left.On([.. Enumerable.Range(0, GetMonitorCount()).Select(ScreenAt)]);
        MoveTo(_place.Area);
        if (_place.IsMaximised) MaximizeWindow();
        if (_place.IsFull) SwitchFull();
    }

    private void KeepPlace()
    {
        WatchPlace();
        SavePlace();
    }

    private void SavePlace()
    {
        if (_keepsPlace) Preferences.Set(PlaceKey, (_place with { IsFull = IsFull }).ToString());
    }

    /// Where it goes back to when it no longer fills the screen.
    private void WatchPlace()
    {
        if (IsFull || IsWindowMinimized()) return;
        _place = _place with { IsMaximised = IsWindowMaximized() };
        if (_place.IsMaximised) return;
        var at = GetWindowPosition();
        _place = new WindowPlace(new RectInt((int)at.X, (int)at.Y, GetScreenWidth(), GetScreenHeight()));
    }

    private void FillScreen(Screen screen)
    {
        if (_input.SwitchesFull) screen.IsFull = !screen.IsFull;
        if (screen.IsFull == IsFull) return;
        WatchPlace();
        SwitchFull();
        screen.IsFull = IsFull;
        SavePlace();      // without a look at the window: it may be on its way still
    }

    /// Other windows can still come before this one: the library would keep it above all. On Linux only a real full screen hides the desktop's panels;
    /// it has the window's size, so that the display keeps its own.
    private void SwitchFull()
    {
        bool wasFull = IsFull;
        if (!OperatingSystem.IsLinux())
        {
            if (!wasFull && _place.IsMaximised) RestoreWindow();      // else it would stay maximised at any size that it is given
            ToggleBorderlessWindowed();
            SetWindowState(ConfigFlags.TopmostWindow);
            ClearWindowState(ConfigFlags.TopmostWindow);
        }
        else if (wasFull) ToggleFullscreen();
        else
        {
            var screen = ScreenAt(GetCurrentMonitor());
            SetWindowSize(screen.Width, screen.Height);
            ToggleFullscreen();
        }
        if (!wasFull) return;
        MoveTo(_place.Area);
        if (_place.IsMaximised) MaximizeWindow();
    }

    /// As large as a telephone for who sees everything at that scale, if the screen has room for it.
    private static void FitScreen()
    {
        float scale = OperatingSystem.IsMacOS() ? 1 : MathF.Max(1, GetWindowScaleDPI().X);      // there a window counts in points
        var screen = ScreenAt(GetCurrentMonitor());
        if (screen.Width > 0 && screen.Height > 0) MoveTo(WindowPlace.In(screen, new Vector2Int((int)(Phone.X * scale), (int)(Phone.Y * scale))));
    }

    private static void MoveTo(in RectInt area)
    {
        SetWindowSize(area.Width, area.Height);
        SetWindowPosition(area.X, area.Y);
    }

    private static RectInt ScreenAt(int monitor)
    {
        var at = GetMonitorPosition(monitor);
        return new RectInt((int)at.X, (int)at.Y, GetMonitorWidth(monitor), GetMonitorHeight(monitor));
    }
}
