using Engine;
using Engine.Ui;

namespace Gallery;

/// Every widget on one sheet.
public sealed class Widgets : IGalleryScene
{
    private int _clicks, _chosen = -1;
    private Toggle _toggle = null!;
    private Slider _slider = null!;
    private TextField _field = null!;
    private ScrollView _list = null!;
    private DropDown _choice = null!;
    private Label _count = null!;

    public void Open(Host host)
    {
        Stage.FlatCamera(host, Palette.Night);
        var sheet = Canvas.Create("Widgets").Transform;

        ((UiRect)Kit.Ribbon(sheet, "Widgets").Transform.Parent!).Place(new Vector2(0.5f, 1), new Vector2(0, -20), new Vector2(430, 116));
        Kit.Button(sheet, "go", "Play", () => _count.SetNumber(++_clicks), 50).Rect.Place(new Vector2(0.5f, 1), new Vector2(0, -150), new Vector2(340, 130));
        _count = Kit.Text(sheet, "0", 36);
        _count.Rect.Place(new Vector2(0.5f, 1), new Vector2(230, -190), new Vector2(100, 50));

        string[] kinds = ["neutral", "stop", "reward"];
        for (int i = 0; i < kinds.Length; i++)
            Kit.Button(sheet, kinds[i], kinds[i], null, 34).Rect.Place(new Vector2(0, 1), new Vector2(24 + i * 244, -300), new Vector2(232, 120));

        var panel = Kit.Frame(sheet, "panel");
        panel.Rect.Place(new Vector2(0.5f, 1), new Vector2(0, -436), new Vector2(744, 440));
        _toggle = Kit.Toggle(panel.Transform, true);
        _toggle.Rect.Place(new Vector2(0, 1), new Vector2(40, -36), _toggle.Rect.Size);
        _slider = Kit.Slider(panel.Transform, 0.4f);
        _slider.Rect.Place(new Vector2(0, 1), new Vector2(200, -24), new Vector2(320, 96));
        Kit.Icon(panel.Transform, "close").Rect.Place(Vector2.One, new Vector2(-24, -24), new Vector2(96, 96));
        _field = Kit.Field(panel.Transform, "", "Your name");
        _field.Rect.Place(new Vector2(0, 1), new Vector2(40, -136), new Vector2(460, 90));
        _choice = MakeDropDown(panel.Transform);

        var bar = Kit.Bar(panel.Transform);
        bar.Rect.Place(new Vector2(0, 1), new Vector2(40, -250), new Vector2(320, 44));
        bar.Value = 0.6f;
        var text = Kit.Print(panel.Transform,
            "Text on birch is <b>ink</b>, with <color=#D02C5F>colour</color>, <u>lines</u> and <size=140%>size</size>, and it wraps where it must.", 26);
        text.Rect.Place(new Vector2(0, 1), new Vector2(40, -310), new Vector2(660, 90));
        text.Align = TextAlign.Left;

        var well = Kit.Frame(sheet, "well");
        well.Rect.Place(new Vector2(0.5f, 1), new Vector2(0, -890), new Vector2(744, 400));
        var window = well.Transform.AddRect("Window").Fill(16, 16, 16, 16);
        _list = Kit.Scroll(window);
        for (int i = 0; i < 12; i++)
        {
            int index = i;
            var row = Kit.Frame(_list.Content!, "row");
            row.Object.Add<LayoutElement>(e => e.Preferred = new Vector2(-1, 96));
            row.Object.Add<Button>().Clicked += () => _chosen = index;
            Kit.Print(row.Transform, $"Row {i + 1}", 32);
        }
    }

    private DropDown MakeDropDown(Transform parent)
    {
        var button = Kit.Button(parent, "neutral", "English", null, 30);
        button.Rect.Place(Vector2.One, new Vector2(-24, -130), new Vector2(200, 100));
        var choice = button.Object.Add<DropDown>();
        (choice.Button, choice.Label) = (button, button.Object.GetInChildren<Label>()!);
        choice.Options.AddRange(["English", "Deutsch", "Français"]);
        choice.MakeList = Kit.Choices;
        choice.SetSilently(0);
        return choice;
    }

    public void Visit(Visitor visitor)
    {
        visitor.Wait(5);
        visitor.Click(_count.Transform.Parent!.Find("Play")!);
        visitor.Wait(2);
        visitor.Expect(_clicks == 1, "the button counts one click");
        visitor.Click(_toggle.Transform);
        visitor.Expect(!_toggle.IsOn, "the toggle is off");

        visitor.Click(_field.Transform);
        visitor.Host.Input.Typed.Append("Ada");
        visitor.Wait(2);
        visitor.Expect(_field.Text == "Ada", "the field holds what was typed");

        visitor.Click(_choice.Transform);
        visitor.Expect(_choice.IsOpen, "the list opens");
        visitor.Hit(Key.Escape);
        visitor.Expect(!_choice.IsOpen, "Escape closes it");
        visitor.Click(_choice.Transform);
        visitor.Wait(2);
        visitor.Click(Visitor.MiddleOf(_choice.Transform) - new Vector2(0, 200));
        visitor.Expect(_choice is { IsOpen: false, Value: 1 }, "the second choice is taken");

        var row = Visitor.MiddleOf(_list.Content!.Children[1]);
        visitor.Click(row);
        visitor.Expect(_chosen == 1, "a row can be clicked");
        visitor.Press(row);
        for (int i = 1; i <= 10; i++) visitor.MoveTo(row + new Vector2(0, i * 15));
        visitor.Release(row + new Vector2(0, 150));
        visitor.Expect(_chosen == 1 && _list.Offset.Y > 100, "dragging scrolls and does not click");
    }
}
