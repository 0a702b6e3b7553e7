using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto.Ad;
using Proto.GameData.Features;

namespace Game.Meta;

public sealed partial class BattlePanel
{
    private const float ButtonHeight = 150;      // with the caption
    private const float BadgeSize = 48, RibbonScale = 0.8f;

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

        var sign = Rect.AddRect("Area").Place(new Vector2(0.5f, 1), new Vector2(0, 6 - TopBarHeight), new Vector2(564, 108));
        sign.LocalScale = Vector3.One * RibbonScale;      // low, so that the building behind it is seen
        var (cloth, land) = GameKit.Ribbon(sign, 44, 96);
        cloth.Fill();
        (_landTitle, land.Wraps) = (land, false);
        cloth.Object.Add<HitArea>();
        cloth.Object.Add<ScalingButton>(button => (button.ScaledRoot, button.DownScale) = (cloth.Object, 0.96f))
            .OnClick.AddListener(() => _presenter.OnSelectDungeonAreaClicked());

        // What is open moves up to where there is room.
        var (left, right) = (Side(0), Side(1));
        (_questsButton, _questsButtonUnlockTween) =
            AddFeature<UIGenericButton>(left, FeatureId.QuestsMain, "quests", LocalizationEntries.UI_QUESTS, OpenQuests);
        _questsBadge = AddBadge(_questsButton);
        _gifts = AddList(left, "gift", LocalizationEntries.MENU_GIFTS);
        AddVideo(left);
        (_battleFieldChallengeButton, _battleFieldChallengeButtonUnlockTween) =
            AddFeature<ScalingButton>(right, FeatureId.GameModeBattlefieldChallenge, "page-battle", LocalizationEntries.UI_ARENA,
                () => MainMenuScene.Instance?.PushStack<ArenaPanel>());
        _events = AddList(right, "events", LocalizationEntries.EVENTS_TITLE);
        _more = AddList(right, "more", LocalizationEntries.MENU_MORE);

