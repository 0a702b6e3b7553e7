using Raylib_cs;

namespace Engine.Desktop;

/// The window's keys and the game's names for them.
internal static class KeyMap
{
    public static readonly (KeyboardKey Code, Key Key)[] All = [.. Pairs()];

    public static Key? Find(KeyboardKey code)
    {
        foreach (var (known, key) in All)
            if (known == code) return key;
        return null;
    }

    /// Several keys of the window may stand for one of the game, and buttons of a gamepad too.
    public static bool IsHeld(Key key)
    {
        foreach (var (code, known) in All)
            if (known == key && Raylib.IsKeyDown(code)) return true;
        return Gamepads.IsHeld(key);
    }

    private static IEnumerable<(KeyboardKey, Key)> Pairs()
    {
        yield return (KeyboardKey.Grave, Key.Backquote);
        yield return (KeyboardKey.Equal, Key.Equals);
        yield return (KeyboardKey.KpEnter, Key.Enter);
        yield return (KeyboardKey.LeftShift, Key.Shift);
        yield return (KeyboardKey.RightShift, Key.Shift);
        yield return (KeyboardKey.LeftControl, Key.Control);
        yield return (KeyboardKey.RightControl, Key.Control);
        yield return (KeyboardKey.LeftAlt, Key.Alt);
        yield return (KeyboardKey.RightAlt, Key.Alt);
        for (int i = 0; i < 10; i++) yield return (KeyboardKey.Zero + i, Key.D0 + i);

        // The rest is called the same on both sides.
        foreach (var key in Enum.GetValues<Key>())
            if (Enum.TryParse<KeyboardKey>(key.ToString(), out var code) && Enum.IsDefined(code) && !char.IsDigit(key.ToString()[0])) yield return (code, key);
    }
}
