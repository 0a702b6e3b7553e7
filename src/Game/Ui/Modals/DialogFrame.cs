using Engine.Ui;
using Game.Floor;

namespace Game.Ui;

/// The wooden frame of a dialog: a title on cloth, a column that grows with what it shows, and a row of buttons at its foot.
public sealed class DialogFrame : Component
{
    private const float ButtonHeight = 130, RibbonWidth = 632, RibbonBesideClose = 560, RibbonHeight = 116;      // logical units

    public LocalizedTextLabel Title { get; private set; } = null!;
    public Column Body { get; private set; } = null!;
    public Row Buttons { get; private set; } = null!;
    private UiRect _ribbon = null!;

    /// The title's, by its picture in the kit.
    public string Cloth { set => _ribbon.Object.Get<Image>()!.Sprite = Kit.Piece(value); }

    /// Makes the content of a dialog. With a close button, it hangs at the frame's corner and is the dialog's.
    public static DialogFrame Build(Modal modal, bool hasCloseButton = false, float width = 676)
    {
        var content = modal.Transform.AddRect("Content").Fill();
        var wood = Kit.Frame(content, "dialog");
        wood.Rect.SizeDelta = new Vector2(width, 400);
        wood.Object.Add<FitsWindow>();
        var frame = wood.Object.Add<DialogFrame>();
        frame.Body = wood.Object.Add<Column>(column =>
        {
            (column.FitsHeight, column.Padding, column.Spacing) = (true, new Vector4(42, 64, 42, 104), new Vector2(0, 32));
        });
        frame.Buttons = wood.Transform.AddRect("Buttons").Object.Add<Row>(row => row.Spacing = new Vector2(16, 0));
        frame.Buttons.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, ButtonHeight));
        frame.AddRibbon(hasCloseButton ? RibbonBesideClose : RibbonWidth);
        if (hasCloseButton)
        {
            var close = GameKit.Icon(wood.Transform, "close");
            close.Object.Add<LayoutElement>(element => element.IsIgnored = true);
            close.Rect.Center(Vector2.One, new Vector2(-32, -22), close.Rect.Size);
            modal.CloseButton = close;
        }
        return frame;
    }

    private void AddRibbon(float width)
    {
        (_ribbon, Title) = GameKit.Ribbon(Transform, 56, 116);
        _ribbon.Object.Add<LayoutElement>(element => element.IsIgnored = true);
        _ribbon.Center(new Vector2(0.5f, 1), new Vector2(0, 6), new Vector2(width, RibbonHeight));
        Title.Wraps = false;
    }

    public void HangFromTop(float distance, float tallest) => Get<FitsWindow>()!.HangFromTop(distance, tallest);

    /// While the dialog slides in: the frame grows, the ribbon drops, and the buttons pop up one after another.
    protected override void OnFirstFrame()
    {
        Grow(Transform, 0.8f, 0.22f, 0);
        var place = _ribbon.AnchoredPosition;
        _ribbon.AnchoredPosition += new Vector2(0, 40);
        _ribbon.AnchorTo(place, 0.18f).SetDelay(0.08f).SetTime(TweenTime.Unscaled);
        float delay = 0.08f;
        foreach (var button in Buttons.Transform.Children) Grow(button, 0.6f, 0.16f, delay += 0.04f);
    }

    private static void Grow(Transform part, float from, float seconds, float delay)
    {
        part.LocalScale = new Vector3(from, from, from);
        part.ScaleTo(1, seconds).SetEase(Ease.OutBack).SetDelay(delay).SetTime(TweenTime.Unscaled);
    }

    /// Room in the column for what has no height of its own.
    public UiRect AddRoom(string name, float height)
    {
        var room = Transform.AddRect(name);
        AddAbove(room.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, height)));
        return room;
    }

    /// Something for the column, above the buttons.
    public T AddAbove<T>(T part) where T : Component
    {
        part.Transform.SiblingIndex = Buttons.Transform.SiblingIndex;
        return part;
    }

    /// A text of the column.
    public LocalizedTextLabel AddText(float size, bool isSecond = false) => AddAbove(GameKit.Print(Transform, size, isSecond: isSecond));

    /// What a dialog has to say, with air at its sides.
    public LocalizedTextLabel AddMessage()
    {
        var room = AddAbove(Transform.AddRect("Message").Object.Add<Column>(column => column.Padding = new Vector4(22, 0, 22, 0)));
        return GameKit.Print(room.Transform, 34);
    }

    /// A button of the row, wider than its neighbours by its share.
    public T AddButton<T>(string kind, float share = 1, LocalizedKey? key = null) where T : PressableButton, new()
    {
        var button = GameKit.Button<T>(Buttons.Transform, kind, key, textSize: 42);
        button.Object.Add<LayoutElement>(element => (element.Preferred, element.Flexible) = (new Vector2(0, -1), new Vector2(share, 0)));
        return button;
    }
}
