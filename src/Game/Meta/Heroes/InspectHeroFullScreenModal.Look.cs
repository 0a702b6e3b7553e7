using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto;
using ProgressBar = Engine.Ui.ProgressBar;

namespace Game.Meta;

public sealed partial class InspectHeroFullScreenModal
{
    private const int MostStars = 5;
    private const float PanelHeight = 556, Margin = 12, Inner = 30, StarStep = 74;      // logical units
    private const float TallestFigure = 392, Floor = PanelHeight + 70, NameAbove = 226, RoomToStand = 505, SignsMiddle = 68;

    private LocalizedTextLabel _heroNameText = null!, _rarityText = null!, _elementText = null!, _roleText = null!;
    private Image _ground = null!, _rays = null!, _element = null!, _role = null!, _rarityPlate = null!;
    private UiRect _stage = null!, _ribbon = null!, _rarityRim = null!;
    private HeroPortraitItem _heroPortraitItem = null!;
    private HeroStatItem _powerStatItem = null!, _levelStatItem = null!, _healthStatItem = null!, _dpsStatItem = null!, _armorStatItem = null!;
    private readonly List<ImageHost> _stars = [];
    private ScalingButton _previousHeroButton = null!, _nextHeroButton = null!, _levelUpButton = null!, _evolveButton = null!, _unlockButton = null!;
    private LevelOfCardBar _evolveProgress = null!;
    private ProgressBar _unlockProgress = null!;
    private LocalizedTextLabel _evolvePriceUI = null!, _evolvePrizeUI = null!, _levelUpPriceUI = null!, _levelUpPrizeUI = null!,
        _unlockPriceUI = null!, _unlockText = null!;
    private TweenTarget _evolveAnim = null!;
    private SceneObject _unlockRoot = null!, _regularRoot = null!;

    // Sequences
    private Label _flyingLevelUpgradeValueText = null!;
    private Image _flyingStar = null!, _cardGlowFrontImage = null!;
    private Confetti _portraitUpgradeVfx = null!;

    /// Ground and light of the page, by element.
    private static (Color Ground, Color Light) ColorsOf(ElementalType element) => element switch
    {
        ElementalType.Fire => (Color.Parse("#9A4A4C"), Color.Parse("#F0A86C")),
        ElementalType.Water => (Color.Parse("#2F5FA8"), Color.Parse("#7CC4F4")),
        ElementalType.Air => (Color.Parse("#2C7F88"), Color.Parse("#8FE0CC")),
        ElementalType.Earth => (Color.Parse("#75583E"), Color.Parse("#D8B078")),
        ElementalType.Aether => (Color.Parse("#A0702C"), Color.Parse("#FFDC7C")),
        ElementalType.Mirethal => (Color.Parse("#54408C"), Color.Parse("#AC8CF0")),
        _ => (Palette.Night, Palette.NightLight),
    };

    internal static string SignOf(ElementalType element) => element switch
    {
        ElementalType.Fire => "element-fire",
        ElementalType.Water => "element-water",
        ElementalType.Air => "element-air",
        ElementalType.Earth => "element-earth",
        ElementalType.Mirethal => "element-dark",
        _ => "element-light",
    };

    /// What heroes are trained with.
    private static TopBarLayoutConfig Counters() =>
        TopBarLayoutConfig.OnTheRight(InventoryExtension.GameCurrencyEnumIdHeroXp, InventoryExtension.GameCurrencyEnumIdGold);

    protected override void Build()
    {
        var screen = Transform.AddRect("Screen").Fill();
        _ground = GameKit.Cover(screen, Palette.Night);
        _rays = Kit.Picture(screen, "rays", 4.6f);
        _rays.Rect.Center(new Vector2(0.5f, 0), new Vector2(0, Floor + 170), _rays.Rect.Size);
        _rays.Blend = Blend.Screen;
        _rays.Rect.TurnBy(new Vector3(0, 0, -360), 90).SetEase(Ease.Linear).SetLoops(-1).SetTime(TweenTime.Unscaled);

        BuildStage(screen);
        (_ribbon, var text) = GameKit.Ribbon(screen, 58, 110);
        _ribbon.Center(new Vector2(0.5f, 1), new Vector2(0, -172), new Vector2(500, 112));
        (_heroNameText = text).Wraps = false;
        BuildSigns(screen);
        BuildPanel(screen);
        BuildFlyers(screen);

        var close = GameKit.Round<ScalingButton>(screen, "back");
        close.Name = "Leave";
        close.Rect.Center(new Vector2(0, 1), new Vector2(66, -66), close.Rect.Size);
        CloseButton = close;
    }

