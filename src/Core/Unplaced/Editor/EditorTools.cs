using Engine;

namespace Core;

/// How the widgets of an editor are drawn just now. A scope changes that until it is disposed.
public static class EditorTools
{
    public static bool IsEnabled { get; private set; } = true;
    public static Color BackgroundColor { get; private set; } = Color.White;

    /// Outside an editor there is no other view than the game's.
    public static void FocusMainGameView() { }

    /// Within a disabled scope another one stays disabled, unless it overrides that.
    public sealed class GUIEnabled : IDisposable
    {
        private readonly bool _before = IsEnabled;
        public GUIEnabled(bool enabled, bool @override = false) => IsEnabled = enabled && (@override || _before);
        public void Dispose() => IsEnabled = _before;
    }

    public sealed class GUIBackgroundColor : IDisposable
    {
        private readonly Color _before = BackgroundColor;
        public GUIBackgroundColor(Color color) => BackgroundColor = color;
        public void Dispose() => BackgroundColor = _before;
    }
}

/// Says what an editor shows in this object's place. The running game doesn't look at it.
public sealed class EditorTemplatePreview : Component
{
    public AssetReference template = new("");
}
