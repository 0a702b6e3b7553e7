/*
 * Assembles ready-made controls under a parent: each method adds rects, hangs components on them,
 * wires these together and returns the one its caller works with. Larger pieces rest on smaller
 * ones: Frame on Picture, Print on Text, and Slider on Bar and Picture. Sprites come from Piece by
 * name, and text gets its look from the current host's Lettering. Sizes set here are starting
 * sizes that callers may change through the returned component. Handlers are attached after the
 * starting value is set, so building a control doesn't report a change.
 */
namespace Engine.Ui;

/// Builds the pieces of the interface as its guide wants them: lacquered buttons, birch panels, cloth ribbons.
public static class Kit
{
    /// <summary>
    /// May give null; Picture then leaves the size of its rect alone.
    /// </summary>
    public static Sprite? Piece(string name) => Assets.LoadNow<Sprite>($"Kit[{name}]").Result;

    /// Loads every piece in the background, so that building a screen never waits for one.
    public static IReadOnlyList<AssetHandle<Sprite>> Preload() =>
        [.. Host.Current.Part<AssetStore>().Index.Files.Where(file => file.StartsWith("Kit/", StringComparison.Ordinal))
            .Select(file => Assets.Load<Sprite>(file))];

    /// A picture in its own size, around the middle of the parent until it is placed.
    public static Image Picture(Transform parent, string piece, float scale = 1)
    {
        var rect = parent.AddRect(piece);
        // Touches go past a picture, so one that lies on an Icon or a Slider leaves them to the
        // HitArea there. Frame and Toggle switch this on again, as their picture is itself what
        // gets touched.
        var image = rect.Object.Add<Image>(i => i.TakesHits = false);
        image.Sprite = Piece(piece);
        // A sprite of 100 by 50 at scale 0.5 gives a rect of 50 by 25.
        if (image.Sprite is { } sprite) rect.SizeDelta = sprite.Size * scale;
        return image;
    }

    /// A stretched piece that stops touches: panels, rows, wells.
    public static Image Frame(Transform parent, string piece)
    {
        var image = Picture(parent, piece);
        image.TakesHits = true;
        image.Kind = ImageKind.Sliced;
        return image;
    }

    /// White with outline and shadow: for all that stands on colour.
    public static Label Text(Transform parent, string text, float size = 32)
    {
        // The rect is named after a text of 1 to 23 characters; empty and longer ones are called
        // "Text".
        var label = parent.AddRect(text.Length is > 0 and < 24 ? text : "Text").Fill().Object.Add<Label>();
        label.Size = size;
        // Sets outline, outline colour and shadow together, so whoever wants others must set them
        // after this, as Print does.
        Host.Current.Part<Lettering>().Dress(label);
        label.Text = text;
        return label;
    }

    /// Ink without outline: for reading on birch.
    public static Label Print(Transform parent, string text, float size = 26, bool isSecond = false)
    {
        // Text has dressed the label by now, so the values that follow replace that look. With no
        // outline, Label.Build also skips the whole pass behind the letters, shadow included.
        var label = Text(parent, text, size);
        (label.Outline, label.Shadow, label.Color) = (0, 0, isSecond ? Palette.SecondText : Palette.Ink);
        return label;
    }

    /// `kind` is go, neutral, stop or reward.
    public static Button Button(Transform parent, string kind, string text, Action? clicked = null, float textSize = 38)
    {
        var rect = parent.AddRect(text.Length > 0 ? text : kind);
        rect.SizeDelta = new Vector2(260, 120);
        var face = rect.Object.Add<Image>(i => i.Kind = ImageKind.Sliced);
        // The kind becomes part of the sprite names: "go" asks for button-go and
        // button-go-pressed, while button-off is shared by all kinds.
        var button = rect.Object.Add<Button>();
        (button.Face, button.Normal, button.Pressed, button.Off) = (face, Piece($"button-{kind}"), Piece($"button-{kind}-pressed"), Piece("button-off"));
        face.Sprite = button.Normal;
        // Made even when there is no text, so that callers can put their own things on the button.
        button.Content = rect.AddRect("Content").Fill(26, 24, 26, 10);
        if (text.Length > 0)
        {
            var label = Text(button.Content, text, textSize);
            label.SmallestSize = 24;
        }
        if (clicked is not null) button.Clicked += clicked;
        return button;
    }