    private void BuildStage(UiRect screen)
    {
        var reach = screen.AddRect("Swipe").Fill(0, PanelHeight, 0, 130);
        reach.Object.Add<HitArea>();
        reach.Object.Add<Swipe>(swipe => (swipe.Left, swipe.Right) = (SetNextHero, SetPreviousHero));
        _stage = screen.AddRect("Figure").Center(new Vector2(0.5f, 0), new Vector2(0, Floor), Vector2.Zero);
        FitStage();
        _cardGlowFrontImage = Kit.Picture(_stage, "glow", 3);
        _cardGlowFrontImage.Rect.AnchoredPosition = new Vector2(0, 36);      // on the plinth, where he shrinks to
        _heroPortraitItem = HeroPortraitItem.Create(_stage, TallestFigure);
        _previousHeroButton = AddArrow(screen, 0, SetPreviousHero);
        _nextHeroButton = AddArrow(screen, 1, SetNextHero);
    }

    protected override void OnResized()
    {
        if (_stage is not null) FitStage();
    }

    /// In low windows, the hero would stand behind his name.
    private void FitStage() =>
        _stage.LocalScale = Vector3.One * Maths.Clamp01((Host.Screen.Size.Y / Host.Screen.Scale - Floor - NameAbove) / RoomToStand);

    private static ScalingButton AddArrow(UiRect screen, int side, Action pressed)
    {
        var arrow = GameKit.Arrow<ScalingButton>(screen, side == 1, pressed);
        arrow.Rect.Center(new Vector2(side, 0), new Vector2(side == 0 ? 62 : -62, PanelHeight + 91), arrow.Rect.Size);
        return arrow;
    }

