namespace Core;

/// What a device with an on-screen keyboard tells about it, in pixels.
public interface IScreenKeyboard
{
    int DisplayHeight { get; }

    /// Of the part that nothing covers.
    int VisibleHeight { get; }

    /// Of the text field that stands above the keyboard.
    int InputHeight { get; }
}

public static class MobileTools
{
    /// Null on a device without one.
    public static IScreenKeyboard? Keyboard { get; set; }

    public static int GetKeyboardHeight(bool includeInput) =>
        Keyboard is { } keyboard ? (includeInput ? keyboard.InputHeight : 0) + keyboard.DisplayHeight - keyboard.VisibleHeight : 0;
}
