using Engine;
using Engine.Desktop;

namespace Gallery;

/// Tries out a scene as a player would: looks, points, types. Places are logical units from the lower left of a window 768 wide.
public sealed class Visitor(Window window, Host host)
{
    private const float Step = 1 / 60f;

    public Host Host => host;

    public void Wait(int frames = 1)
    {
        for (int i = 0; i < frames; i++) Frame();
    }

    /// Waits for a condition, up to so many frames.
    public void Until(Func<bool> done, string what, int frames = 300)
    {
        for (int i = 0; i < frames && !done(); i++) Frame();
        Expect(done(), what);
    }

    public void Hover(Vector2 at)
    {
        host.Input.Move(at * host.Screen.Scale);
        Frame();
    }

    public void Press(Vector2 at) => Touch(at, isDown: true);
    public void MoveTo(Vector2 at) => Touch(at, isDown: true);
    public void Release(Vector2 at) => Touch(at, isDown: false);

    public void Click(Vector2 at)
    {
        Press(at);
        Release(at);
        Frame();
    }

    public void Click(Transform part) => Click(MiddleOf(part));
    public static Vector2 MiddleOf(Transform part) => (Vector2)part.PointToWorld(((UiRect)part).Area.Center) / Host.Current.Screen.Scale;

    public void Drag(Vector2 from, Vector2 to, int frames = 10)
    {
        Press(from);
        for (int i = 1; i <= frames; i++) MoveTo(from + (to - from) * (i / (float)frames));
        Release(to);
        Frame();
    }

    public void Scroll(Vector2 at, float steps)
    {
        host.Input.Move(at * host.Screen.Scale);
        host.Input.Scroll = steps;
        Frame();
    }

    public void Type(string text)
    {
        foreach (var rune in text.EnumerateRunes())
        {
            host.Input.Type(rune);
            Frame();
        }
    }

    public void Hit(Key key)
    {
        host.Input.Press(key);
        host.Input.Release(key);
        Frame();
    }

    /// The next frame as the window shows it.
    public Picture Look()
    {
        Picture? seen = null;
        void Take() => seen = Picture.Of(window.Graphics);
        host.At(FramePhase.End, Take);
        Frame();
        host.NoLongerAt(FramePhase.End, Take);
        return seen!;
    }

    public void Expect(bool isSo, string what)
    {
        if (!isSo) throw new GalleryFault($"expected that {what}");
    }

    private void Touch(Vector2 at, bool isDown)
    {
        host.Input.Touch(0, at * host.Screen.Scale, isDown);
        Frame();
    }

    private void Frame() => window.Frame(host, Step, readInput: false);
}

/// A scene does not do what its visitor expected.
public sealed class GalleryFault(string message) : Exception(message);