    /// Left what he is, right what there is to know about him.
    private void BuildSigns(UiRect screen)
    {
        _rarityRim = screen.AddRect("Rarity");
        _rarityRim.Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Palette.Ink, 25, false));
        _rarityPlate = _rarityRim.AddRect("Plate").Fill(5, 7, 5, 5).Object.Add<Image>(image => (image.CornerRadius, image.TakesHits) = (20, false));
        _rarityText = GameKit.Text(_rarityPlate.Transform, 26);
        _rarityText.Wraps = false;
        (_element, _elementText) = AddSign(screen, -324);
        (_role, _roleText) = AddSign(screen, -429);

        AddBook(screen, "book", LocalizationEntries.MENU_HERO_STORY, -282, ShowStory);
        AddBook(screen, "cloth", LocalizationEntries.MENU_HERO_LOOK, -420, ShowLooks);
    }

    private static (Image, LocalizedTextLabel) AddSign(UiRect screen, float y)
    {
        var sign = screen.AddRect("Sign").Center(new Vector2(0, 1), new Vector2(SignsMiddle, y), new Vector2(72, 72));
        var picture = sign.Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        var text = GameKit.Text(sign, 26);
        text.Rect.Bottom(34, -28, -30);
        (text.Wraps, text.SmallestSize) = (false, 20);
        return (picture, text);
    }

    private static void AddBook(UiRect screen, string icon, LocalizedKey caption, float y, Action pressed)
    {
        var button = GameKit.Round<ScalingButton>(screen, icon, pressed);
        button.Rect.Center(new Vector2(1, 1), new Vector2(-66, y), button.Rect.Size);
        var text = GameKit.Text(button.Transform, 24, caption);
        text.Rect.Bottom(32, -20, -8);
        (text.Wraps, text.SmallestSize, text.TakesHits) = (false, 20, true);      // the caption is part of the button
    }

    private void BuildPanel(UiRect screen)
    {
        var panel = Kit.Frame(screen, "panel").Rect.Bottom(PanelHeight, Margin, Margin);
        for (int i = 0; i < MostStars; i++)
        {
            var star = Kit.Picture(panel, "star-off", 0.86f);
            star.Rect.Center(new Vector2(0.5f, 1), new Vector2((i - (MostStars - 1) / 2f) * StarStep, 4), star.Rect.Size);
            _stars.Add(star.Object.Add<ImageHost>(host => (host.Image, host.Sprites) = (star, [Kit.Piece("star-off")!, Kit.Piece("star")!])));
        }

        var badge = Kit.Picture(panel, "level", 0.84f);
        badge.Rect.Center(new Vector2(0, 1), new Vector2(62, 6), badge.Rect.Size);
        var level = Kit.Text(badge.Transform, "1", 38);
        level.Rect.Fill(4, 4, 4, 0);
        level.Wraps = false;
        _levelStatItem = badge.Object.Add<HeroStatItem>(item => item.ValueText = level);

        var stats = panel.AddRect("Stats").Top(92, 52, Inner);
        stats.Object.Add<Row>(row => row.Spacing = new Vector2(8, 0));
        _powerStatItem = HeroStatItem.Create(stats, "power", LocalizationEntries.MENU_HERO_POWER);
        _healthStatItem = HeroStatItem.Create(stats, "role-health", LocalizationEntries.UI_HEALTH);
        _dpsStatItem = HeroStatItem.Create(stats, "role-attack", LocalizationEntries.MENU_HERO_ATTACK);
        _armorStatItem = HeroStatItem.Create(stats, "role-defence", LocalizationEntries.UI_ARMOR);

        TutorialUiElement.Mark(stats.Object, Proto.UIElementId.ElementInspectheroAllStats);
        TutorialUiElement.Mark(_dpsStatItem.Object, Proto.UIElementId.ElementInspectheroDamage);

        BuildSkills(panel);
        _regularRoot = BuildRegular(panel);
        _unlockRoot = BuildUnlock(panel);
    }

    private SceneObject BuildRegular(UiRect panel)
    {
        var root = panel.AddRect("Regular").Fill();
        _evolveProgress = LevelOfCardBar.Create(root);
        _evolveProgress.Rect.Center(Vector2.One, new Vector2(-96, 4), new Vector2(140, 44));

        (_levelUpButton, _levelUpPriceUI, _levelUpPrizeUI) = AddStep(root, 0, "go", LocalizationEntries.UI_LEVEL_UP, OnLevelUpClicked);
        (_levelUpButton.IsPressedInARow, _levelUpButton.SaysWhyNot) = (true, SayWhatLevelLacks);
        TutorialUiElement.Mark(_levelUpButton.Object, Proto.UIElementId.ElementInspectheroLevelUp);
        (_evolveButton, _evolvePriceUI, _evolvePrizeUI) = AddStep(root, 0.5f, "reward", LocalizationEntries.UI_RANK_UP, OnEvolveClicked);
        _evolveButton.SaysWhyNot = SayWhatStarLacks;
        _evolveAnim = TweenTarget.Create(_evolveButton.Object, new BreathingTween());
        return root.Object;
    }

    /// What it is called and what it takes; what it brings hangs on the lower edge.
    private static (ScalingButton, LocalizedTextLabel Price, LocalizedTextLabel Prize) AddStep(UiRect root, float from, string kind, LocalizedKey caption,
        Action pressed)
    {
        var button = GameKit.Button(root, kind, caption, pressed, 42);
        var rect = button.Rect;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (new Vector2(from, 0), new Vector2(from + 0.5f, 0), new Vector2(0.5f, 0));
        (rect.OffsetMin, rect.OffsetMax) = (new Vector2(from == 0 ? Inner - 2 : 4, 36), new Vector2(from == 0 ? -4 : 2 - Inner, 36 + 138));
        var content = button.Face!.Content!;
        var name = content.Object.GetInChildren<LocalizedTextLabel>()!;
        name.Rect.Fill(0, 46, 0, 0);
        name.Wraps = false;
        var price = GameKit.Text(content, 32);
        price.Rect.Fill(-10, 0, -10, 56);
        (price.SmallestSize, price.Wraps) = (22, false);
        return (button, price, AddPrize(button));
    }

    /// What a step brings, apart from what it costs.
    internal static LocalizedTextLabel AddPrize(ScalingButton button, float width = 216)
    {
        var pill = button.Transform.AddRect("Prize").Center(new Vector2(0.5f, 0), new Vector2(0, -2), new Vector2(width, 38));
        pill.Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Palette.NightDark, 20, false));
        var prize = GameKit.Text(pill, 26);
        prize.Rect.Fill(8, 2, 8, 2);
        (prize.SmallestSize, prize.Wraps, prize.Color) = (20, false, Palette.Healing);
        return prize;
    }

    private SceneObject BuildUnlock(UiRect panel)
    {
        var root = panel.AddRect("Unlock").Fill();
        _unlockProgress = Kit.Bar(root);
        _unlockProgress.Rect.Bottom(50, 58, 130);
        _unlockPriceUI = GameKit.Text(_unlockProgress.Transform, 30);
        _unlockPriceUI.Wraps = false;
        _unlockText = GameKit.Print(root, 32, isSecond: true);
        _unlockText.Rect.Bottom(62, 112, 40);
        _unlockButton = GameKit.Button(root, "reward", LocalizationEntries.UI_COLLECT, OnUnlockClicked, 50);
        _unlockButton.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, 36), new Vector2(420, 138));
        return root.Object;
    }

    private void BuildFlyers(UiRect screen)
    {
        _flyingLevelUpgradeValueText = Kit.Text(_stage, "+1", 46);
        _flyingLevelUpgradeValueText.Rect.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(120, 60));
        (_flyingLevelUpgradeValueText.Color, _flyingLevelUpgradeValueText.Wraps) = (Palette.Healing, false);
        _flyingStar = Kit.Picture(_stage, "star", 0.86f);
        // Above everything that they fly over.
        var air = screen.AddRect("Air").Center(new Vector2(0.5f, 0), new Vector2(0, Floor + 150), Vector2.Zero);
        _flyingLevelUpgradeValueText.Transform.SetParent(air, keepWorld: false);
        _flyingStar.Transform.SetParent(air, keepWorld: false);
        _portraitUpgradeVfx = Confetti.Create(screen);
    }

    private void ShowKind()
    {
        if (_inspectedHeroWorldDef is not { } record) return;
        (_ground.Color, _rays.Color) = ColorsOf(record.ElementalType);
        _rarityText.SetLocalizationReference(LocalizationGlobals.GetLocalizedKey(record.Rarity));
        float width = MathF.Max(112, _rarityText.PreferredSize.X + 32);
        _rarityRim.Center(new Vector2(0, 1), new Vector2(MathF.Max(SignsMiddle, Margin + width / 2), -256), new Vector2(width, 52));
        _rarityPlate.Color = Color.Parse(record.Rarity switch { Rarity.Common => "#6F7E9C", Rarity.Rare => "#2F7BE0", _ => "#8A3FD0" });
        _element.Sprite = Kit.Piece(SignOf(record.ElementalType));
        _elementText.SetLocalizationReference(LocalizationGlobals.GetLocalizedKey(record.ElementalType));
        _role.Sprite = Game.Battle.NewCharacterAssets.Instance?.GetHeroTypeIconSprite(record.RoleType);
        _roleText.SetLocalizationReference(LocalizationGlobals.GetLocalizedKey(record.RoleType));
    }

    /// The next one comes from where the finger went.
    private void SlideIn(int way)
    {
        Tweens.Kill(_stage);
        _stage.AnchoredPosition = new Vector2(way * 420, Floor);
        _stage.AnchorTo(new Vector2(0, Floor), 0.28f).SetEase(Ease.OutCubic).SetTime(TweenTime.Unscaled);
    }
}
