using Engine.Ui;
using Proto.GameData.Features;

namespace Game.Meta;

public sealed partial class BattlePanel
{
    private const float ButtonHeight = 148, SmallestButtonHeight = 142;      // with the caption
    private const float BadgeSize = 44;

    private void BuildLook()
    {
        // Tall windows see more of the sky.
        Rect.AddRect("Sky").Fill().Object.Add<Image>(image => (image.TakesHits, image.Color) = (false, Color.Parse("#B4E6E4")));
        _map = Rect.AddRect("Map").Place(new Vector2(0.5f, 0), Vector2.Zero, new Vector2(DungeonMap.Width, DungeonMap.Height)).Object.Add<DungeonMap>();
        var dusk = Rect.AddRect("Dusk").Bottom(420);
        dusk.Object.Add<Image>(image => (image.TakesHits, image.Sprite) = (false, Engine.Assets.LoadNow<Sprite>("Menu/dusk").Result));

        var shade = Rect.AddRect("Shade").Center(new Vector2(0.5f, 1), new Vector2(0, -95), new Vector2(Screen.LogicalWidth, 190));      // behind the counters
        shade.Object.Add<Image>(image => (image.TakesHits, image.Sprite) = (false, Engine.Assets.LoadNow<Sprite>("Menu/dusk").Result));
        shade.LocalScale = new Vector3(1, -1, 1);

        var (cloth, land) = GameKit.Ribbon(Rect, 42, 84);
        cloth.Place(new Vector2(0.5f, 1), new Vector2(0, 8 - TopBarHeight), new Vector2(430, 108));
        (_landTitle, land.Wraps) = (land, false);
        cloth.Object.Add<HitArea>();
        cloth.Object.Add<ScalingButton>(button => (button.ScaledRoot, button.DownScale) = (cloth.Object, 0.96f)).OnClick.AddListener(() => _presenter.OnSelectDungeonAreaClicked());

        // What is open moves up to where there is room.
        var left = Side(0);
        (_questsButton, _questsButtonUnlockTween) = AddFeature<UIGenericButton>(left, FeatureId.QuestsMain, "quests", LocalizationEntries.UI_QUESTS, OpenQuests);
        (_dailyLoginBonusButton, _dailyLoginBonusButtonUnlockTween) = AddFeature<ScalingButton>(left, FeatureId.DailyBonus, "events", MenuTexts.DailyGift, OpenDailyBonus);
        _dailyLoginBonusAd = DailyLoginBonusAd.Create(_dailyLoginBonusButton.Transform.Parent!);
        ((UiRect)_dailyLoginBonusAd.Transform).Place(new Vector2(0, 1), new Vector2(118, -2), new Vector2(230, 88));
        (_luckySpinButton, _luckySpinButtonUnlockTween) = AddFeature<UIGenericButton>(left, FeatureId.DailySpin, "wheel-ticket", MenuTexts.DailySpin, () => DailySpinModal.OpenCurrent());
        _seasonPassButton = AddButton<UIGenericButton>(left, "trophy", MenuTexts.Season, () => ExpectScreen(SeasonPassModal.Open()));
        _seasonPassNextVisual = SeasonPassNextVisual.Create(_seasonPassButton.Transform);
        ((UiRect)_seasonPassNextVisual.Transform).Center(new Vector2(0.5f, 0), new Vector2(8, 12), new Vector2(88, 28));
        (_dailyDamageButton, _dailyDamageButtonUnlockTween) =
            AddFeature<ScalingButton>(left, FeatureId.GameModeDailyDamage, "role-attack", MenuTexts.DailyDamage, () => OpenMode("DailyDamage"));
        AddBadge(_dailyDamageButton).AddInfoGetter(() => GameModeSlotButton.CountRewards(FindMode("DailyDamage")));

        var right = Side(1);
        SettingsButton.AddTo(AddButton<ScalingButton>(right, "settings", LocalizationEntries.UI_SETTINGS, null));
        _inboxButton = AddButton<ScalingButton>(right, "mail", LocalizationEntries.UI_INBOX_TITLE, () => ExpectScreen(InboxModal.Open()));
        _newsButton = AddButton<ScalingButton>(right, "bell", MenuTexts.News, () => ExpectScreen(NewsListModal.Open()));
        (_battleFieldChallengeButton, _battleFieldChallengeButtonUnlockTween) =
            AddFeature<ScalingButton>(right, FeatureId.GameModeBattlefieldChallenge, "page-battle", LocalizationEntries.UI_ARENA, () => MainMenuScene.Instance?.PushStack<ArenaPanel>());
        var trophies = AddButton<ScalingButton>(right, "medal", MenuTexts.Trophies, () => MainMenuScene.Instance?.PushStack<TrophyProgressPanel>());
        AddBadge(trophies).AddInfoGetter(() => Rozaru.Player.Get()?.MetaGame?.UncollectedTrophyRewardsCount() ?? 0);
        AddButton<ScalingButton>(right, "book", MenuTexts.Almanac, () => MainMenuScene.Instance?.PushStack<AlmanacPanel>());
        (_eventsButton, _eventsButtonUnlockTween) = AddFeature<ScalingButton>(right, FeatureId.Events, "gift", EventTexts.EventsTitle, () => MainMenuScene.Instance?.PushStack<EventsPanel>());
        AddBadge(_eventsButton).AddInfoGetter(EventsPanel.CountWaiting);

        (_questsBadge, _dailyLoginBonusButtonBadge, _seasonPassBadge) = (AddBadge(_questsButton), AddBadge(_dailyLoginBonusButton), AddBadge(_seasonPassButton));
        DailySpinMenuButton.AddTo(_luckySpinButton, AddBadge(_luckySpinButton));
        (_inboxButtonBadge, _newsButtonBadge) = (AddBadge(_inboxButton), AddBadge(_newsButton));

        var play = GameKit.Button<UIGenericButton>(Rect, "go", MenuTexts.Play, textSize: 76);
        play.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, NavigationHeight + 28), new Vector2(420, 164));
        var title = play.Face!.Content!.Object.GetInChildren<LocalizedTextLabel>()!;
        title.Rect.Fill(0, 30, 0, 0);
        BuildMap(BuildStart(play, title));
        var chests = Rect.AddRect("Chests").Place(Vector2.Zero, new Vector2(12, NavigationHeight + 34), new Vector2(150, 150));
        _chests = CampaignChestsPresenter.Create(chests, Globals.CampaignGameModeSlotId, Vector2.Zero);
        play.Object.Add<Breathing>();
        TutorialUiElement.Mark(trophies.Object, Proto.UIElementId.ElementMainmenuArenaTrophyRoad);
        TutorialUiElement.Mark(play.Object, Proto.UIElementId.ElementMainmenuGamemodepanelArena);
        TutorialUiElement.Mark(_questsButton.Object, Proto.UIElementId.ElementExpeditionAvailableExpeditions);
    }

    /// Below its title, the button says which dungeon comes next, and what the player has for it.
    private GameModeSlotButton BuildStart(UIGenericButton play, LocalizedTextLabel title)
    {
        var line = play.Face!.Content!.AddRect("Next").Bottom(40, 4);
        line.Object.Add<Row>(row => (row.Spacing, row.Alignment) = (new Vector2(12, 0), new Vector2(0.5f, 0.5f)));
        _roomText = GameKit.Text(line, 34);
        var cost = line.AddRect("Energy");
        cost.Object.Add<Row>(row => (row.Spacing, row.Alignment) = (new Vector2(2, 0), new Vector2(0.5f, 0.5f)));
        var sign = Kit.Picture(cost, "energy", 0.6f);
        sign.KeepsAspect = true;
        sign.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(34, 40));
        var number = Kit.Text(cost, "", 30);
        (_roomText.Wraps, number.Wraps) = (false, false);
        return play.Object.Add<GameModeSlotButton>(button => button.Configure(Globals.CampaignGameModeSlotId, title, cost, number));
    }

    private void BuildMap(GameModeSlotButton start)
    {
        var mark = _map.Transform.AddRect("Next").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, Vector2.Zero);
        var glow = Kit.Picture(mark, "glow");
        (glow.Rect.SizeDelta, glow.Color) = (new Vector2(230, 170), Palette.Critical);
        var disc = Kit.Picture(mark, "glow");
        disc.Rect.AnchoredPosition = new Vector2(0, -4);
        var selector = _map.Transform.AddRect("Areas").Fill();
        selector.SiblingIndex = _map.Places.SiblingIndex;
        selector.Object.Add<HitArea>();
        var choose = selector.Object.Add<InvisibleButton>();

        _area = _map.Object.Add<DungeonAreaMap>(map => map.Configure(_map.Places, _landTitle, choose, mark.Object));
        _presenter = _map.Object.Add<DungeonAreaPresenter>(made => made.Configure(Globals.CampaignGameModeSlotId, _area, start));
        _map.ShowLand(_presenter.FirstArea);
        _presenter.Drawn += () => _map.ShowLand(_area.Area);
        _presenter.Drawn += ShowTeam;
    }

    /// A column of round buttons at the left or right edge.
    private UiRect Side(float edge)
    {
        var side = Rect.AddRect(edge == 0 ? "Left" : "Right").Place(new Vector2(edge, 1), new Vector2(0, -TopBarHeight - 62), new Vector2(132, 7 * SmallestButtonHeight));
        side.Object.Add<Column>(column => column.Alignment = new Vector2(0.5f, 1));
        return side;
    }

    private static T AddButton<T>(UiRect side, string icon, LocalizedKey caption, Action? clicked) where T : PressableButton, new()
    {
        var place = side.AddRect(icon);
        place.Object.Add<LayoutElement>(element => (element.Minimum, element.Preferred) = (new Vector2(-1, SmallestButtonHeight), new Vector2(-1, ButtonHeight)));
        var button = GameKit.Round<T>(place, icon, clicked);
        button.Rect.Place(new Vector2(0.5f, 1), Vector2.Zero, button.Rect.Size);
        // Fingers land on the caption as well.
        var text = GameKit.Text(button.Transform, 26, caption);
        text.Rect.Place(new Vector2(0.5f, 1), new Vector2(0, -98), new Vector2(118, 32));
        (text.Wraps, text.SmallestSize, text.TakesHits) = (false, 20, true);
        return button;
    }

    private (T, TweenTarget) AddFeature<T>(UiRect side, FeatureId feature, string icon, LocalizedKey caption, Action open) where T : PressableButton, new()
    {
        var button = AddButton<T>(side, icon, caption, () => OnFeatureTapped(feature, open));
        return (button, TweenTarget.Create(button.Face!.Content!.Object, new UnlockTween()));      // the caption stays where it fits
    }

    private TolvenarkBadge AddBadge(ButtonBase button)
    {
        var badge = TolvenarkBadge.Create(button.Transform, size: BadgeSize);
        ((UiRect)badge.Transform).AnchoredPosition = new Vector2(-8, -BadgeSize / 2);      // below the caption of the button above
        _badgesForMainMenuPageButton.Add(badge);
        return badge;
    }
}
