using Raylib_cs;

namespace Engine.Desktop;

/// Copies to and from other programs.
internal sealed class WindowClipboard : Clipboard
{
    public override string Text
    {
        get => Raylib.GetClipboardText_() ?? "";
        set => Raylib.SetClipboardText(value);
    }
}