    /// A picture that is a button by itself, such as `close` and `plus`.
    public static Button Icon(Transform parent, string piece, Action? clicked = null, float scale = 1)
    {
        var rect = parent.AddRect(piece);
        var face = Picture(rect, piece, scale);
        // Small pictures still get 96 by 96 to touch: one of 40 by 120 gives 96 by 120. The
        // picture must exist first, as its size is read here.
        rect.SizeDelta = Vector2.Max(new Vector2(96, 96), face.Rect.Size);
        rect.Object.Add<HitArea>();
        var button = rect.Object.Add<Button>();
        button.Face = face;
        if (clicked is not null) button.Clicked += clicked;
        return button;
    }

    public static Toggle Toggle(Transform parent, bool isOn, Action<bool>? changed = null)
    {
        var face = Picture(parent, isOn ? "toggle-on" : "toggle-off");
        face.TakesHits = true;
        var toggle = face.Object.Add<Toggle>();
        (toggle.Face, toggle.On, toggle.Off) = (face, Piece("toggle-on"), Piece("toggle-off"));
        // The sprites for both states are in place before this, and `changed` is attached only
        // after it, so it isn't told of the starting state.
        toggle.SetSilently(isOn);
        if (changed is not null) toggle.Changed += changed;
        return toggle;
    }

    public static Slider Slider(Transform parent, float value, Action<float>? changed = null)
    {
        var rect = parent.AddRect("Slider");
        rect.SizeDelta = new Vector2(320, 96);
        rect.Object.Add<HitArea>();
        var bar = Bar(rect, "bar-fill-ready");
        bar.Glide = 0;
        // Stretched across the slider by its anchors, the bar follows whatever width the caller
        // sets; only its height stays at 40.
        bar.Rect.Place(new Vector2(0.5f, 0.5f), Vector2.Zero, Vector2.Zero);
        (bar.Rect.AnchorMin, bar.Rect.AnchorMax, bar.Rect.SizeDelta) = (new Vector2(0, 0.5f), new Vector2(1, 0.5f), new Vector2(0, 40));
        // The knob travels on a way that ends 24 short of the slider on either side.
        var way = rect.AddRect("Way").Fill(24, 0, 24, 0);
        var knob = Picture(way, "knob");
        var slider = rect.Object.Add<Slider>();
        slider.Knob = knob.Rect;
        // The bar wants the share, not the value that the event carries. Attached before the
        // caller's handler, this has moved the bar by the time that one runs.
        slider.Changed += v => bar.Value = slider.Share;
        slider.SetSilently(value);
        // Setting the value silently raises no event, so the bar has to be given its first share
        // by hand.
        bar.Value = slider.Share;
        if (changed is not null) slider.Changed += changed;
        return slider;
    }

    /// `fill` is bar-fill, bar-fill-ready or bar-fill-mana.
    public static ProgressBar Bar(Transform parent, string fill = "bar-fill", string frame = "bar")
    {
        var back = Picture(parent, frame);
        back.Kind = ImageKind.Sliced;
        // The room keeps the fill 6 inside the frame. ProgressBar gets the inner rect to work on
        // but sits on the frame itself, so placing the returned bar moves both.
        var room = back.Transform.AddRect("Room").Fill(6, 6, 6, 6);
        var front = Picture(room, fill);
        front.Kind = ImageKind.Sliced;
        front.Rect.Fill();
        var bar = back.Object.Add<ProgressBar>();
        bar.FillRect = front.Rect;
        return bar;
    }

    /// A title on cloth.
    public static Label Ribbon(Transform parent, string text, float width = 430)
    {
        var cloth = Picture(parent, "ribbon");
        cloth.Kind = ImageKind.Sliced;
        cloth.Rect.SizeDelta = new Vector2(width, 116);
        var label = Text(cloth.Transform, text, 56);
        // The ends of the cloth take 112 each: of the usual width of 430, 206 is left for the
        // title. A width of 224 or less leaves none.
        label.Rect.Fill(112, 24, 112, 6);
        label.SmallestSize = 26;
        // This is the label, not the cloth: to move the whole ribbon, move the label's parent.
        return label;
    }

