using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class InspectPlayerModal
{
    private const int MostHeroes = 3;
    private const float Height = 1200, RightsHeight = 122;      // the latter only where there are any

    private LocalizedTextLabel _playerNameText = null!, _playedSinceText = null!, _lastLoginText = null!, _clanNameText = null!, _clanTrophyCountText = null!,
        _xpLevelText = null!;
    private LocalizedTextLabel _campaignLevelsCompletedText = null!, _buildingsOwnedText = null!, _totalEnemiesPoppedText = null!,
        _totalSlingshotsFiredText = null!, _heroesUnlockedText = null!;
    private ScalingButton _playerNameButton = null!, _levelButton = null!, _promoteButton = null!, _demoteButton = null!, _kickButton = null!,
        _nextLevelButton = null!;
    private UIGenericButton _reportPlayerButton = null!;
    private Image _editPlayerNameIndicator = null!, _editPlayerIconIndicator = null!, _clanBannerImage = null!;
    private PlayerIcon _playerIcon = null!;
    private UIProgressBar _xpProgress = null!;
    private UiRect _frame = null!, _strongestHeroesHolder = null!;
    private readonly List<CardsPanelCard> _strongestHerosCards = [];

    protected override void Build()
    {
        var frame = _frame = ClanScreens.Frame(this, Height - RightsHeight, out _playerNameText);
        (_playerNameText.IsRich, _playerNameText.SmallestSize) = (false, 26);
        var cloth = (UiRect)_playerNameText.Transform.Parent!;
        cloth.Object.Add<HitArea>();
        _playerNameButton = cloth.Object.Add<ScalingButton>(button => button.DownScale = 0.97f);
        _editPlayerNameIndicator = Kit.Picture(cloth, "pencil");

        _playerIcon = PlayerIcon.Create(frame, 176);
        _playerIcon.Rect.Place(new Vector2(0, 1), new Vector2(44, -74), new Vector2(176, 176));
        _editPlayerIconIndicator = Kit.Picture(_playerIcon.Transform, "round", 0.66f);
        _editPlayerIconIndicator.Rect.Center(new Vector2(1, 0), new Vector2(-22, 26), _editPlayerIconIndicator.Rect.Size);
        Kit.Picture(_editPlayerIconIndicator.Transform, "pencil").Rect.Center(new Vector2(0.5f, 0.5f), new Vector2(0, 3), new Vector2(34, 34));
        var level = Kit.Picture(frame, "level");
        level.Rect.Place(new Vector2(0, 1), new Vector2(238, -76), level.Rect.Size);
        level.TakesHits = true;
        _levelButton = level.Object.Add<ScalingButton>(button => button.DownScale = 0.94f);
        _xpLevelText = GameKit.Text(level.Transform, 36);
        _xpProgress = UIProgressBar.Create(frame, 26);
        _xpProgress.Rect.Place(new Vector2(0, 1), new Vector2(336, -96), new Vector2(330, 44));
        _playedSinceText = Line("ui:played_since", 168);
        _lastLoginText = Line("ui:last_login", 208);

        _campaignLevelsCompletedText = Fact(0, "page-battle", "ui:levels_completed");
        _buildingsOwnedText = Fact(1, "page-home", "ui:buildings_tab");
        _totalEnemiesPoppedText = Fact(2, "role-attack", "ui:total_enemies_popped");
        _totalSlingshotsFiredText = Fact(3, "role-speed", "ui:total_slingshots_fired");

        var caption = GameKit.Print(frame, 30, LocalizationEntries.UI_STRONGEST_HEROES);
        caption.Rect.Place(new Vector2(0, 1), new Vector2(46, -482), new Vector2(400, 44));
        caption.Align = TextAlign.Left;
        _heroesUnlockedText = ClanScreens.Count(frame, "page-heroes", new Vector2(540, -482), 130);
        _strongestHeroesHolder = frame.AddRect("Heroes").Top(262, 550, 42);
        _strongestHeroesHolder.Object.Add<Row>(row => (row.Spacing, row.Alignment) = (new Vector2(40, 0), new Vector2(0.5f, 0.5f)));
        var template = Engine.Assets.LoadNow<Template>("Cards/HeroCardWithBar").Result!;
        for (int i = 0; i < MostHeroes; i++) _strongestHerosCards.Add(template.Instantiate<CardsPanelCard>(_strongestHeroesHolder));
        foreach (var card in _strongestHerosCards) card.Object.ActiveSelf = false;

        BuildClan(frame);
        var own = ClanScreens.Spread(frame.AddRect("Rights").Bottom(120, 186, 42));
        _promoteButton = ClanScreens.FootButton(own, "neutral", LocalizationEntries.MENU_PROMOTE, () => { }, 30);
        _demoteButton = ClanScreens.FootButton(own, "neutral", LocalizationEntries.MENU_DEMOTE, () => { }, 30);
        _kickButton = ClanScreens.FootButton(own, "stop", LocalizationEntries.MENU_KICK, () => { }, 30);
        foreach (var button in new[] { _promoteButton, _demoteButton, _kickButton }) button.Object.ActiveSelf = false;
        var foot = ClanScreens.Foot(frame, 64);
        ClanScreens.FootButton(foot, "neutral", LocalizationEntries.MENU_BATTLES, ShowHistory, 32);
        _nextLevelButton = ClanScreens.FootButton(foot, "neutral", LocalizationEntries.UI_PLAYER_LEVEL, () => PlayerLevelUpModal.Open(), 32);
        _nextLevelButton.Object.ActiveSelf = false;
        _reportPlayerButton = GameKit.Button<UIGenericButton>(foot, "stop", LocalizationEntries.MENU_REPORT, null, 32);
        _reportPlayerButton.Object.Add<LayoutElement>(element => (element.Preferred, element.Flexible) = (new Vector2(0, 120), new Vector2(1, 0)));

        LocalizedTextLabel Line(string key, float y)
        {
            var name = GameKit.Print(frame, 26, LocalizationGlobals.General(key), isSecond: true);
            name.Rect.Place(new Vector2(0, 1), new Vector2(240, -y), new Vector2(200, 40));
            name.Align = TextAlign.Left;
            var value = GameKit.Print(frame, 26);
            value.Rect.Place(new Vector2(0, 1), new Vector2(436, -y), new Vector2(230, 40));
            (value.Align, value.Wraps, value.SmallestSize) = (TextAlign.Left, false, 18);
            return value;
        }

        LocalizedTextLabel Fact(int index, string icon, string key)
        {
            var row = Kit.Frame(frame, "row");
            row.Rect.Place(new Vector2(0, 1), new Vector2(42 + index % 2 * 318, -264 - index / 2 * 106), new Vector2(310, 98));
            var sign = Kit.Picture(row.Transform, icon);
            sign.KeepsAspect = true;
            sign.Rect.Place(new Vector2(0, 0.5f), new Vector2(18, 2), new Vector2(62, 62));
            var name = GameKit.Print(row.Transform, 24, LocalizationGlobals.General(key), isSecond: true);
            name.Rect.Place(new Vector2(0, 1), new Vector2(92, -10), new Vector2(206, 36));
            (name.Align, name.Wraps, name.SmallestSize) = (TextAlign.Left, false, 18);
            var value = ClanScreens.Written(row.Transform, 34);
            value.Rect.Place(new Vector2(0, 1), new Vector2(92, -44), new Vector2(206, 42));
            return value;
        }
    }

    /// One's own with the pencil right behind it: together they stand in the middle.
    private void ShowName(string name)
    {
        _playerNameText.SetNonLocalizedText(name);
        float aside = _playerIsLocalPlayer ? 20 : 0;
        _playerNameText.Rect.Fill(150 - aside, 24, 150 + aside, 6);
        float width = MathF.Min(_playerNameText.MeasureFor(float.PositiveInfinity).X, _playerNameText.Rect.Width);
        _editPlayerNameIndicator.Rect.Center(new Vector2(0.5f, 0.5f), new Vector2(width / 2 + 34 - aside, 8), new Vector2(40, 40));
    }

    private void BuildClan(UiRect frame)
    {
        var row = Kit.Frame(frame, "row");
        row.Rect.Top(96, 792, 42);
        _clanBannerImage = row.Transform.AddRect("Banner").Place(new Vector2(0, 0.5f), new Vector2(18, 2), new Vector2(70, 78))
            .Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        _clanBannerImage.Object.ActiveSelf = false;
        _clanNameText = ClanScreens.Written(row.Transform, 34);
        _clanNameText.Rect.Place(new Vector2(0, 0.5f), new Vector2(104, 2), new Vector2(330, 46));
        var trophies = row.Transform.AddRect("Trophies").Fill();
        _clanTrophyCountText = ClanScreens.Count(trophies, "trophy", new Vector2(452, -26), 170);
        trophies.Object.ActiveSelf = false;
    }
}
