/*
 * Drives two aids for developers: a ping figure that appears when the connection is slow, and an
 * outline of the screen. `SetPing` counts its timer down by one frame's time per call, so it has
 * to be called once a frame. The outline changes only when `UpdateCutouts` is called.
 */
using Engine.Ui;
using Game.Floor;

namespace Game.DevTools;

public sealed partial class DebugPanel
{
    private const float StickyTime = 1.5f;      // seconds
    /// <summary>
    /// What `PlaceDebugRect` has made, kept so that the next update can destroy it.
    /// </summary>
    private readonly List<DebugRectangle> _cutoutsDebugRect = [];
    private float _pingTimerSticky;             // seconds

    public bool HasCharacterBeenSet => _currentlyShownHeroStats.Exists();

    /// Both in seconds.
    public void SetPing(float pingTime, float threshold)
    {
        if (_pingTimerSticky > 0) _pingTimerSticky -= Clock.Delta;
        // Each slow ping starts the full time again, so a single spike stays readable. With a
        // threshold of 0.2, a ping of 0.25 shows "250 ms", and the text goes on following the ping
        // until the time is up.
        if (pingTime > threshold) _pingTimerSticky = StickyTime;
        PingText.Object.ActiveSelf = _pingTimerSticky > 0;
        if (_pingTimerSticky > 0) PingText.SetNonLocalizedText($"{(int)(pingTime * 1000)} ms");
    }

    /// Windows have no cut-outs: only the safe area is drawn, which is all of it.
    public void UpdateCutouts()
    {
        // The old outlines go even when `ShowCutouts` is off; that is how they disappear after
        // switching it off.
        foreach (var rectangle in _cutoutsDebugRect) rectangle.Object.Destroy();
        _cutoutsDebugRect.Clear();
        if (DebugGlobals.ShowCutouts) PlaceDebugRect(new Rect(0, 0, Host.Screen.Size.X, Host.Screen.Size.Y), new Color(1, 235 / 255f, 4 / 255f, 1));
    }

    private void PlaceDebugRect(Rect screenRect, Color color)
    {
        var rectangle = _sheet.AddRect("Debug rectangle").Object.Add<DebugRectangle>();
        rectangle.PlaceItselfAtScreenRect(screenRect, color);
        _cutoutsDebugRect.Add(rectangle);
    }
}
