using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto.GameData.SeasonPass;

namespace Game.Meta;

public sealed partial class SeasonPassModal
{
    private const float FootHeight = 170, RoadWidth = 44;

    private ScrollView _scroll = null!;
    private Column _list = null!;
    private UiRect _seasonPassEntryRoot = null!, _progressBarBg = null!, _progressBar = null!;
    private CurrencyPaymentButton _purchasePassButton = null!;
    private ScalingButton _collectAllButton = null!, _collectStretchGoalButton = null!;
    private SceneObject _stretchGoalParent = null!, _stretchGoalCompletedImage = null!;
    private LocalizedTextLabel _stretchGoalMaxText = null!;
    private ClockTimer _seasonEndTimer = null!;
    private TolvenarkBadge _collectBadge = null!;

    protected override void Build()
    {
        var content = EventPage.Build(this, TitleOf(CurrentPass()), Color.Parse("#2F8C9C"), Color.Parse("#7FE0D0").WithAlpha(0.35f), ribbonWidth: 620);
        _seasonEndTimer = ClockTimer.Paint(content.AddRect("Ends").Top(44, 238), new Vector2(0.5f, 0.5f), showsInfo: true);
        _seasonEndTimer.SetInfoText(LocalizationEntries.UI_ENDS_IN);

        var frame = Kit.Frame(content, "panel").Rect.Fill(12, FootHeight, 12, 292);
        var window = frame.AddRect("Window").Fill(22, 40, 22, 24);
        var gold = window.AddRect("Pass side").Fill();
        gold.AnchorMin = new Vector2(0.59f, 0);
        gold.Object.Add<Image>(image => (image.Color, image.TakesHits) = (Palette.Critical.WithAlpha(0.45f), false));
        AddHeading(window, 0.22f, LocalizationEntries.EVENTS_FREE_GIFTS);
        AddHeading(window, 0.78f, LocalizationEntries.EVENTS_WITH_PASS);

        _scroll = Kit.Scroll(window.AddRect("Steps").Fill(0, 0, 0, 52), 0);
        _seasonPassEntryRoot = _scroll.Content!;
        _list = _seasonPassEntryRoot.Object.Get<Column>()!;
        _list.Padding = new Vector4(0, 0, 0, 14);      // the first lock stands out of its row
        _progressBarBg = AddRoad("rail", RoadWidth);
        _progressBar = AddRoad("rail-fill", RoadWidth - 12);
        (_progressBar.AnchorMin, _progressBar.AnchorMax, _progressBar.Pivot, _progressBar.SizeDelta) =
            (new Vector2(0.5f, 1), new Vector2(0.5f, 1), new Vector2(0.5f, 1), new Vector2(RoadWidth - 12, 0));
        BuildStretchGoal();

        var foot = Kit.Frame(content, "nav");
        foot.Rect.Bottom(FootHeight);
        var row = foot.Transform.AddRect("Buttons").Fill(34, 22, 34, 22);
        row.Object.Add<Row>(made => made.Spacing = new Vector2(18, 0));
        _collectAllButton = GameKit.Button(row, "reward", LocalizationEntries.EVENTS_COLLECT_ALL, CollectAllRewards, 46);
        _collectBadge = TolvenarkBadge.Create(_collectAllButton.Transform);
        _collectBadge.AddInfoGetter(CountSteps);
        _purchasePassButton = CurrencyPaymentButton.Create(row, "go", 46);
        _purchasePassButton.ButtonText.SetLocalizationReference(LocalizationEntries.EVENTS_GET_PASS);
        // The purchase dialog takes over from here.
        _purchasePassButton.OnValidateBeforePurchase = () => false;
        _purchasePassButton.Button.OnClick.AddListener(OnPurchaseSeasonPassPressed);
        foreach (var button in new Component[] { _collectAllButton, _purchasePassButton })
            button.Object.Add<LayoutElement>(element => (element.Preferred, element.Flexible) = (new Vector2(0, -1), new Vector2(1, 0)));
    }

    /// Each month has a name of its own.
    private static LocalizedKey TitleOf(SeasonPass? pass) =>
        pass?.Header is { } header ? LocalizationGlobals.NameOf("season_pass", header) : LocalizationEntries.MENU_SEASON;

    private static void AddHeading(UiRect window, float x, LocalizedKey key)
    {
        var text = GameKit.Print(window, 30, key);
        text.Rect.Center(new Vector2(x, 1), new Vector2(0, -26), new Vector2(260, 44));
        (text.Wraps, text.SmallestSize) = (false, 22);
    }

    private UiRect AddRoad(string piece, float width)
    {
        var road = Kit.Picture(_seasonPassEntryRoot, piece);
        road.Kind = ImageKind.Sliced;
        road.Object.Add<LayoutElement>(element => element.IsIgnored = true);
        (road.Rect.AnchorMin, road.Rect.AnchorMax, road.Rect.Pivot) = (new Vector2(0.5f, 0), new Vector2(0.5f, 1), new Vector2(0.5f, 1));
        (road.Rect.AnchoredPosition, road.Rect.SizeDelta) = (Vector2.Zero, new Vector2(width, 0));
        return road.Rect;
    }

    /// Behind the last step: gold again and again.
    private void BuildStretchGoal()
    {
        var place = _seasonPassEntryRoot.AddRect("Stretch goal");
        place.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, 150));
        _stretchGoalParent = place.Object;
        var box = Kit.Frame(place, "row").Rect.Fill(10, 10, 10, 10);
        var gold = Kit.Picture(box, "gold-barrel", 0.6f);
        gold.Rect.Center(new Vector2(0, 0.5f), new Vector2(80, 4), new Vector2(96, 96));
        gold.KeepsAspect = true;
        _stretchGoalMaxText = GameKit.Print(box, 26);
        _stretchGoalMaxText.Rect.Fill(150, 10, 250, 10);
        _collectStretchGoalButton = GameKit.Button(box, "reward", LocalizationEntries.UI_COLLECT, CollectStretchGoal, 34);
        _collectStretchGoalButton.Rect.Center(new Vector2(1, 0.5f), new Vector2(-130, 2), new Vector2(220, 106));
        var check = Kit.Picture(box, "check");
        check.Rect.Center(new Vector2(1, 0.5f), new Vector2(-130, 2), check.Rect.Size);
        _stretchGoalCompletedImage = check.Object;
    }

    /// The gold behind the last step has a button of its own.
    private static int CountSteps() => SeasonPassNextVisual.CountRewards(countsGold: false);

    private void ShowCollectCount()
    {
        _collectAllButton.Interactable = CountSteps() > 0;
        _collectBadge.ForceCheckConditions();
    }
}
