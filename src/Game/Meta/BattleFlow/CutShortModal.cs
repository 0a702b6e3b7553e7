using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto.Vantor;

namespace Game.Meta;

/// A letter after the game was closed in a dungeon: how far it was, and the way back. Where there is none, what the run has brought comes home.
[Dialog("GameModes/CutShortModal")]
public sealed class CutShortModal : Modal
{
    private const float Width = 700, Height = 830, Below = 105, LeastBelow = 30;      // logical units
    private const float RowWidth = 624, WriterHeight = 460, Hidden = 260;
    private const float DotGap = 44, DotsWidth = 440, DotSize = 29, DotRim = 5;

    private const string Writer = "figures/cast/odo";

    private static readonly Color _done = Color.Parse("#8CE04A"), _stopped = Color.Parse("#EB4A48"), _open = Color.Parse("#D9B98C");
    private UiRect _frame = null!;
    private FaceAbove _writer = null!;
    private BattleFlowService.BattleStartRequest _request;
    private UnfinishedRun _run = null!;

    /// The player goes back at once.
    public bool GoesBack { get; private set; }

    /// None when the dungeon isn't there any more.
    internal static CutShortModal? Open(UnfinishedRun run)
    {
        if (run.Mode is not { } mode || run.PlaceIn(mode) is null && mode.SlotId == Globals.CampaignGameModeSlotId)
        {
            run.End();
            return null;
        }
        var opened = UIModalService.Open<CutShortModal>();
        opened.Setup(run, mode, run.PlaceIn(mode));
        return opened;
    }

    protected override void Build()
    {
        var screen = Transform.AddRect("Screen").Fill();
        _writer = FaceAbove.Create(screen, WriterHeight, Hidden);
        _frame = Kit.Frame(screen, "dialog").Rect;
        var plank = Kit.Frame(_frame, "plank").Rect.Place(new Vector2(0, 1), new Vector2(26, 30), new Vector2(350, 82));
        Write(GameKit.Print(plank, 28, LocalizationEntries.LETTER_FROM), new Vector2(46, 14), new Vector2(258, 46), TextAlign.Center);
        Arrange();
    }

    protected override void OnResized()
    {
        if (_frame.Exists()) Arrange();
    }

    private void Arrange() => _writer.Arrange(_frame, new Vector2(Width, Height), Below, LeastBelow);

    /// `place`: on the map.
    private void Setup(UnfinishedRun run, ActiveGameModeWrapper mode, (int Area, int Dungeon)? place)
    {
        _run = run;
        _request = place is var (area, dungeon) ? new(mode, area, dungeon) : new(mode);
        _writer.Show(Writer, 0);
        int number = place is null
            ? 0 : Rozaru.GameModes.Get()!.CalculateGlobalDungeonIndex(mode, _request.areaIndexOverride, _request.dungeonIndexOverride) + 1;
        var title = place is null ? mode.GetTitle() : Rozaru.BattleFlow.Get()?.GetDungeonNode(_request)?.Title;

        Write(GameKit.Print(_frame, 40, LocalizationEntries.LETTER_TITLE), new Vector2(30, 70), new Vector2(640, 54), TextAlign.Center);
        ShowPlace(AddRow(136, 164), title, number, run);
        Write(GameKit.Print(_frame, 28, LocalizationEntries.LETTER_YOURS, isSecond: true), new Vector2(38, 576), new Vector2(RowWidth - 16, 40),
            TextAlign.Right);
        var close = GameKit.Button(_frame, "neutral", run.CanGoOn ? LocalizationEntries.LETTER_GO_HOME : LocalizationEntries.UI_OK,
            textSize: run.CanGoOn ? 36 : 46);
        bool isAlone = !run.CanGoOn && number == 0;      // only what is on the map can be chosen from here
        close.Rect.Place(new Vector2(0, 1), new Vector2(isAlone ? (Width - 230) / 2 : 44, -650), new Vector2(230, 136));
        CloseButton = close;
        if (run.CanGoOn) OfferToGoOn(run);
        else OfferAnother(mode, number);
    }

    private void OfferToGoOn(UnfinishedRun run)
    {
        ShowRow(AddRow(308, 118), "loot-bag", LocalizationEntries.LETTER_ALL_THERE, LocalizationEntries.LETTER_ALL_THERE_MORE);
        ShowRow(AddRow(430, 118), "role-health", LocalizationEntries.LETTER_ROOM_ANEW,
            run.HeartsToGoOn > 0
                ? LocalizationEntries.LETTER_COSTS_HEART
                : run.IsFighting ? LocalizationEntries.LETTER_NEXT_TIME : LocalizationEntries.LETTER_WAITING, run.Room);
        var goOn = GameKit.Button(_frame, "go", LocalizationEntries.LETTER_GO_ON, textSize: 46);
        goOn.Rect.Place(new Vector2(0, 1), new Vector2(284, -650), new Vector2(372, 136));
        goOn.OnClick.AddListener(() => Leave(() => _run.GoOn(_request)));
    }

