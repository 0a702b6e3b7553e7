using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public abstract partial class BuildingDetailModal
{
    private const float Width = 736, RibbonTop = 16, Margin = 34, EdgeOfScreen = 20;      // logical units
    private const float DimTime = 0.45f, RiseTime = 0.3f, RiseWay = 60;                   // seconds, logical units

    private protected LocalizedTextLabel _buildingName = null!, _levelText = null!, _heading = null!;
    private protected UIGenericButton _levelUpButton = null!;
    private protected UiRect _body = null!;
    private protected BuildingStage _stage = null!;
    private UiRect _screen = null!;
    private CanvasGroup _screenFade = null!;
    private float _openFor;

    /// What it is good for, from the top down.
    private protected abstract void BuildBody();

    /// The building with its title above the panel.
    private protected virtual float StageHeight => 470;

    protected override void Build()
    {
        UseDefaultFade = false;
        _screen = Transform.AddRect("Screen").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(Width, 1200));
        _screenFade = _screen.Object.Add<CanvasGroup>();
        _screen.Object.Add<Column>(column => column.FitsHeight = true);
        var stage = Room(_screen, "Stage", StageHeight);
        stage.Object.Add<HitArea>();      // a touch on the board is none beside the dialog
        _stage = BuildingStage.Create(stage, StageHeight);

        var panel = Kit.Frame(_screen, "panel");
        panel.Object.Add<Column>(column => (column.Padding, column.Spacing) = (new Vector4(Margin, 42, Margin, 32), new Vector2(0, 14)));
        _body = panel.Rect;
        var line = Room("Heading", 44);
        _heading = GameKit.Print(line, 32);
        _heading.Rect.Fill(8, 0, 240, 0);
        _heading.Align = TextAlign.Left;
        _levelText = GameKit.Print(line, 28, isSecond: true);
        _levelText.Rect.Fill(400, 0, 8, 0);
        _levelText.Align = TextAlign.Right;
        (_heading.Wraps, _levelText.Wraps, _heading.SmallestSize) = (false, false, 24);
        BuildBody();

        _levelUpButton = GameKit.Button<UIGenericButton>(Room("Improve", 120), "neutral", LocalizationEntries.UI_UPGRADE, textSize: 42);
        _levelUpButton.Rect.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(380, 120));
        Adorn(_levelUpButton, "up", 46);

        var (cloth, title) = GameKit.Ribbon(_screen, 52, 108);
        cloth.Object.Add<LayoutElement>(element => element.IsIgnored = true);
        cloth.Center(new Vector2(0.5f, 1), new Vector2(-14, -RibbonTop - 58), new Vector2(560, 116));
        (_buildingName, title.Wraps) = (title, false);
        var close = GameKit.Icon(_screen, "close");
        close.Object.Add<LayoutElement>(element => element.IsIgnored = true);
        close.Rect.Center(Vector2.One, new Vector2(-50, -RibbonTop - 52), close.Rect.Size);
        CloseButton = close;
        _screenFade.Alpha = 0;
    }

    /// What is taller than the window shrinks.
    private void Fit()
    {
        float scale = MathF.Min(1, (Host.Screen.Size.Y / Host.Screen.Scale - EdgeOfScreen) / MathF.Max(1, _screen.Height));
        _screen.LocalScale = new Vector3(scale, scale, 1);
    }

    /// The land dims, and the building rises with its panel.
    private void Appear()
    {
        if (_openFor > DimTime) return;
        _openFor += Clock.UnscaledDelta;
        FadeOut?.DrawAlpha = Maths.Clamp01(_openFor / DimTime);
        float risen = Easing.CubicEaseOut(Maths.Clamp01(_openFor / RiseTime));
        _screenFade.Alpha = risen;
        _screen.AnchoredPosition = new Vector2(0, (risen - 1) * RiseWay);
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

    /// A small heading within the panel.
    internal static LocalizedTextLabel Heading(Transform parent, LocalizedKey? key = null)
    {
        var text = GameKit.Print(Room(parent, "Title", 38), 28, key);
        text.Rect.Fill(8, 0, 8, 0);
        (text.Align, text.Wraps) = (TextAlign.Left, false);
        return text;
    }

    /// A picture before the words of a button.
    internal static void Adorn(PressableButton button, string piece, float size)
    {
        var content = button.Face!.Content!;
        content.Object.Add<Row>(row => (row.Spacing, row.Alignment) = (new Vector2(12, 0), new Vector2(0.5f, 0.5f)));
        content.Object.GetInChildren<LocalizedTextLabel>()!.Wraps = false;
        var picture = Kit.Picture(content, piece);
        picture.KeepsAspect = true;
        picture.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(size, size));
        picture.Transform.SiblingIndex = 0;
    }

    internal static Image PictureIn(UiRect parent, string? address, float size, float left)
    {
        var picture = parent.AddRect("Picture").Place(new Vector2(0, 0.5f), new Vector2(left, 2), new Vector2(size, size))
            .Object.Add<Image>(image => (image.TakesHits, image.KeepsAspect) = (false, true));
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

    /// A level in its hexagon.
    internal static UiRect Badge(Transform parent, int level, float size)
    {
        var badge = Kit.Picture(parent, "level");
        (badge.KeepsAspect, badge.Rect.SizeDelta) = (true, new Vector2(size, size));
        var number = GameKit.Text(badge.Transform, size * 0.5f);
        number.SetNonLocalizedText($"{level}");
        number.Wraps = false;
        return badge.Rect;
    }

    /// A red or green note at the end of a row.
    internal static void Note(UiRect row, LocalizedKey key, Color color)
    {
        var note = row.AddRect("Note").Place(new Vector2(1, 0.5f), new Vector2(-16, 2), new Vector2(112, 40));
        note.Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (color, 14, false));
        var text = GameKit.Text(note, 22, key);
        (text.Wraps, text.SmallestSize) = (false, 18);
        text.Rect.Fill(6, 2, 6, 0);
    }

    internal static Proto.GameData.Currency.Currency? GoodOf(Proto.Prize? prize) =>
        prize?.GameCurrencies.FirstOrDefault() is { } first ? Rozaru.Currency.Get()?.GetGameCurrencyDef(first.CurrencyEnumId) : null;
}
