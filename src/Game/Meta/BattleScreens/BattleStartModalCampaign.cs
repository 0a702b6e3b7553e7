using Engine.Ui;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.GameData.Dungeons;
using Proto.GameData.GameMode;

namespace Game.Meta;

/// A dungeon before it is played: who rules there, what its stars ask for, and what they bring.
[Dialog("GameModes/BattleStartModalCampaign", TapOutsideToClose = true, UseDefaultFade = false)]
public sealed class BattleStartModalCampaign : BattleStartModal
{
    private const float Width = 700, Height = 764, Below = 171, LeastBelow = 40;      // logical units
    private const float RowHeight = 136, Hidden = 264, RulerHeight = 650, RulerTurn = 14;

    private static readonly Color _light = Color.Parse("#BFF3D0");

    private UiRect _frame = null!, _goals = null!;
    private FaceAbove _ruler = null!;
    private LocalizedTextLabel _title = null!, _ruledBy = null!, _rooms = null!;
    private Image _disc = null!;
    private Label _number = null!;
    private CharacterTypeId? _shownRuler;

    protected override void Build()
    {
        var screen = Transform.AddRect("Screen").Fill();
        _ruler = FaceAbove.Create(screen, RulerHeight, Hidden, _light);
        _ruler.OnTap(OnClosePressed);
        _frame = Kit.Frame(screen, "dialog").Rect;
        (var cloth, _title) = GameKit.Ribbon(_frame, 46, 134);
        cloth.Center(new Vector2(0.5f, 1), new Vector2(0, -12), new Vector2(716, 128));
        _title.Wraps = false;
        _disc = Kit.Picture(_frame, "glow");
        _disc.Rect.Center(new Vector2(0, 1), new Vector2(78, 50), new Vector2(148, 148));
        _disc.KeepsAspect = true;
        _number = Kit.Text(_disc.Transform, "", 52);
        _number.Rect.Fill(16, 30, 26, 16);

        _ruledBy = AddLine(32, 78, isSecond: false);
        _rooms = AddLine(26, 120, isSecond: true);
        _goals = _frame.AddRect("Goals").Fill();
        startBattleButtonWithPrice = CurrencyPaymentButton.Create(_frame, "go", 66);
        startBattleButtonWithPrice.Rect.Center(new Vector2(0.5f, 0), new Vector2(0, 59), new Vector2(440, 166));
        TutorialUiElement.Mark(startBattleButtonWithPrice.Button.Object, UIElementId.ElementLoadoutDone);
        var close = GameKit.Icon(_frame, "close");
        close.Rect.Center(Vector2.One, new Vector2(-18, -36), close.Rect.Size);
        CloseButton = close;
        Arrange();
    }

    private LocalizedTextLabel AddLine(float size, float below, bool isSecond)
    {
        var line = GameKit.Print(_frame, size, isSecond: isSecond);
        line.Rect.Top(44, below, 50);
        (line.Wraps, line.SmallestSize) = (false, 20);
        return line;
    }

    protected override void OnResized()
    {
        if (_frame.Exists()) Arrange();
    }

    private void Arrange() => _ruler.Arrange(_frame, new Vector2(Width, Height), Below, LeastBelow);

    private protected override void ShowDungeon(ActiveGameModeWrapper mode, DungeonNode node, DungeonWrapper dungeon)
    {
        var (area, index) = PlaceOnMap(mode);
        int stars = mode.GetDungeonProgress(area, index).BestStarResult;
        _title.SetLocalizationTextRef(node.Title);
        _disc.Sprite = Engine.Assets.LoadNow<Sprite>(mode.IsNodeCompleted(area, index) ? "Menu/stop-done" : "Menu/stop-next").Result;
        _number.SetNumber(mode.GetDungeonTitleNumber(index));
        _rooms.SetLocalizationReference(LocalizationEntries.EVENTS_ROOMS, dungeon.Data.RoomFlow?.RequiredNumberOfRooms ?? 1);
        ShowRuler(dungeon.Data);

        foreach (var old in _goals.Children.ToArray()) old.Object.Destroy();
        var rewards = new List<Prize>();
        Rozaru.GameModes.Get()?.ExtractStarRewards(mode.Asset, node, rewards);
        for (int star = 0; star < StarTexts.MostStars; star++) AddStar(star, stars, rewards.ElementAtOrDefault(star));
        if (!mode.HasCost()) startBattleButtonWithPrice!.HideCost();
    }

    private void AddStar(int star, int earned, Prize? reward)
    {
        var row = Kit.Frame(_goals, "row").Rect.Top(RowHeight, 170 + star * (RowHeight + 4), 38);
        var sign = Kit.Picture(row, star < earned ? "star" : "star-off");
        sign.Rect.Center(new Vector2(0, 1), new Vector2(58, -64), sign.Rect.Size * (88 / sign.Rect.Height));

        bool isYours = star < earned;
        var state = isYours
            ? LocalizationEntries.STAR_YOURS
            : star == earned ? LocalizationEntries.STAR_NEXT : star == StarTexts.MostStars - 1 ? LocalizationEntries.STAR_LAST_ROOM : null;
        Write(GameKit.Print(row, 34, StarTexts.Goals[star]), state is null ? 41 : 23, 46);
        if (state is not null) Write(GameKit.Print(row, 24, state, isSecond: true), 67, 36).Color = isYours ? Palette.Gain : Palette.SecondText;

        if (StarGift.Create(row, star, reward, new Vector2(98, 116)) is not { } gift) return;
        ((UiRect)gift.Transform).Place(Vector2.One, new Vector2(-13, -8), new Vector2(98, 116));
        gift.Show(star < earned ? StarGift.State.Had : StarGift.State.Open);
    }

    /// Between the star and its gift.
    private static LocalizedTextLabel Write(LocalizedTextLabel line, float below, float height)
    {
        line.Rect.Top(height, below);
        (line.Rect.OffsetMin, line.Rect.OffsetMax) = (line.Rect.OffsetMin.WithX(118), line.Rect.OffsetMax.WithX(-120));
        (line.Align, line.Wraps, line.SmallestSize) = (TextAlign.Left, false, 18);
        return line;
    }

    private void ShowRuler(Dungeon dungeon)
    {
        if (DungeonRuler.Of(dungeon) is not { } ruler || DungeonRuler.FigureOf(ruler) is not { } figure)
        {
            _ruledBy.Object.ActiveSelf = false;
            return;
        }
        if (_shownRuler == ruler) return;
        _shownRuler = ruler;
        _ruledBy.SetLocalizationReference(LocalizationEntries.MENU_RULED_BY, new CharacterAsset { typeId = ruler }.LocalizedName.GetLocalizedString());
        _ruler.Show(figure, RulerTurn);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        _ruler.Enter(_frame);
    }
}
