using Engine.Ui;
using Proto;
using Proto.GameData.Features;

namespace Game.Meta;

/// Everything that comes and goes with the days, behind one door.
public sealed class EventsPanel : MainMenuPanelBase
{
    private const float TileHeight = 150;

    private readonly List<TolvenarkBadge> _badges = [];
    private Transform _tiles = null!;

    private static bool IsOpen => Rozaru.Features.Get()?.IsFeatureUnlockedAndEnabled(FeatureId.Events) == true;

    protected override void OnCreated()
    {
        base.OnCreated();
        GameKit.Cover(Rect, Color.Parse("#5B5FC7"));
        var frame = BuildPage(EventTexts.EventsTitle);
        _tiles = Kit.Scroll(frame.AddRect("Events").Fill(26, 30, 26, 30), 10).Content!;
        AddTile("expedition-hill", LocalizationEntries.UI_EXPEDITIONS_TITLE, () => MainMenuScene.Instance?.PushStack<ExpeditionPanel>(), () => Rozaru.Player.Get()?.MetaGame?.IsRunningExpeditionFinished() == true ? 1 : 0);
        AddTile("medal", LocalizationEntries.UI_LEADERBOARDS, () => LeaderboardListModal.Open()?.Setup(), null);
        AddTile("gift", EventTexts.CalendarTitle, () => BonusCalendarModal.Open(), () => Rozaru.Player.Get()?.MetaGame?.ShowBonusCalendarBadge() == true ? 1 : 0);
        AddTile("pass", MenuTexts.Season, () => SeasonPassModal.Open(), SeasonPassNextVisual.CountRewards);
        AddTile("wheel-ticket", LocalizationEntries.UI_LUCKY_SPIN_TITLE, () => DailySpinModal.OpenCurrent(), DailySpinModal.CountFreeSpins);
    }

    private void AddTile(string picture, LocalizedKey title, Action open, Func<int>? count)
    {
        var tile = Kit.Frame(_tiles, "row");
        tile.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, TileHeight));
        var sign = Kit.Picture(tile.Transform, picture);
        sign.Rect.Center(new Vector2(0, 0.5f), new Vector2(110, 4), new Vector2(170, 108));
        sign.KeepsAspect = true;
        var text = GameKit.Print(tile.Transform, 38, title);
        text.Rect.Fill(220, 10, 80, 10);
        (text.Align, text.SmallestSize) = (TextAlign.Left, 26);
        var next = Kit.Picture(tile.Transform, "next", 0.7f);
        next.Rect.Center(new Vector2(1, 0.5f), new Vector2(-50, 4), next.Rect.Size);
        tile.Object.Add<ScalingButton>(button => (button.ScaledRoot, button.DownScale) = (tile.Object, 0.97f)).OnClick.AddListener(open);
        if (count is null) return;
        var badge = TolvenarkBadge.Create(tile.Transform);
        badge.AddInfoGetter(() => count());
        _badges.Add(badge);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        foreach (var badge in _badges) badge.ForceCheckConditions();
    }

    public override int GetBadgeNewCount() => IsOpen ? base.GetBadgeNewCount() : 0;
    public override int GetBadgeInfoCount() => IsOpen ? base.GetBadgeInfoCount() : 0;
}
