using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// How a day's gift looks: a large card below a board with the day, and a check once it is taken. That of a week's last day is as wide as the week.
internal sealed class GiftBox : Component
{
    private const int Columns = 3, Week = 7;
    private const float CardScale = 1.56f, Gap = 2, RowGap = 8, Wobble = 12;      // what stirs needs some room above and beside it
    private static readonly Vector2 _size = new(196, 240);
    private static readonly Vector2 _wideSize = new(_size.X * Columns + Gap * (Columns - 1), 216);

    public LocalizedTextLabel DayText { get; private set; } = null!;
    public SceneObject Checkmark { get; private set; } = null!;
    public SceneObject Frame { get; private set; } = null!;
    public ScalingButton Button { get; private set; } = null!;
    public UiRect ClockPin { get; private set; } = null!;
    private UiRect _box = null!;
    private ProductContentArea _things = null!;
    private Image _board = null!;
    private UiRect? _banner;
    private bool _isWide;

    private static GiftBox Create(Transform parent, bool isWide) =>
        SceneObject.Build("Gift", parent, made => made.Add<GiftBox>(box => box._isWide = isWide).BuildLook(), isRect: true).Get<GiftBox>()!;

    private void BuildLook()
    {
        Transform.Object.Add<LayoutElement>(element => element.Preferred = _isWide ? _wideSize : _size);
        var frame = Transform.AddRect("Can be taken").Fill(3, 0, 3, 14);
        frame.Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Palette.Ink, 34, false));
        frame.AddRect("Gold").Fill(5, 5, 5, 5).Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Palette.Critical, 30, false));
        Frame = frame.Object;
        _box = Transform.AddRect("Box").Fill(14, 6, 14, 22);
        _board = Kit.Frame(_box, "row");
        _board.Rect.Fill();
        _things = ProductContentArea.Create(_box.AddRect("Things").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(240, 140)), 4);
        Button = Transform.AddRect("Touch").Fill().Object.Add<HitArea>().Object.Add<ScalingButton>(button => button.ScaledRoot = Object);
        var board = Kit.Frame(Transform, "plank");
        board.TakesHits = false;
        board.Rect.Center(new Vector2(0.5f, 1), new Vector2(0, -24), new Vector2(150, 48));
        DayText = GameKit.Print(board.Transform, 28);
        DayText.Rect.Fill(25, 0, 25, 0);      // between the nails
        (DayText.Wraps, DayText.SmallestSize) = (false, 20);
        var check = Kit.Picture(Transform, "check", 1.4f);
        check.Rect.Center(new Vector2(0.5f, 0.45f), Vector2.Zero, check.Rect.Size);
        Checkmark = check.Object;
        // Covers the day: all know the next one.
        ClockPin = Transform.AddRect("Clock").Center(new Vector2(0.5f, 1), new Vector2(0, -24), new Vector2(190, 52));
        ClockPin.Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Palette.Ink, 20, false));
        (Checkmark.ActiveSelf, Frame.ActiveSelf, ClockPin.Object.ActiveSelf) = (false, false, false);
    }

    public void Show(Prize? prize, bool tellsWhatItIs = false)
    {
        int count = _things.Fill(prize, tellsWhatItIs ? CardCollection.CardSettingsWithToast : CardCollection.CardSettings);
        _board.Enabled = count != 1;
        if (_isWide && _things.GetCardAtIndex(0)?.CardSetup is { } card && count == 1)
        {
            ShowBanner(card.FrameRarity, card.LocalizedName, picture =>
            {
                if (card.IconAsSprite is { } sprite) picture.Sprite = sprite;
                else if (card.IconAsAddress is { } address) picture.Object.Add<AsyncImageLoader>().LoadSpriteFromAddress(address, true);
            });
            return;
        }
        float scale = count < 2 ? CardScale : _isWide ? 1.2f : count == 2 ? 0.78f : 0.52f;
        _things.Rect.LocalScale = new Vector3(scale, scale, 1);
    }

    /// Kind and name, small, below the cards.
    public void Describe(LocalizedKey? kind, LocalizedKey? name)
    {
        if (_isWide) return;
        const float room = 28, shrinks = 0.68f;
        _board.Enabled = true;
        _things.Rect.AnchoredPosition = new Vector2(0, room);
        if (_things.GetCardAtIndex(1) is null) _things.Rect.LocalScale *= shrinks;      // several are small already
        var (small, large) = (GameKit.Print(_box, 20, kind, isSecond: true), GameKit.Print(_box, 24, name ?? kind));
        small.Rect.Bottom(24, 38, 10);
        large.Rect.Bottom(28, 11, 10);
        small.Object.ActiveSelf = name is not null;
        foreach (var text in new[] { small, large }) (text.Wraps, text.SmallestSize) = (false, 16);
    }

    /// For gifts with a look of their own; some also have a name.
    public void ShowPicture(string address, LocalizedKey? name = null)
    {
        void Load(Image picture) => picture.Object.Add<AsyncImageLoader>().LoadSpriteFromAddress(address, true);
        if (_isWide)
        {
            ShowBanner(Rarity.Epic, name, Load);
            return;
        }
        Card(name is null ? Rarity.Common : Rarity.Rare);
        Load(Picture(_banner!.AddRect("Picture").Fill(24, name is null ? 30 : 56, 24, 26)));
        if (name is null) return;
        var text = GameKit.Text(_banner!, 26, name);
        text.Rect.Bottom(44, 18, 12);
        (text.Wraps, text.SmallestSize) = (false, 18);
    }

    private void ShowBanner(Rarity rarity, LocalizedKey? name, Action<Image> load)
    {
        Card(rarity);
        var light = _banner!.AddRect("Light").Fill(18, 26, 18, 18);
        light.Object.Add<ClipArea>();
        var rays = Kit.Picture(light, "rays", 2);
        (rays.Color, rays.Blend) = (Color.White.WithAlpha(0.25f), Blend.Screen);
        rays.Rect.Center(new Vector2(0.26f, 0.5f), Vector2.Zero, rays.Rect.Size);
        load(Picture(_banner!.AddRect("Picture").Center(new Vector2(0.26f, 0.5f), new Vector2(0, 4), new Vector2(190, 136))));
        var text = GameKit.Text(_banner!, 44, name);
        text.Rect.Fill(_wideSize.X * 0.44f, 36, 30, 30);
        text.SmallestSize = 28;
    }

    /// A card as large as the place, instead of the small ones.
    private void Card(Rarity rarity)
    {
        _banner?.Object.Destroy();
        _things.Object.ActiveSelf = _board.Enabled = false;
        var card = Kit.Picture(_box, rarity == Rarity.Epic ? "card-epic" : rarity == Rarity.Rare ? "card-rare" : "card-common");
        card.Kind = ImageKind.Sliced;
        _banner = card.Rect.Fill();
    }

    private static Image Picture(UiRect place) => place.Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));

    /// Gold all over, unlike the frame of what can be taken.
    public void SetGolden(bool isGolden)
    {
        _board.Color = isGolden ? Palette.Critical : Color.White;
        if (!isGolden) return;
        if (_banner?.Object.Get<Image>() is { } card) card.Sprite = Kit.Piece("card-gold");
        else if (!_board.Enabled) (_board.Enabled, _things.Rect.LocalScale) = (true, _things.Rect.LocalScale * 0.86f);      // a rim round the only card
    }

    public void SetTaken(bool isTaken)
    {
        Checkmark.ActiveSelf = isTaken;
        _box.Object.GetOrAdd<CanvasGroup>().Alpha = isTaken ? 0.5f : 1;
    }

    /// A week fills the window: three days in a row, and its last one by itself.
    public static (ScrollView Window, List<GiftBox> Days) AddDays(DialogFrame frame, int count)
    {
        const int mostRows = 3;
        int rows = Math.Clamp((count + Columns - 1) / Columns, 1, mostRows);
        var scroll = Kit.Scroll(frame.AddRoom("Days", rows * (_size.Y + Gap) + RowGap * (rows - 1) + Wobble), RowGap);
        scroll.Rect.Fill(-Wobble, 0, -Wobble, 0);
        scroll.Content!.Object.Get<Column>()!.Padding = new Vector4(0, 0, 0, Wobble);
        var days = new List<GiftBox>();
        AddMissing(scroll, days, count);
        return (scroll, days);
    }

    public static void AddMissing(ScrollView window, List<GiftBox> days, int count)
    {
        for (int i = days.Count; i < count; i++)
        {
            int day = i % Week;
            bool isAlone = day % Columns == 0 && (day == Week - 1 || i == count - 1);
            if (day % Columns == 0 || days[^1]._isWide)
            {
                var row = window.Content!.AddRect("Row");
                row.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, isAlone ? _wideSize.Y : _size.Y));
                row.Object.Add<Row>(made => (made.Spacing, made.Alignment) = (new Vector2(Gap, 0), new Vector2(0.5f, 1)));
            }
            days.Add(Create(window.Content!.Children[^1], isAlone));
        }
    }

    /// How far down the week of a day begins.
    public static float TopOf(int day) => day / Week * (2 * (_size.Y + RowGap) + _wideSize.Y + RowGap);
}