    private void OfferAnother(ActiveGameModeWrapper mode, int number)
    {
        _run.End(() => Object.GetInChildren<CurrencyPaymentButton>()?.UpdateCostText());      // at once: what comes back may pay for the next try
        int price = mode.GetCost()?.Items[0].Amount ?? 0;
        if (_run.IsLost)
        {
            ShowRow(AddRow(308, 118), "loot-bag", LocalizationEntries.LETTER_GONE, LocalizationEntries.LETTER_GONE_WHY);
            if (price > 0) ShowRow(AddRow(430, 118), "energy", LocalizationEntries.LETTER_ENERGY_BACK, LocalizationEntries.LETTER_ANEW, price);
            OfferAgain(mode, number);
            return;
        }
        if (_run.IsRebuilt)
            ShowRow(AddRow(308, 118), "hammer", LocalizationEntries.LETTER_REBUILT,
                price > 0 ? LocalizationEntries.LETTER_ENERGY_BACK.CopyWithArguments(price) : LocalizationEntries.LETTER_ANEW);
        else if (price > 0) ShowRow(AddRow(308, 118), "energy", LocalizationEntries.LETTER_ENERGY_SPENT, LocalizationEntries.LETTER_ENERGY_COMES_BACK, price);
        string bag = Rozaru.Currency.Get()!.GameCurrencyCostStringFormat(_run.Bag, false, "{0} {1}");
        ShowRow(AddRow(_run.IsRebuilt || price > 0 ? 430 : 308, 118), "loot-bag", LocalizationEntries.LETTER_BAG,
            bag.Length > 0 ? LocalizationEntries.LETTER_BAG_HOLDS.CopyWithArguments(bag) : LocalizationEntries.LETTER_ANEW);
        OfferAgain(mode, number);
    }

    private void OfferAgain(ActiveGameModeWrapper mode, int number)
    {
        if (number == 0) return;
        var again = CurrencyPaymentButton.CreateInTwoLines(_frame, "go", 44, 29);
        again.Button.Rect.Place(new Vector2(0, 1), new Vector2(284, -650), new Vector2(372, 136));
        again.CostFormat = LocalizationEntries.MENU_ROOM.GetLocalizedString([number]) + "  {0} {1}";
        again.Setup(mode.GetCost(), false);
        again.ButtonText.SetLocalizationReference(LocalizationEntries.LETTER_ONCE_MORE);
        again.OnPurchase += _ => Leave(() => Rozaru.BattleFlow.Get()?.PlayLevel(_request));
    }

    private UiRect AddRow(float below, float height) => Kit.Frame(_frame, "row").Rect.Top(height, below, (Width - RowWidth) / 2);

    private static void Write(LocalizedTextLabel label, Vector2 at, Vector2 size, TextAlign align)
    {
        label.Rect.Place(new Vector2(0, 1), new Vector2(at.X, -at.Y), size);
        (label.Align, label.Wraps, label.SmallestSize) = (align, false, 18);
    }

    private static void ShowPlace(UiRect row, TextRef? name, int number, UnfinishedRun run)
    {
        var disc = row.AddRect("Disc").Center(new Vector2(0, 1), new Vector2(74, -80), new Vector2(142, 142));
        disc.Object.Add<Image>(image =>
            (image.Sprite, image.KeepsAspect, image.TakesHits) = (Engine.Assets.LoadNow<Sprite>("Menu/stop-next").Result, true, false));
        var text = Kit.Text(disc, number > 0 ? $"{number}" : "!", 46);
        text.Rect.Fill(14, 24, 24, 14);
        var title = GameKit.Print(row, 32);
        title.SetLocalizationTextRef(name);
        Write(title, new Vector2(150, 22), new Vector2(460, 44), TextAlign.Left);
        var where = GameKit.Print(row, 26, isSecond: true);
        where.SetLocalizationReference(LocalizationEntries.LETTER_CLOSED_IN, run.Room);
        Write(where, new Vector2(150, 68), new Vector2(460, 36), TextAlign.Left);
        float gap = MathF.Min(DotGap, DotsWidth / run.Rooms);
        for (int i = 1; i <= run.Rooms; i++)
        {
            var rim = Dot(row, DotSize, Palette.Ink).Center(new Vector2(0, 1), new Vector2(162 + (i - 1) * gap, -128), new Vector2(DotSize, DotSize));
            Dot(rim, DotSize - 2 * DotRim, i < run.Room ? _done : i == run.Room ? _stopped : _open);
        }
    }

    private static UiRect Dot(Transform parent, float size, Color color)
    {
        var dot = parent.AddRect("Dot").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(size, size));
        dot.Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (color, size / 2, false));
        return dot;
    }

    private static void ShowRow(UiRect row, string icon, LocalizedKey head, LocalizedKey words, params object[] arguments)
    {
        var sign = Kit.Picture(row, icon);
        sign.Rect.Center(new Vector2(0, 1), new Vector2(58, -55), sign.Rect.Size * (84 / sign.Rect.Height));
        var title = GameKit.Print(row, 31);
        title.SetLocalizationReference(head, arguments);
        Write(title, new Vector2(124, 17), new Vector2(486, 44), TextAlign.Left);
        Write(GameKit.Print(row, 26, words, isSecond: true), new Vector2(124, 59), new Vector2(486, 36), TextAlign.Left);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        _writer.Enter(_frame);
    }

    private void Leave(Action back)
    {
        if (GoesBack) return;
        GoesBack = true;
        back();
        Close();
    }

    public override void OnClosing()
    {
        base.OnClosing();
        if (GoesBack) return;
        if (_run.CanGoOn) _run.End();
        else if (!_run.IsLost) _run.ShowBag();
    }
}
