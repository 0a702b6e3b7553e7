/*
 * Shows one modal question with two buttons on a canvas of its own and reports which was pressed.
 * Show refuses while another alert is open; otherwise it builds the dialog and keeps the canvas in
 * _open, which marks the alert as open until Answer clears it.
 */
using Engine.Ui;

namespace Game.App;

/// A question in front of everything, also while the game itself stands still: two buttons, one at a time.
public static class NativeAlert
{
    private const int InFront = 32767;

    private static Canvas? _open;

    public static bool IsOpen => _open.Exists();

    /// `pressed` hears 0 or 1. False where it can't be shown.
    public static bool Show(string title, string message, string first, string second, Action<int> pressed)
    {
        // The refused caller's handler is never called, so it must look at the result.
        if (IsOpen) return false;
        var canvas = Canvas.Create("Alert", InFront, Host.Current.Scenes.Lasting);
        canvas.Transform.AddRect("Dim").Fill().Object.Add<Image>(image => image.Color = Palette.Dim);
        var dialog = Kit.Frame(canvas.Transform, "dialog");
        dialog.Rect.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(660, 520));
        ((UiRect)Kit.Ribbon(dialog.Transform, title, 520).Transform.Parent!).Center(new Vector2(0.5f, 1), new Vector2(0, -16), new Vector2(520, 116));
        Kit.Print(dialog.Transform, message, 30).Rect.Fill(72, 190, 72, 84);
        Put(Kit.Button(dialog.Transform, "go", first, () => Answer(0)), -146);
        Put(Kit.Button(dialog.Transform, "neutral", second, () => Answer(1)), 146);
        _open = canvas;
        return true;

        // The buttons are 270 wide and centred 146 to each side, from -281 to -11 and from 11 to
        // 281, which leaves a gap of 22.
        static void Put(Button button, float x) => button.Rect.Place(new Vector2(0.5f, 0), new Vector2(x, 56), new Vector2(270, 120));

        void Answer(int button)
        {
            if (_open != canvas) return;
            // Cleared before the handler runs, so that it can open the next alert itself.
            _open = null;
            canvas.Object.Destroy();
            pressed(button);
        }
    }
}