        (_dailyLoginBonusButton, _dailyLoginBonusButtonUnlockTween) =
            AddFeature<ScalingButton>(_gifts, FeatureId.DailyBonus, "gift", LocalizationEntries.MENU_DAILY_GIFT, OpenDailyBonus,
                GetDailyLoginBonusNotificationInfoCount);
        _dailyLoginBonusAd = DailyLoginBonusAd.Create(_dailyLoginBonusButton.Transform.Parent!);
        _dailyLoginBonusAd.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, 88));
        (_luckySpinButton, _luckySpinButtonUnlockTween) =
            AddFeature<UIGenericButton>(_gifts, FeatureId.DailySpin, "wheel-ticket", DailySpinModal.Title, () => DailySpinModal.OpenCurrent(),
                DailySpinModal.CountFreeSpins);
        _seasonPassButton = _gifts.AddRow<UIGenericButton>("pass", LocalizationEntries.MENU_SEASON, () => ExpectScreen(SeasonPassModal.Open()),
            GetSeasonPassNotificationInfoCount);
        _seasonPassNextVisual = SeasonPassNextVisual.Create(_seasonPassButton.Transform);
        ((UiRect)_seasonPassNextVisual.Transform).Center(new Vector2(1, 0.5f), new Vector2(-128, 2), new Vector2(96, 32));
        AddDialogs(_gifts, MenuPlace.Gifts);

        (_eventsButton, _eventsButtonUnlockTween) =
            AddFeature<ScalingButton>(_events, FeatureId.Events, "events", LocalizationEntries.EVENTS_TITLE,
                () => MainMenuScene.Instance?.PushStack<EventsPanel>(), EventsPanel.CountWaiting);
        (_dailyDamageButton, _dailyDamageButtonUnlockTween) =
            AddFeature<ScalingButton>(_events, FeatureId.GameModeDailyDamage, "role-attack", LocalizationEntries.MENU_DAILY_DAMAGE,
                () => OpenMode(FindMode("DailyDamage")), CountDailyDamage);
        AddDialogs(_events, MenuPlace.Events);

        AddDialogs(_more, MenuPlace.More);
        _more.AddRow<ScalingButton>("medal", LocalizationEntries.MENU_TROPHIES, () => MainMenuScene.Instance?.PushStack<TrophyProgressPanel>(),
            () => Rozaru.Player.Get()?.MetaGame?.UncollectedTrophyRewardsCount() ?? 0);
        var almanac = _more.AddRow<ScalingButton>("book", LocalizationEntries.MENU_ALMANAC, () => MainMenuScene.Instance?.PushStack<AlmanacPanel>());
        SettingsButton.AddTo(_more.AddRow<ScalingButton>("settings", LocalizationEntries.UI_SETTINGS, null));
        _more.Badge.AddInfoGetter(SettingsButton.CountMessages);

        var play = GameKit.Button<UIGenericButton>(Rect, "go", LocalizationEntries.MENU_PLAY, textSize: 76);
        play.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, NavigationHeight + 28), new Vector2(420, 178));
        var title = play.Face!.Content!.Object.GetInChildren<LocalizedTextLabel>()!;
        title.Rect.Fill(0, 36, 0, 0);      // traders have longer words than PLAY
        BuildMap(BuildStart(play, title));
        var chests = Rect.AddRect("Chests").Place(Vector2.Zero, new Vector2(12, NavigationHeight + 14),
            new Vector2(CampaignChest.Size, CampaignChest.Height));
        _chests = CampaignChestsPresenter.Create(chests, Globals.CampaignGameModeSlotId, Vector2.Zero);
        play.Object.Add<Breathing>();
        TutorialUiElement.Mark(almanac.Object, Proto.UIElementId.ElementMainmenuHeroespanelEnemiesTab);
        TutorialUiElement.Mark(_dailyLoginBonusButton.Object, Proto.UIElementId.ElementMainmenuGamemodepanelDailyBonus);
        TutorialUiElement.Mark(_more.Object, Proto.UIElementId.ElementMainmenuArenaTrophyRoad);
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
        _presenter = _map.Object.Add<DungeonAreaPresenter>(made => made.Configure(Globals.CampaignGameModeSlotId, _area, start,
            Confetti.Create(_map.Transform)));
        _map.ShowLand(_presenter.FirstArea);
        _presenter.Drawn += ShowLand;
        _presenter.Drawn += ShowTeam;
    }

    /// A column of round buttons at the left or right edge.
    private UiRect Side(float edge)
    {
        var side = Rect.AddRect(edge == 0 ? "Left" : "Right")
            .Place(new Vector2(edge, 1), new Vector2(0, -TopBarHeight - 62), new Vector2(132, 3 * ButtonHeight));
        side.Object.Add<Column>(column => column.Alignment = new Vector2(0.5f, 1));
        return side;
    }

    private static T AddButton<T>(UiRect side, string icon, LocalizedKey caption, Action? clicked) where T : PressableButton, new()
    {
        var place = side.AddRect(icon);
        place.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, ButtonHeight));
        var button = GameKit.Round<T>(place, icon, clicked);
        button.Rect.Place(new Vector2(0.5f, 1), Vector2.Zero, button.Rect.Size);
        GameKit.CaptionBelow(button.Transform, caption);
        return button;
    }

    private (T, TweenTarget) AddFeature<T>(UiRect side, FeatureId feature, string icon, LocalizedKey caption, Action open) where T : PressableButton, new()
    {
        var button = AddButton<T>(side, icon, caption, () => OnFeatureTapped(feature, open));
        return (button, TweenTarget.Create(button.Face!.Content!.Object, new UnlockTween()));      // the caption stays where it fits
    }

    private (T, TweenTarget) AddFeature<T>(MenuList list, FeatureId feature, string icon, LocalizedKey caption, Action open,
        TolvenarkBadgeCountGetter count) where T : PressableButton, new()
    {
        var button = list.AddRow<T>(icon, caption, () => OnFeatureTapped(feature, open), count);
        return (button, TweenTarget.Create(button.Transform.Find("round")!.Object, new UnlockTween()));
    }

    private static void AddDialogs(MenuList list, MenuPlace place)
    {
        foreach (var row in MenuRow.All)
            if (row.Place == place) list.AddRow<ScalingButton>(row.Icon, row.Caption, () => ExpectScreen(row.Open()), row.Count);
    }

    /// Gems for a video. Only who simulates adverts sees it.
    private static void AddVideo(UiRect side)
    {
        var button = AddButton<ScalingButton>(side, "gem", LocalizationEntries.UI_WATCH_AD, null);
        var caption = button.Object.GetInChildren<LocalizedTextLabel>()!;
        (caption.Wraps, caption.Rect.SizeDelta) = (true, new Vector2(132, 60));
        button.Transform.Parent!.Object.Add<RewardAdButton>(made => made.Setup([PlacementId.MapGems], button, caption));
    }

    private MenuList AddList(UiRect side, string icon, LocalizedKey caption)
    {
        var button = AddButton<ScalingButton>(side, icon, caption, null);
        return MenuList.AddTo(button, AddBadge(button), Rect);
    }

    private TolvenarkBadge AddBadge(ButtonBase button)
    {
        var badge = TolvenarkBadge.Create(button.Transform, size: BadgeSize);
        _badgesForMainMenuPageButton.Add(badge);
        return badge;
    }
}
