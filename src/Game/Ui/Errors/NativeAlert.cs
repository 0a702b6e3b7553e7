using Engine.Ui;

namespace Game.Ui;

/// A question in front of everything, also while the game itself stands still: two buttons, one at a time.
public static class NativeAlert
{
    private const int InFront = 32767;

    private static Canvas? _open;

    public static bool IsOpen => _open.Exists();

    /// `pressed` hears 0 or 1; without a second button there is nothing to choose. A page opens beside the question. False where it can't be shown.
    public static bool Show(string title, string message, string first, string? second, Action<int> pressed, (string Name, string Url)? page = null)
    {
        if (IsOpen) return false;
        var canvas = Canvas.Create("Alert", InFront, Host.Current.Scenes.Lasting);
        GameKit.Cover(canvas.Transform, Palette.Dim);
        var dialog = GameKit.Dialog(canvas.Transform, new Vector2(660, 520), title, ribbonWidth: 520);
        Kit.Print(dialog, message, 30).Rect.Fill(72, page is null ? 190 : 300, 72, 84);
        if (page is var (name, url)) Kit.Button(dialog, "neutral", name, () => Links.Open(url))
            .Rect.Place(new Vector2(0.5f, 0), new Vector2(0, 190), new Vector2(516, 100));
        Put(Kit.Button(dialog, "go", first, () => Answer(0)), second is null ? 0 : -146);
        if (second is not null) Put(Kit.Button(dialog, "neutral", second, () => Answer(1)), 146);
        _open = canvas;
        Interface.Current.AnswerBack(Ignore);      // the device's own alerts leave the game no key
        return true;

        static void Put(Button button, float x) => button.Rect.Place(new Vector2(0.5f, 0), new Vector2(x, 56), new Vector2(270, 120));

        static void Ignore() { }

        void Answer(int button)
        {
            if (_open != canvas) return;
            _open = null;
            Interface.Current.NoLongerAnswerBack(Ignore);
            canvas.Object.Destroy();
            pressed(button);
        }
    }
}
