using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class LeaderboardView
{
    private const float PreviousHeight = 160, PreviousLine = 31, RowHeight = 100, PodiumTop = 312, TabsHeight = 92;
    private const float LowWindow = 1170, HighWindow = 1450;      // how high it is makes the podium smaller or larger

    private LocalizedTextLabel _titleText = null!, _tierText = null!, _scoreInfoText = null!;
    private LeaderboardTabController _tabController = null!;
    private ScalingButton _payoutsButton = null!;
    private ClockTimer _endTimer = null!;
    private readonly Label[] _previousScores = new Label[PreviousRanks];      // beside the names, which are shown as they were typed
    private LeaderboardPodium _podium = null!;
    private UiRect _list = null!, _tabs = null!;

    public static LeaderboardView Create(UiRect place)
    {
        var view = place.Object.Add<LeaderboardView>();
        view.BuildLook();
        return view;
    }

    protected override void OnResized() { if (_tabs is not null) Arrange(); }

    /// What the podium leaves is the list's.
    private void Arrange()
    {
        float size = Maths.Lerp(0.78f, 1.1f, Maths.Clamp01((Host.Screen.Size.Y / Host.Screen.Scale - LowWindow) / (HighWindow - LowWindow)));
        float tabsTop = PodiumTop + LeaderboardPodium.Height * size - 4;
        _podium.Transform.LocalScale = Vector3.One * size;
        _list.Fill(12, 112, 12, tabsTop + TabsHeight - 14);
        _tabs.Top(TabsHeight, tabsTop, 44);
    }

    private void BuildLook()
    {
        _titleText = GameKit.Text(Transform, 34);
        _titleText.Rect.Top(44, 232, 40);
        var line = Transform.AddRect("Tier and end").Top(40, 274, 40);
        line.Object.Add<Row>(row => (row.Spacing, row.Alignment) = (new Vector2(24, 0), new Vector2(0.5f, 0.5f)));
        _tierText = GameKit.Text(line, 26);
        _tierText.Wraps = false;
        _endTimer = ClockTimer.Paint(line, showsInfo: true);
        _endTimer.SetInfoText(LocalizationEntries.UI_ENDS_IN);
        _payoutsButton = GameKit.Round<ScalingButton>(Transform, "gift", ShowPayouts);
        _payoutsButton.Rect.Center(Vector2.One, new Vector2(-66, -62), _payoutsButton.Rect.Size);

        _scoreInfoText = GameKit.Text(Transform, 24);
        _scoreInfoText.Rect.Bottom(30, 10, 12);
        _scoreInfoText.Wraps = _scoreInfoText.Object.ActiveSelf = false;

        _podium = LeaderboardPodium.Create(Transform.AddRect("Podium").Top(LeaderboardPodium.Height, PodiumTop));
        var frame = _list = Kit.Frame(Transform, "panel").Rect;
        _tabs = Transform.AddRect("Tabs");
        Arrange();
        _tabController = TabStrips.Build<LeaderboardTabController, ELeaderboardTabs>(_tabs, 0.86f, LocalizationEntries.EVENTS_ALONE,
            LocalizationEntries.EVENTS_CLANS);
        _tabController.OnInit(ShowTab, ELeaderboardTabs.Solo);
        var scroll = Kit.Scroll(frame.AddRect("Players").Fill(24, 44, 24, 28), 8);
        scroll.Content!.Object.Get<Column>()!.Destroy();
        _scrollController = scroll.Object.Add<RecyclingList>(list =>
        {
            (list.View, list.RowHeight, list.Spacing) = (scroll, RowHeight, 8);
            list.HeightOf = index => index == 0 && _previousLeaderBoard is not null ? PreviousHeight : RowHeight;
            (list.Make, list.Fill) = (content => LeaderboardMember.Create(content).Object, FillRow);
        });
        _scrollController.PulledAtBottom += () =>
        {
            if (_canPullAtBottom) RequestPage();
        };
        _emptyText = GameKit.Print(frame, 32, LocalizationEntries.UI_NO_LEADERBOARD_ENTRIES, isSecond: true).Object;
        _messageText = GameKit.Print(frame, 32, LocalizationEntries.UI_CLOSED_LEADERBOARD, isSecond: true).Object;
        _emptyText.ActiveSelf = _messageText.ActiveSelf = false;
        BuildPrevious(scroll.Content);
        BuildOwn();
    }

    /// The last season's best three scroll with the list, and lead to all of its board.
    private void BuildPrevious(UiRect content)
    {
        var box = content.AddRect("Last season").Top(PreviousHeight);
        var back = Kit.Frame(box, "row");
        back.TakesHits = false;
        back.Rect.Fill(0, 8, 0, 0);
        GameKit.Print(box, 26, LocalizationEntries.UI_PREVIOUS_SEASON_TOP_3).Rect.Top(34, 9);
        var lines = Enumerable.Range(0, PreviousRanks).Select(i =>
        {
            var place = box.AddRect($"Place {i + 1}").Top(PreviousLine, 42 + i * PreviousLine);
            (place.OffsetMin, place.OffsetMax) = (place.OffsetMin.WithX(26), place.OffsetMax.WithX(-82));
            var (label, score) = (Kit.Print(place, "", 27), _previousScores[i] = Kit.Text(place, "", 27));
            label.Rect.Fill(0, 0, 150, 0);
            (label.Align, label.Wraps, label.SmallestSize, score.Align) = (TextAlign.Left, false, 18, TextAlign.Right);
            return label;
        }).ToArray();
        (_previousRank1Text, _previousRank2Text, _previousRank3Text) = (lines[0], lines[1], lines[2]);
        box.Object.Add<HitArea>();
        box.Object.Add<ScalingButton>(button => (button.ScaledRoot, button.DownScale) = (box.Object, 0.98f));
        var next = Kit.Picture(box, "next", 0.7f);
        next.Rect.Center(new Vector2(1, 0.5f), new Vector2(-36, 2), next.Rect.Size);
        _previousButton = box.Object.Add<LeaderboardButton>();
        _previousLeaderboardView = box.Object;
        _previousLeaderboardView.ActiveSelf = false;
    }

    private void BuildOwn()
    {
        var row = Transform.AddRect("You").Bottom(70, 40, 40);
        var (rank, score) = (row.AddRect("Place").Fill(), row.AddRect("Points").Fill());
        (rank.AnchorMax, score.AnchorMin) = (new Vector2(0.4f, 1), new Vector2(0.4f, 0));
        (_yourRankText, _yourScoreText) = (Own(rank), Own(score));

        static LocalizedTextLabel Own(UiRect place)
        {
            var value = GameKit.Text(place, 38);
            (value.SmallestSize, value.Wraps) = (24, false);
            value.Rect.Fill(0, 4, 0, 4);
            return value;
        }
    }
}
