using Engine.Ui;

namespace Game.Ui;

/// Keeps a dialog's frame in its place, whatever becomes of the window: in a low one it shrinks with all around it until its title can be read.
public sealed class FitsWindow : Component
{
    private const float Above = 80, Lower = 24;      // logical units: what the title needs beside the frame's height, and how far that moves the middle

    private float _fromTop, _tallest = float.PositiveInfinity;
    private bool? _hangs;

    private float Room => Host.Screen.Size.Y / Host.Screen.Scale;

    /// At this distance, whatever its height, while the window is tall enough: dialogs that open one another cover each other's titles.
    public void HangFromTop(float distance, float tallest)
    {
        (_fromTop, _tallest, _hangs) = (distance, tallest, null);
        Place();
    }

    protected override void OnCreated() => Place();

    protected override void Update()
    {
        Place();
        Transform.Parent!.LocalScale = Vector3.One * MathF.Min(1, Room / (Rect.Height + Above));
    }

    private void Place()
    {
        bool hangs = Room >= _fromTop + _tallest;
        if (hangs == _hangs) return;
        _hangs = hangs;
        if (hangs) Rect.Place(new Vector2(0.5f, 1), new Vector2(0, -_fromTop), Rect.SizeDelta);
        else Rect.Center(new Vector2(0.5f, 0.5f), new Vector2(0, -Lower), Rect.SizeDelta);
    }
}
