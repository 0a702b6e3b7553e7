using Engine.Ui;

namespace Game.Meta;

public abstract partial class BuildingDetailModal
{
    private const float PictureHeight = 330, Top = 24;      // logical units

    private protected LocalizedTextLabel _buildingName = null!, _levelText = null!, _heading = null!;
    private protected UIGenericButton _levelUpButton = null!;
    private protected UiRect _body = null!;
    private Image _picture = null!;

    /// What it is good for, from the top down.
    private protected abstract void BuildBody();

    /// Room that the body needs.
    private protected virtual float BodyHeight => 480;

    protected override void Build()
    {
        float height = BodyHeight + 230;
        var screen = Transform.AddRect("Screen").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(736, height + PictureHeight + 100));
        _picture = screen.AddRect("Building").Top(PictureHeight, 96, 100).Object.Add<Image>(image => (image.TakesHits, image.KeepsAspect) = (false, true));
        var (cloth, title) = GameKit.Ribbon(screen, 52, 100);
        cloth.Center(new Vector2(0.5f, 1), new Vector2(-20, -Top - 40), new Vector2(560, 116));
        (_buildingName, title.Wraps) = (title, false);
        var close = GameKit.Icon(screen, "close");
        close.Rect.Center(Vector2.One, new Vector2(-50, -Top - 40), close.Rect.Size);
        CloseButton = close;

        var panel = Kit.Frame(screen, "panel").Rect.Bottom(height);
        panel.Object.Get<Image>()!.TakesHits = true;
        _body = panel.AddRect("Body").Fill(34, 34, 34, 30);
        _body.Object.Add<Column>(column => column.Spacing = new Vector2(0, 14));
        var line = Room("Heading", 44);
        _heading = GameKit.Print(line, 32);
        _heading.Rect.Fill(8, 0, 300, 0);
        _heading.Align = TextAlign.Left;
        _levelText = GameKit.Print(line, 28, isSecond: true);
        _levelText.Rect.Fill(340, 0, 8, 0);
        _levelText.Align = TextAlign.Right;
        (_heading.Wraps, _levelText.Wraps) = (false, false);
        BuildBody();

        _levelUpButton = GameKit.Button<UIGenericButton>(Room("Improve", 112), "neutral", LocalizationEntries.UI_UPGRADE, textSize: 42);
        _levelUpButton.Rect.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(360, 112));
    }

    private protected UiRect Room(string name, float height) => Room(_body, name, height);

    internal static UiRect Room(Transform parent, string name, float height)
    {
        var room = parent.AddRect(name);
        room.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, height));
        return room;
    }

    internal static UiRect Row(Transform parent, float height)
    {
        var row = Kit.Frame(parent, "row");
        row.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, height));
        return row.Rect;
    }

    internal static Image PictureIn(UiRect parent, string? address, float size, float left)
    {
        var picture = parent.AddRect("Picture").Place(new Vector2(0, 0.5f), new Vector2(left, 2), new Vector2(size, size)).Object.Add<Image>(image => (image.TakesHits, image.KeepsAspect) = (false, true));
        if (!string.IsNullOrEmpty(address)) picture.Sprite = Engine.Assets.LoadNow<Sprite>(address).Result;
        return picture;
    }

    internal static LocalizedTextLabel LineIn(UiRect parent, float size, float left, float right, float low, float high, bool isSecond = false)
    {
        var text = GameKit.Print(parent, size, isSecond: isSecond);
        text.Rect.Fill(left, low, right, high);
        (text.Align, text.Wraps, text.SmallestSize) = (TextAlign.Left, false, 20);
        return text;
    }

    internal static Proto.GameData.Currency.Currency? GoodOf(Proto.Prize? prize) =>
        prize?.GameCurrencies.FirstOrDefault() is { } first ? Rozaru.Currency.Get()?.GetGameCurrencyDef(first.CurrencyEnumId) : null;
}
