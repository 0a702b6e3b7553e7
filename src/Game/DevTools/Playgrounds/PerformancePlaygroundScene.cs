/*
 * Copies the current prototype under its own transform for as long as fingers are down, and shows
 * the number of copies. Update makes a batch at each Pause; the "next" button moves to another
 * prototype and destroys the copies of the last. _prototypes needs at least one entry.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.DevTools;

/// Makes more and more copies of one thing while a button is held: one each time, or ten with both.
public sealed class PerformancePlaygroundScene : SceneRoot
{
    private const float Pause = 0.1f;      // seconds

    [Authored] private SceneObject[] _prototypes = [];
    private LocalizedTextLabel _debugText = null!;
    private int _currentTest;
    private float _timer;

    protected override void OnCreated()
    {
        base.OnCreated();
        // The prototypes themselves stay hidden, which is why each copy is switched on after it is
        // made.
        foreach (var prototype in _prototypes) prototype.ActiveSelf = false;
        var sheet = Canvas.Create("Copies", scene: Scene).Transform;
        _debugText = GameKit.Text(sheet, 32);
        _debugText.Rect.Top(60, 130);
        GameKit.Round<ScalingButton>(sheet, "next", OnClickNextPool).Rect.Place(Vector2.Right, new Vector2(-30, 30), new Vector2(100, 100));
        GameKit.Round<ScalingButton>(sheet, "back", OnClickBack).Rect.Place(Vector2.Zero, new Vector2(30, 30), new Vector2(100, 100));
    }

    protected override void Update()
    {
        if (_timer <= 0)
        {
            // A second finger, or the shift key, stands for the other button.
            int fingers = Host.Input.Pointers.Count, buttons = fingers > 0 && Host.Input.IsDown(Key.LeftShift) ? 2 : Math.Min(fingers, 2);
            // Ten to the power of buttons - 1: one button makes 1 copy, two make 10, none makes
            // none.
            for (int i = buttons == 0 ? 0 : (int)MathF.Pow(10, buttons - 1); i > 0; i--) _prototypes[_currentTest].Copy(Transform).ActiveSelf = true;
            // Added, not set, so that overshoot shortens the next wait: from -0.02 it is 0.08
            // seconds.
            _timer += Pause;
        }
        _timer -= Clock.Delta;
        _debugText.SetNonLocalizedText($"Instances: {Transform.Children.Count}");
    }

    private static void OnClickBack() => Shell.Instance!.PopSceneStackAndLoad();

    private void OnClickNextPool()
    {
        // Starts over after the last prototype; the copies go, so that the count is of one kind
        // only.
        _currentTest = (_currentTest + 1) % _prototypes.Length;
        foreach (var child in Transform.Children.ToArray()) child.Object.Destroy();
    }
}
