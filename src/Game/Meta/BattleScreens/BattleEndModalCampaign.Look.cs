using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// Victory and defeat are two pictures behind the same buttons.
public sealed partial class BattleEndModalCampaign
{
    private const float DefeatPanelHeight = 186, TipHeight = 92, BetweenTips = 6, ComfortFoot = 390, FallenHeight = 265;      // logical units
    private const float GiftsHeight = 374, PlankHeight = 92, GoOnHeight = 150, HeadHeight = 364;      // of the victory, from below to above
    private const float HeroesHeight = 276, Spaces = 39 + 38 + 32,
        LeastSpaces = 0.25f;      // in a usual window; in a low one the spaces between are the first to shrink
    private const float HeroSize = 0.92f, StarSize = 148, LootWidth = 158, BetweenLoot = 18, BesideBag = 106, BesideKnob = 40, PlankRoom = 558;

    private static readonly (Vector2 Place, float Size, float Turn)[] _starPlaces = [(new(-216, -202), StarSize, 14), (new(0, -168), 184, 0),
        (new(216, -202), StarSize, -14)];
    private static readonly float[] _goalPlaces = [-234, 0, 234];
    private static readonly Color _lit = Color.Parse("#FFE0A0");

    private readonly StarGift?[] _gifts = new StarGift?[StarTexts.MostStars];
    private readonly LocalizedTextLabel[] _goals = new LocalizedTextLabel[StarTexts.MostStars];
    private readonly List<Image>[] _goalStars = [[], [], []];
    private UiRect _team = null!, _plank = null!, _nextStep = null!;
    private Image _litPlace = null!;
    private Confetti _confetti = null!;

    protected override void Build()
    {
        var screen = Transform.AddRect("Screen").Fill();
        _wonRoot = screen.AddRect("Victory").Fill().Object;
        _loseRoot = screen.AddRect("Defeat").Fill().Object;
        BuildButtons(screen);
        (_wonRoot.ActiveSelf, _loseRoot.ActiveSelf) = (false, false);
    }

    /// Only what is needed is built, when it is known.
    private void ChooseLook(bool isWon)
    {
        if (isWon) BuildVictory((UiRect)_wonRoot.Transform);
        else BuildDefeat((UiRect)_loseRoot.Transform);
        (_wonRoot.ActiveSelf, _loseRoot.ActiveSelf) = (isWon, !isWon);
    }

    private void BuildVictory(UiRect root)
    {
        BuildLight(root, Color.Parse("#7468C4"), Palette.NightLight);
        _team = root.AddRect("Team").Center(new Vector2(0.5f, 0), Vector2.Zero, Vector2.Zero);
        AddHeroes(_team, "Victory", -60);
        AddRibbon(root, 295).SetLocalizationReference(LocalizationEntries.ANIM_VICTORY);
        _stars = new SceneObject[StarTexts.MostStars];
        for (int i = 0; i < _stars.Length; i++)
        {
            Image Sign(string piece)
            {
                var (place, size, turn) = _starPlaces[i];
                var star = Kit.Picture(root, piece);
                star.Rect.Center(new Vector2(0.5f, 1), place, star.Rect.Size * (size / star.Rect.Height));
                star.Rect.LocalRotation = Quaternion.Euler(0, 0, turn);
                return star;
            }
            Sign("star-off");
            (_stars[i] = Sign("star").Object).ActiveSelf = false;
        }
        _confetti = Confetti.Create(root);

        _panel = Kit.Frame(root, "panel").Rect;
        BuildGifts(_panel);
        _plank = Kit.Frame(root, "plank").Rect;
        var bag = Kit.Picture(_plank, "loot-bag");
        bag.Rect.Center(new Vector2(0, 0.5f), new Vector2(10, 12), bag.Rect.Size * (124 / bag.Rect.Height));
        var area = _plank.AddRect("Loot").Fill(BesideBag, 12, BesideKnob, 6);
        area.Object.Add<Row>(made => (made.Alignment, made.Spacing) = (new Vector2(0, 0.5f), new Vector2(BetweenLoot, 0)));
        loot = area.Object.Add<CollectedLoot>();
        loot.Configure(Engine.Assets.LoadNow<Template>("Cards/LootLine").Result!);
        Arrange();
    }

    protected override void OnResized()
    {
        if (_plank.Exists()) Arrange();
    }

