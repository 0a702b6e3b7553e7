using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Engine.Desktop;

/// A few words in a window, for a game that has nothing else to draw with.
public static class BareWindow
{
    private const int Width = 600, Height = 140, Border = 40, Letters = 26;

    /// Until the player closes it.
    public static void Tell(string title, string words)
    {
        LibraryLog.Listen();
        SetConfigFlags(ConfigFlags.VSyncHint);
        InitWindow(Width, Height, title);
        EnableEventWaiting();
        var font = LoadFontFromMemory(".ttf", FontBook.ReadOwn("Inter-Regular.ttf"), Letters, null, 0);
        while (!WindowShouldClose())
        {
            BeginDrawing();
            ClearBackground(Raylib_cs.Color.RayWhite);
            DrawTextEx(font, words, new(Border, Border), Letters, 0, Raylib_cs.Color.DarkGray);
            EndDrawing();
        }
        CloseWindow();
    }
}
