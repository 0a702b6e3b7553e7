using Engine.Ui;
using Game.Floor;

namespace Game.Ui;

/// The pieces of the interface with the game's own buttons and texts on them.
public static class GameKit
{
    private const float SmallestText = 24;

    /// One colour all over.
    public static Image Cover(Transform parent, Color color) => parent.AddRect("Cover").Fill().Object.Add<Image>(image => image.Color = color);

    /// A dialog that stands alone, with its title on cloth.
    public static UiRect Dialog(Transform parent, Vector2 size, string title, float ribbonWidth)
    {
        var frame = Kit.Frame(parent, "dialog").Rect.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, size);
        var (cloth, text) = Ribbon(frame, 56, 112);
        cloth.Center(new Vector2(0.5f, 1), new Vector2(0, -16), new Vector2(ribbonWidth, 116));
        text.Wraps = false;
        text.SetNonLocalizedText(title);
        return frame;
    }

    /// A title on cloth, with so much of the cloth free at each side.
    public static (UiRect Cloth, LocalizedTextLabel Text) Ribbon(Transform parent, float textSize, float margin, LocalizedKey? title = null)
    {
        var cloth = Kit.Picture(parent, "ribbon");
        cloth.Kind = ImageKind.Sliced;
        var text = Text(cloth.Transform, textSize, title);
        text.Rect.Fill(margin, 24, margin, 6);
        text.SmallestSize = 26;
        return (cloth.Rect, text);
    }

    /// A name on wood, nailed onto the upper edge of a panel.
    public static LocalizedTextLabel Nameplate(Transform panel)
    {
        var board = Kit.Frame(panel, "plank");
        board.TakesHits = false;
        board.Rect.Center(new Vector2(0.5f, 1), new Vector2(0, 6), new Vector2(340, 68));
        var name = Print(board.Transform, 42);
        name.Rect.Fill(34, 9, 34, 0);      // between the nails
        (name.Wraps, name.SmallestSize) = (false, 26);
        return name;
    }

    /// White with outline and shadow: for all that stands on colour.
    public static LocalizedTextLabel Text(Transform parent, float size = 32, LocalizedKey? key = null)
    {
        var label = parent.AddRect("Text").Fill().Object.Add<LocalizedTextLabel>(made =>
        {
            made.Size = size;
            Host.Current.Part<Lettering>().Dress(made);
        });
        label.SetLocalizationReference(key);
        return label;
    }

    /// Ink without outline: for reading on birch.
    public static LocalizedTextLabel Print(Transform parent, float size = 26, LocalizedKey? key = null, bool isSecond = false)
    {
        var label = Text(parent, size, key);
        (label.Outline, label.Shadow, label.Color) = (0, 0, isSecond ? Palette.SecondText : Palette.Ink);
        return label;
    }

    /// `kind` is go, neutral, reward, or stop for what throws something away.
    public static ScalingButton Button(Transform parent, string kind, LocalizedKey? key = null, Action? clicked = null, float textSize = 38) =>
        Button<ScalingButton>(parent, kind, key, clicked, textSize);

    public static T Button<T>(Transform parent, string kind, LocalizedKey? key = null, Action? clicked = null,
        float textSize = 38) where T : PressableButton, new()
    {
        var rect = parent.AddRect($"Button {kind}");
        rect.SizeDelta = new Vector2(260, 120);
        var image = rect.Object.Add<Image>(i => i.Kind = ImageKind.Sliced);
        var content = rect.AddRect("Content").Fill(26, 24, 26, 10);
        Text(content, textSize, key).SmallestSize = SmallestText;
        var button = Press<T>(rect, image, $"button-{kind}", $"button-{kind}-pressed", content, clicked);
        button.OnlyWhenMeant = kind == "stop";
        return button;
    }

    /// Gives a button another lacquer.
    public static void Paint(PressableButton button, string kind)
    {
        if (button.Face is not { } face) return;
        (face.Normal, face.Pressed) = (Kit.Piece($"button-{kind}"), Kit.Piece($"button-{kind}-pressed"));
        button.UpdateState();
    }

    /// Gives a button a lacquer of any colour.
    public static void Paint(PressableButton button, Color color)
    {
        if (button.Face is not { Image: { } lacquer } face) return;
        lacquer.Color = color;
        button.OnlyWhenMeant = color == Color.Red;
        if (face.Shell is not null) return;
        var shell = Kit.Frame(lacquer.Transform, "button-shell");
        shell.TakesHits = false;
        shell.Rect.Fill();
        shell.Transform.SiblingIndex = 0;
        face.Shell = shell.Object.Add<ImageHost>(host =>
            (host.Image, host.Sprites) = (shell, [Kit.Piece("button-shell")!, Kit.Piece("button-shell-pressed")!]));
        Paint(button, "white");
    }

    /// A round button with a picture on it.
    public static T Round<T>(Transform parent, string icon, Action? clicked = null, string piece = "round") where T : PressableButton, new()
    {
        const float size = 96;
        var rect = parent.AddRect(icon);
        rect.SizeDelta = new Vector2(size, size);
        rect.Object.Add<HitArea>();
        var image = Kit.Picture(rect, piece);
        var content = rect.AddRect("Content").Fill();
        var glyph = Kit.Picture(content, icon);
        glyph.Rect.SizeDelta *= size * 0.56f / MathF.Max(1, MathF.Max(glyph.Rect.Width, glyph.Rect.Height));
        glyph.Rect.AnchoredPosition = new Vector2(0, size * 0.05f);
        return Press<T>(rect, image, piece, piece + "-pressed", content, clicked);
    }

    /// Under a round button. Fingers land on it as well.
    public static void CaptionBelow(Transform button, LocalizedKey caption)
    {
        var text = Text(button, 26, caption);
        text.Rect.Place(new Vector2(0.5f, 1), new Vector2(0, -98), new Vector2(116, 32));
        (text.Wraps, text.SmallestSize, text.TakesHits) = (false, 20, true);
    }

    /// To the one before or after: "back" is for leaving.
    public static T Arrow<T>(Transform parent, bool isForth, Action? clicked = null) where T : PressableButton, new()
    {
        var arrow = Round<T>(parent, "next", clicked);
        if (isForth) return arrow;
        arrow.Name = "previous";
        arrow.Face!.Content!.LocalScale = new Vector3(-1, 1, 1);
        return arrow;
    }

    /// A picture that is a button by itself, such as `close` and `plus`.
    public static ScalingButton Icon(Transform parent, string piece, Action? clicked = null)
    {
        var rect = parent.AddRect(piece);
        rect.Object.Add<HitArea>();
        var picture = Kit.Picture(rect, piece);
        rect.SizeDelta = Vector2.Max(new Vector2(96, 96), picture.Rect.Size);
        return rect.Object.Add<ScalingButton>(button =>
        {
            (button.ScaledRoot, button.DownScale) = (picture.Object, 0.94f);
            if (clicked is not null) button.OnClick.AddListener(clicked);
        });
    }

    private static T Press<T>(UiRect rect, Image image, string normal, string pressed, UiRect content, Action? clicked) where T : PressableButton, new()
    {
        var face = rect.Object.Add<ButtonFace>(f =>
        {
            (f.Image, f.Content) = (image, content);
            (f.Normal, f.Pressed) = (Kit.Piece(normal), Kit.Piece(pressed));
            if (normal.Split('-')[0] is "button" or "round") f.Off = Kit.Piece(normal.Split('-')[0] + "-off");
        });
        return rect.Object.Add<T>(button =>
        {
            button.Face = face;
            if (clicked is not null) button.OnClick.AddListener(clicked);
        });
    }
}