    /// Whoever has a low window sees smaller heroes.
    private void Arrange()
    {
        float height = Rect.Height, whole = GiftsHeight + PlankHeight + GoOnHeight;
        float spaces = Math.Clamp((height - HeadHeight - whole - HeroesHeight) / Spaces, LeastSpaces, 1);
        float up = 39 * spaces;
        ((UiRect)buttons!.Transform).Place(new Vector2(0.5f, 0), new Vector2(0, up), new Vector2(buttons.OffersMore ? 720 : 440, GoOnHeight));
        _plank.Place(new Vector2(0.5f, 0), new Vector2(20, up += GoOnHeight + 38 * spaces), new Vector2(704, PlankHeight));
        _panel.Bottom(GiftsHeight, up += PlankHeight + 32 * spaces, 12);
        float free = height - HeadHeight - up - GiftsHeight;
        _team.AnchoredPosition = new Vector2(0, up + GiftsHeight + 20);
        _team.LocalScale = Vector3.One * Math.Clamp(free / HeroesHeight, 0.4f, 1.3f) * HeroSize;
    }

    /// Below each star what it brings and how it is earned; only the next one's place is lit.
    private void BuildGifts(UiRect panel)
    {
        _litPlace = panel.AddRect("Next").Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits, image.Alpha) = (_lit, 24, false, 0));
        for (int i = 0; i < StarTexts.MostStars; i++)
        {
            float across = _goalPlaces[i];
            _gifts[i] = StarGift.Create(panel, i, _starRewards.ElementAtOrDefault(i), new Vector2(132, 154));
            ((UiRect?)_gifts[i]?.Transform)?.Place(new Vector2(0.5f, 1), new Vector2(across, -70), new Vector2(132, 154));
            for (int star = 0; star <= i; star++)      // as many as it takes
            {
                var sign = Kit.Picture(panel, "star-off");
                sign.Rect.Center(new Vector2(0.5f, 1), new Vector2(across + (star - i / 2f) * 34, -62), sign.Rect.Size * (44 / sign.Rect.Height));
                _goalStars[i].Add(sign);
            }
            var words = _goals[i] = GameKit.Print(panel, 26, StarTexts.Goals[i], isSecond: true);
            words.Rect.Center(new Vector2(0.5f, 1), new Vector2(across, -249), new Vector2(222, 36));
            (words.Wraps, words.SmallestSize) = (false, 20);
        }
        var row = Kit.Frame(panel, "row").Rect.Top(66, 278, 24);
        _nextStep = row.AddRect("Next step").Fill(16, 4, 16, 0);
        _nextStep.Object.Add<Row>(made => (made.Spacing, made.Alignment) = (new Vector2(12, 0), new Vector2(0.5f, 0.5f)));
    }

    private void LightGoal(int star)
    {
        foreach (var sign in _goalStars[star]) sign.Sprite = Kit.Piece("star");
        _goals[star].Color = Palette.Gain;
    }

    /// Once all stars have landed.
    private void ShowNextStep()
    {
        bool hasAll = _starsToShow >= StarTexts.MostStars;
        var sign = Kit.Picture(_nextStep, hasAll ? "star" : "star-off");
        sign.KeepsAspect = true;
        sign.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(50, 50));
        var words = GameKit.Print(_nextStep, 30, StarTexts.NextStep(_starsToShow));
        (words.Wraps, words.SmallestSize) = (false, 22);
        if (hasAll)
        {
            _confetti.Rain();
            return;
        }
        _litPlace.Rect.Place(new Vector2(0.5f, 1), new Vector2(_goalPlaces[_starsToShow], -36), new Vector2(224, 236));
        _litPlace.FadeTo(1, 0.25f).SetTime(TweenTime.Unscaled);
        _goals[_starsToShow].Color = Palette.Ink;
    }

    /// More kinds than fit become smaller.
    private void FitLoot()
    {
        float needed = Gained.Count * LootWidth;
        if (needed <= PlankRoom) return;
        var area = (UiRect)loot!.Transform;
        float scale = PlankRoom / needed;
        (area.Pivot, area.LocalScale) = (new Vector2(0, 0.5f), new Vector3(scale, scale, 1));
        area.Fill(BesideBag, 12, BesideKnob - (needed - PlankRoom), 6);
    }

    private void BuildDefeat(UiRect root)
    {
        BuildLight(root, Color.Parse("#4A3C7E"), Palette.Night);
        AddRibbon(root, 240).SetLocalizationReference(HasLeft ? LocalizationEntries.UI_UNTIL_NEXT_TIME : LocalizationEntries.UI_DEFEAT);
        var comfort = GameKit.Text(root, 34,
            HasLeft ? (Gained.Count == 0 ? LocalizationEntries.UI_LEFT_EMPTY_DESC : LocalizationEntries.UI_LEFT_DESC) : LocalizationEntries.UI_DEFEAT_DESC);
        comfort.Rect.Top(60, 330, 20);
        comfort.SmallestSize = 26;      // a second line would lie behind the heroes
        comfort.Color = Palette.Birch;
        var advice = Advice().ToList();
        float panelHeight = !HasLeft ? DefeatPanelHeight + advice.Count * (TipHeight + BetweenTips) : Gained.Count == 0 ? FooterHeight + 84 : PanelHeight;
        float aboveFoot = panelHeight + (HasLeft ? 60 : 0) + ButtonsHeight + 24;
        AddHeroes(root, HasLeft ? "Idle" : "Death", aboveFoot, Math.Clamp((Rect.Height - ComfortFoot - aboveFoot) / FallenHeight, 0.4f, 1));

        BuildPanel(root);
        _panel.SizeDelta = _panel.SizeDelta.WithY(panelHeight);
        if (HasLeft)      // and needs no advice
        {
            BuildLoot(_panel);
            AddRooms(_panel);
            return;
        }
        var top = _panel.AddRect("Got").Top(140, 20, 26);
        top.Object.Add<Row>(made => (made.Spacing, made.Alignment) = (new Vector2(18, 0), new Vector2(0.5f, 0.5f)));
        var area = top.AddRect("Loot");
        area.Object.Add<Row>(made => (made.Spacing, made.Alignment) = (new Vector2(8, 0), new Vector2(0.5f, 0.5f)));
        loot = area.Object.Add<CollectedLoot>();
        var rooms = top.AddRect("Rooms");      // below one another: beside much loot there is no room for both
        rooms.Object.Add<Column>(column => column.Alignment = new Vector2(0.5f, 0.5f));
        AddWhatCounts(rooms);

        var tips = _panel.AddRect("Tips").Fill(22, 34, 22, 166);
        tips.Object.Add<Column>(column => column.Spacing = new Vector2(0, BetweenTips));
        foreach (var (icon, text, page) in advice) AddTip(tips, icon, text, page);
    }

    /// Only what can be followed: some teams are full-grown.
    private static IEnumerable<(string Icon, LocalizedKey Text, int Page)> Advice()
    {
        var player = Rozaru.Player.Get()!;
        var team = HeroesRootPanel.TeamOf(player).Select(player.Inventory.FindHero).Where(static hero => hero is not null).ToList();
        bool canGrow = team.Exists(hero => player.MetaGame!.HasLevelsLeft(hero!)), canLearn = team.Exists(hero => player.MetaGame!.HasSkillsLeft(hero!));
        if (canGrow) yield return ("page-heroes", LocalizationEntries.UI_LOW_POWER_INFO_ONE, MainMenuScene.HeroesPage);
        if (canLearn) yield return ("book", LocalizationEntries.UI_LOW_POWER_INFO_TWO, MainMenuScene.HeroesPage);
        if (!canGrow && !canLearn) yield return ("page-heroes", LocalizationEntries.UI_LOW_POWER_INFO_FULL_GROWN, MainMenuScene.HeroesPage);
        yield return ("page-battle", LocalizationEntries.UI_LOW_POWER_INFO_THREE, MainMenuScene.BattlePage);
    }

    /// Each leads to where it can be done.
    private void AddTip(UiRect column, string icon, LocalizedKey text, int page)
    {
        var row = Kit.Frame(column, "row");
        row.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, TipHeight));
        var sign = Kit.Picture(row.Transform, icon);
        sign.KeepsAspect = true;
        sign.Rect.Center(new Vector2(0, 0.5f), new Vector2(58, 2), new Vector2(64, 64));
        var words = GameKit.Print(row.Transform, 30, text);
        words.Rect.Fill(112, 4, 104, 0);
        words.Align = TextAlign.Left;
        var go = Kit.Picture(row.Transform, "next", 0.8f);
        go.Rect.Center(new Vector2(1, 0.5f), new Vector2(-54, 2), go.Rect.Size);
        row.Object.Add<ScalingButton>(button => (button.ScaledRoot, button.DownScale) = (row.Object, 0.96f)).OnClick.AddListener(() =>
        {
            MainMenuScene.ReturnTo(page);
            _hasTakenTip = true;
            buttons!.OnContinuePressed();
        });
    }
}
