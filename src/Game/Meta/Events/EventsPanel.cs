using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto.GameData.Features;

namespace Game.Meta;

/// Everything that comes and goes with the days, behind one door.
public sealed class EventsPanel : MainMenuPanelBase
{
    private const float ExpeditionsHeight = 170, TileHeight = 230, BannerHeight = 230, Spacing = 10;

    private readonly List<TolvenarkBadge> _badges = [];
    private readonly List<(AdTimedBanner View, string Id)> _banners = [];
    private Transform _content = null!, _doors = null!;
    private BonusCalendarBanner _calendar = null!;
    private ExpeditionNavigationButton _expeditions = null!;
    private LocalizedTextLabel _wheelTitle = null!, _expeditionsTitle = null!;
    private DailyMissionBar _mission = null!;

    private static MetaGameTools? Rules => Rozaru.Player.Get()?.MetaGame;
    private static bool IsOpen => Rozaru.Features.Get()?.IsFeatureUnlockedAndEnabled(FeatureId.Events) == true;

    /// What has no other door than this page.
    public static int CountWaiting() => Rules is not { } rules ? 0 : (rules.IsRunningExpeditionFinished() ? 1 : 0) + (rules.ShowBonusCalendarBadge() ? 1 : 0);

    protected override void OnCreated()
    {
        base.OnCreated();
        GameKit.Cover(Rect, Color.Parse("#5B5FC7"));
        var frame = BuildPage(LocalizationEntries.EVENTS_TITLE);
        _content = Kit.Scroll(frame.AddRect("Events").Fill(26, 30, 26, 30), Spacing).Content!;
        _calendar = BonusCalendarBanner.Create(_content);
        AddExpeditions();
        var row = _content.AddRect("More");
        _doors = row;
        row.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, TileHeight));
        row.Object.Add<Row>(made => made.Spacing = new Vector2(Spacing, 0));
        AddTile(row, "medal", LocalizationEntries.UI_LEADERBOARDS, () => LeaderboardListModal.Open()?.Setup(), null);
        AddTile(row, "pass", LocalizationEntries.MENU_SEASON, () => SeasonPassModal.Open(), () => SeasonPassNextVisual.CountRewards());
        _wheelTitle = AddTile(row, "wheel-ticket", DailySpinModal.Title, () => DailySpinModal.OpenCurrent(), DailySpinModal.CountFreeSpins);
        _mission = DailyMissionBar.Create(_content);
    }

    private void AddExpeditions()
    {
        var tile = Kit.Frame(_content, "row");
        tile.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, ExpeditionsHeight));
        tile.Transform.AddRect("Picture").Center(new Vector2(0, 0.5f), new Vector2(132, 4), new Vector2(212, 136))
            .Object.Add<Image>(image => (image.KeepsAspect, image.CornerRadius, image.TakesHits) = (true, 20, false))
            .Object.Add<AsyncImageLoader>().LoadSpriteFromAddress(Globals.GetExpeditionImageAddress("hill"), true);
        var text = GameKit.Print(tile.Transform, 38, LocalizationEntries.UI_EXPEDITIONS_TITLE);
        (text.Align, text.SmallestSize, _expeditionsTitle) = (TextAlign.Left, 26, text);
        var clock = tile.Transform.AddRect("Back in").Fill(262, 26, 80, ExpeditionsHeight - 70);
        var next = Kit.Picture(tile.Transform, "next", 0.7f);
        next.Rect.Center(new Vector2(1, 0.5f), new Vector2(-50, 4), next.Rect.Size);
        _expeditions = ExpeditionNavigationButton.AddTo(MakeButton(tile), AddBadge(tile, null), clock);
        TutorialUiElement.Mark(_expeditions.Object, Proto.UIElementId.ElementExpeditionButton);
        _expeditions.SetOnClickCallback(() => MainMenuScene.Instance?.PushStack<ExpeditionPanel>());
    }

    private LocalizedTextLabel AddTile(UiRect row, string picture, LocalizedKey title, Action open, Func<int>? count)
    {
        var tile = Kit.Frame(row, "row");
        tile.Object.Add<LayoutElement>(element => (element.Preferred, element.Flexible) = (new Vector2(0, -1), new Vector2(1, 0)));
        var sign = Kit.Picture(tile.Transform, picture);
        sign.Rect.Center(new Vector2(0.5f, 0.5f), new Vector2(0, 24), new Vector2(124, 124));
        sign.KeepsAspect = true;
        var text = GameKit.Print(tile.Transform, 30, title);
        text.Rect.Bottom(44, 22, 10);
        (text.Wraps, text.SmallestSize) = (false, 20);
        MakeButton(tile).OnClick.AddListener(open);
        if (count is not null) AddBadge(tile, count);
        return text;
    }

    private static ScalingButton MakeButton(Image tile) =>
        tile.Object.Add<ScalingButton>(button => (button.ScaledRoot, button.DownScale) = (tile.Object, 0.97f));

    private TolvenarkBadge AddBadge(Image tile, Func<int>? count)
    {
        var badge = TolvenarkBadge.Create(tile.Transform);
        badge.Rect.AnchoredPosition += new Vector2(-22, -18);      // the list cuts what stands out
        if (count is not null) badge.AddInfoGetter(() => count());
        _badges.Add(badge);
        return badge;
    }

    /// Nobody enters a page that was open before a battle.
    protected override void OnFirstFrame() => Refresh();

    public override void OnEnter()
    {
        base.OnEnter();
        Refresh();
    }

    public override void OnInventoryChanged()
    {
        if (IsVisible) Refresh();
    }

    /// The first below the gifts, the others below the doors that people come for each day. One that is over stays until the next visit, and says so.
    private void ShowBanners()
    {
        var shown = Rules?.GetActiveAdBanners() ?? [];
        if (shown.Select(banner => banner.Id).SequenceEqual(_banners.Select(banner => banner.Id))) return;
        foreach (var (view, _) in _banners) view.Object.Destroy();
        _banners.Clear();
        foreach (var banner in shown)
        {
            var place = _content.AddRect("Banner");
            place.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, BannerHeight));
            place.SiblingIndex = (_banners.Count == 0 ? _calendar.Transform : _banners.Count == 1 ? _doors : _banners[^1].View.Transform).SiblingIndex + 1;
            var view = place.Object.Add<AdTimedBanner>();
            view.Setup(banner);
            _banners.Add((view, banner.Id));
        }
    }

    private void Refresh()
    {
        ShowBanners();
        _calendar.Object.ActiveSelf = Rules?.ShowBonusCalendarBanner() == true;
        if (_calendar.Object.ActiveSelf) _calendar.Setup();
        _expeditions.RefreshVisual();
        var (below, above) = ExpeditionNavigationButton.IsUnderWay ? (66, 26) : (12, 4);      // room for the clock
        _expeditionsTitle.Rect.Fill(262, below, 80, above);
        _wheelTitle.SetLocalizationReference(DailySpinModal.Title);
        _mission.Setup();
        foreach (var badge in _badges) badge.ForceCheckConditions();
    }

    public override int GetBadgeNewCount() => IsOpen ? base.GetBadgeNewCount() : 0;
    public override int GetBadgeInfoCount() => IsOpen ? base.GetBadgeInfoCount() : 0;
}
