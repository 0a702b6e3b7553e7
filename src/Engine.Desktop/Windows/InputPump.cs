using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Engine.Desktop;

/// Hands the window's mouse, keys, gamepads, wheel and typed text to the host. The system reports a first finger as the mouse.
internal sealed class InputPump
{
    private readonly MissedClicks _missed = MissedClicks.ForThisSystem();
    private bool _wasDown, _wasAltDown, _isEnterTaken;

    /// F11 or Alt+Enter was pressed in this frame.
    public bool SwitchesFull { get; private set; }

    private static bool IsAltDown => IsKeyDown(KeyboardKey.LeftAlt) || IsKeyDown(KeyboardKey.RightAlt);

    public void Read(PointerInput input, RectInt area, Vector2Int window)
    {
        var mouse = GetMousePosition();
        float scale = window.X / (float)Math.Max(1, GetScreenWidth());
        var at = new Vector2(mouse.X * scale - area.X, window.Y - mouse.Y * scale - area.Y);
        bool isDown = IsMouseButtonDown(MouseButton.Left);

        if (_missed.Check(sawPress: isDown && !_wasDown) && !isDown && !_wasDown && IsCursorOnScreen()) input.Touch(0, at, isDown: true);
        input.Touch(0, at, isDown);
        input.Scroll += GetMouseWheelMove();
        _wasDown = isDown;

        // The queue also holds keys that are up again already.
        (SwitchesFull, _isEnterTaken) = (false, _isEnterTaken && IsKeyDown(KeyboardKey.Enter));
        bool isAltDown = _wasAltDown || IsAltDown;
        _wasAltDown = IsAltDown;
        for (int key = GetKeyPressed(); key != 0; key = GetKeyPressed())
        {
            isAltDown |= key is (int)KeyboardKey.LeftAlt or (int)KeyboardKey.RightAlt;
            bool isAltEnter = key == (int)KeyboardKey.Enter && isAltDown;
            SwitchesFull |= isAltEnter || key == (int)KeyboardKey.F11;
            _isEnterTaken |= isAltEnter;      // until it is up: Alt may be let go first
            if (!isAltEnter && KeyMap.Find((KeyboardKey)key) is { } pressed) input.Press(pressed);
        }
        foreach (var (code, key) in KeyMap.All)
            if (IsKeyDown(code) && !(_isEnterTaken && key == Key.Enter))
            {
                input.Press(key);
                if (IsKeyPressedRepeat(code)) input.Repeat(key);
            }
            else if (input.IsDown(key) && !KeyMap.IsHeld(key)) input.Release(key);
        foreach (var key in Gamepads.Keys)
            if (Gamepads.IsHeld(key)) input.Press(key);

        for (int typed = GetCharPressed(); typed != 0; typed = GetCharPressed())
            if (System.Text.Rune.TryCreate(typed, out var rune)) input.Type(rune);
    }
}