    public static TextField Field(Transform parent, string text, string hint = "")
    {
        var frame = Frame(parent, "field");
        frame.Rect.SizeDelta = new Vector2(480, 96);
        var window = frame.Transform.AddRect("Window").Fill(28, 6, 28, 6);
        // Cuts off text, mark and caret at the window's edge when the text is longer than the
        // field.
        window.Object.Add<ClipArea>();
        // Added before the label, so that the mark lies behind the letters; the caret comes after
        // them.
        var mark = window.AddRect("Mark");
        mark.SizeDelta = new Vector2(0, 48);
        mark.Object.Add<Image>(i => (i.Color, i.CornerRadius, i.TakesHits) = (Palette.Marked, 8, false));
        var label = Print(window, text, 32);
        label.Align = TextAlign.Left;
        // Stands outside the window but with the same insets, so the hint begins where typed text
        // does.
        var empty = Print(frame.Transform, hint, 32, isSecond: true);
        empty.Rect.Fill(28, 6, 28, 6);
        empty.Align = TextAlign.Left;
        var caret = window.AddRect("Caret");
        caret.SizeDelta = new Vector2(4, 44);
        caret.Object.Add<Image>(i => (i.Color, i.TakesHits) = (Palette.Ink, false));
        var field = frame.Object.Add<TextField>();
        (field.Label, field.Hint, field.Caret, field.Mark) = (label, empty, caret, mark);
        // Comes last, once the field has its label, hint, caret and mark to show the text with.
        field.Text = text;
        return field;
    }

    /// A window onto a column that grows downwards.
    public static ScrollView Scroll(Transform parent, float spacing = 12)
    {
        var rect = parent.AddRect("Scroll").Fill();
        // Lets the list be touched in the gaps between its rows too.
        rect.Object.Add<HitArea>();
        rect.Object.Add<ClipArea>();
        var content = rect.AddRect("Content").Top(0);
        var column = content.Object.Add<Column>();
        (column.FitsHeight, column.Spacing) = (true, new Vector2(spacing, spacing));
        return rect.Object.Add<ScrollView>(view => view.Content = content);
    }

    /// A window onto a row that grows to the right.
    public static ScrollView Strip(Transform parent, float spacing = 12)
    {
        var rect = parent.AddRect("Strip").Fill();
        rect.Object.Add<HitArea>();
        rect.Object.Add<ClipArea>();
        // Anchored to the left edge over the full height with its pivot on the left, the content
        // grows only to the right as the row widens it.
        var content = rect.AddRect("Content");
        (content.AnchorMin, content.AnchorMax, content.Pivot, content.SizeDelta) = (Vector2.Zero, new Vector2(0, 1), new Vector2(0, 0.5f), Vector2.Zero);
        var row = content.Object.Add<Row>();
        (row.FitsWidth, row.Spacing) = (true, new Vector2(spacing, spacing));
        // The axes matter to arrow keys too: KeyChoice finds no room up or down in a strip, and
        // looks for a list further out.
        return rect.Object.Add<ScrollView>(view => (view.Content, view.IsHorizontal, view.IsVertical) = (content, true, false));
    }

    /// The open list of a drop-down.
    public static SceneObject Choices(UiRect parent, IReadOnlyList<string> options, Action<int> choose)
    {
        var panel = Frame(parent, "panel");
        // Each option takes 88, a row of 80 and a gap of 8; 48 is the inset above and below, 28
        // and 20. Three options give 312, which is 8 to spare as the last row has no gap after it.
        panel.Rect.SizeDelta = new Vector2(360, options.Count * 88 + 48);
        var column = panel.Transform.AddRect("Rows").Fill(24, 28, 24, 20).Object.Add<Column>(c => c.Spacing = new Vector2(0, 8));
        for (int i = 0; i < options.Count; i++)
        {
            // The handler needs a copy of its own: all would share `i`, and report options.Count
            // once the loop is over.
            int index = i;
            var row = Frame(column.Transform, "row");
            row.Object.Add<LayoutElement>(e => e.Preferred = new Vector2(-1, 80));
            row.Object.Add<Button>().Clicked += () => choose(index);
            Print(row.Transform, options[i], 30);
        }
        // A click only calls `choose`; taking the panel away is left to whoever holds this object.
        return panel.Object;
    }
}
