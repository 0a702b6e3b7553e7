/*
 * Builds the level-up screen and keeps it alive. Create makes the component and runs Build, which
 * lays out the rays, the card, the panel and the bar and fills the fields that the animation works
 * on. For each card, ShowWho picks hero or spell, ShowSkill fills the row of a newly opened skill,
 * and PlaceOnPanel arranges the rows once their number is known. Update turns the rays all the
 * while.
 */
using Engine.Ui;
using Game.Backend;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto.Player;

namespace Game.Meta;

public sealed partial class LevelUpCard
{
    /// <summary>
    /// Floor is the upper edge of the panel, 388 high and 100 up, so 488; heroes stand above it.
    /// NameRoom and Border are kept free at the panel's top and bottom.
    /// </summary>
    private const float PanelHeight = 388, Floor = PanelHeight + 100, NameRoom = 44, Border = 36, TallestHero = 480;      // logical units
    private const float StatWidth = 330, StatHeight = 96, SkillHeight = 88, Gap = 6;
    private const float SparkleOneTurn = 12, SparkleTwoTurn = -18;                                   // degrees a second

    /// <summary>
    /// Loaded for the first stat and shared by all cards of this kind.
    /// </summary>
    private static Template? _cardStatItem;

    private Confetti _sparklesVfx = null!;
    private Image _cardGlowFrontImage = null!, _backGlowCardImage = null!, _sparkle1Image = null!, _sparkle2Image = null!;
    private CanvasGroup _progressPanelCanvasGroup = null!, _cardRootCanvasGroup = null!, _statsCanvasGroup = null!;
    private UiRect _skillUnlocked = null!;
    private Grid _cardStatsRoot = null!;
    private Vector2 _originalCellSize;

    private HeroStand _stand = null!;
    private LocalizedTextLabel _skillName = null!;
    private Image _skillIcon = null!, _panel = null!;

    /// Fills a screen: the card above, its name on the panel below.
    public static LevelUpCard Create(Transform screen)
    {
        LevelUpCard made = null!;
        SceneObject.Build("Card", screen, place =>
        {
            ((UiRect)place.Transform).Fill();
            // Build runs while the component is being added, because OnCreated reads the cell size
            // of the grid that Build makes.
            made = place.Add<LevelUpCard>(card => card.Build((UiRect)place.Transform));
        }, isRect: true);
        return made;
    }

    private void Build(UiRect screen)
    {
        // Made from back to front: the rays, the glow behind, the picture or the hero, then the
        // glow in front. Changing the order changes what covers what.
        _sparkle1Image = AddRays(screen, 4.2f, 0.5f);
        _sparkle2Image = AddRays(screen, 3.4f, 0.35f);
        var root = screen.AddRect("Root").Center(new Vector2(0.5f, 0), new Vector2(0, PanelHeight + 320), new Vector2(330, 420));
        // Picture, hero and both glows hang on this root, so ShowCard can shake, shrink and pop
        // them as one.
        _cardRootCanvasGroup = root.Object.Add<CanvasGroup>();
        _backGlowCardImage = AddGlow(root);
        _cardImage = root.AddRect("Picture").Fill().Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        _stand = HeroStand.Create(root, TallestHero);
        _stand.Rect.Center(new Vector2(0.5f, 0), new Vector2(0, -10), Vector2.Zero);
        _cardGlowFrontImage = AddGlow(root);

        var badge = Kit.Picture(screen, "level", 1.75f);
        badge.Rect.Center(new Vector2(1, 0), new Vector2(-112, PanelHeight + 520), badge.Rect.Size);
        _levelText = GameKit.Text(badge.Transform, 44);
        _levelText.Rect.Fill(14, 10, 14, 4);
        (_levelText.SmallestSize, _levelText.Wraps) = (20, true);

        BuildPanel(screen);
        // Its centre is 100 + 388 / 2 = 294 units up, the middle of the panel. It has a canvas
        // group of its own, so it can leave before the stats appear.
        var bar = LevelOfCardBar.Create(screen, 32);
        bar.Rect.Center(new Vector2(0.5f, 0), new Vector2(0, 100 + PanelHeight / 2), new Vector2(420, 54));      // where the stats come when it has gone
        (_progressOfCardBar, _progressPanelCanvasGroup) = (bar, bar.Object.Add<CanvasGroup>());
        _sparklesVfx = Confetti.Create(screen);
    }

    private static Image AddRays(UiRect screen, float scale, float alpha)
    {
        var rays = Kit.Picture(screen, "rays", scale);
        rays.Rect.Center(new Vector2(0.5f, 0), new Vector2(0, PanelHeight + 330), rays.Rect.Size);
        (rays.Color, rays.Blend) = (Palette.Critical.WithAlpha(alpha), Blend.Screen);
        return rays;
    }

    private static Image AddGlow(UiRect root)
    {
        var glow = Kit.Picture(root, "glow", 3.2f);
        glow.Color = Color.White;
        return glow;
    }

    private void BuildPanel(UiRect screen)
    {
        _panel = Kit.Frame(screen, "panel");
        var panel = _panel.Rect.Bottom(PanelHeight, 100, 12);
        _cardNameText = GameKit.Nameplate(panel);
        // Gets no place here, and neither does the skill row below: PlaceOnPanel sets both for
        // each card.
        var stats = panel.AddRect("Stats");
        _statsCanvasGroup = stats.Object.Add<CanvasGroup>();
        // Two columns take 330 + 8 + 330 = 668 units. Setup widens the cell when there is a single
        // stat.
        _cardStatsRoot = stats.Object.Add<Grid>(grid =>
            (grid.Cell, grid.Spacing, grid.Alignment) = (new Vector2(StatWidth, StatHeight), new Vector2(8, Gap), new Vector2(0.5f, 1)));

        var skill = Kit.Frame(panel, "row").Rect;
        _skillUnlocked = skill;
        var plate = Kit.Picture(skill, "level", 0.9f);
        plate.Rect.Center(new Vector2(0, 0.5f), new Vector2(56, 2), plate.Rect.Size);
        _skillIcon = plate.Transform.AddRect("Icon").Center(new Vector2(0.5f, 0.52f), Vector2.Zero, new Vector2(48, 48))
            .Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        var caption = GameKit.Print(skill, 26, LocalizationEntries.UI_SKILL_UNLOCKED);
        caption.Rect.Fill(108, 48, 120, 8);
        (caption.Align, caption.Color) = (TextAlign.Left, Palette.Gain);
        _skillName = GameKit.Print(skill, 34);
        _skillName.Rect.Fill(108, 10, 120, 38);
        (_skillName.Align, _skillName.SmallestSize, _skillName.Wraps) = (TextAlign.Left, 22, false);
        var sign = Kit.Picture(skill, "badge", 0.9f);
        sign.Rect.Center(new Vector2(1, 0.5f), new Vector2(-56, 2), sign.Rect.Size);
        Kit.Text(sign.Transform, "!", 34);
    }

    /// What has grown and what is new stand together in the middle of the panel.
    private void PlaceOnPanel()
    {
        // Two stats share a row, and an odd one gets its own: 3 stats make 2 rows.
        int rows = (_cardStats.Count + 1) / 2;
        // 2 rows take 2 * 102 - 6 = 198 units. No rows give -6, which cancels the gap in front of
        // the skill, so that a skill alone counts as just its 88.
        float stats = rows * (StatHeight + Gap) - Gap, skill = _isSkillUnlocked ? Gap + SkillHeight : 0;
        // Half of the free room goes above. With 2 rows and a skill, 388 - 44 - 36 - 198 - 94
        // leaves 16, so the stats start at 44 + 8 = 52 and the skill at 52 + 198 + 6 = 256.
        float top = NameRoom + (PanelHeight - NameRoom - Border - stats - skill) / 2;
        ((UiRect)_cardStatsRoot.Transform).Top(stats, top, 22);
        _skillUnlocked.Top(SkillHeight, top + stats + Gap, 38);
    }

    private static CardStatItem CreateStat(Transform parent)
    {
        _cardStatItem ??= Engine.Assets.LoadNow<Template>("Cards/CardStatItem").Result;
        return _cardStatItem!.Instantiate<CardStatItem>(parent);
    }

    /// Heroes come themselves, spells send their card and count down the copies that they cost.
    private void ShowWho(CardSetup card)
    {
        // Set both ways each time, since the same screen may show a spell after a hero.
        bool isHero = card is HeroCardSetup;
        (_cardImage!.Object.ActiveSelf, _progressPanelCanvasGroup.Object.ActiveSelf, _stand.Object.ActiveSelf) = (!isHero, !isHero, isHero);
        if (card is not HeroCardSetup { HeroId: var id }) return;
        // The room is set before the hero is shown. A hero missing from the inventory is shown
        // with an empty skin name.
        _stand.LeaveRoomForTitle(Floor);
        _stand.Show(id, CardsTools.CombineVisualVariantName(Rozaru.Player.Get()?.Inventory?.FindHero(id)?.VisualVariantSkin ?? "", 1), false);
    }

    private void ShowSkill(Inventory.Types.Hero hero)
    {
        // Relies on StatsBefore having set _isSkillUnlocked for this hero.
        if (!_isSkillUnlocked || Rozaru.Player.Get() is not { MetaGame: { } rules } player) return;
        // The position of the level in the list is the slot of the skill: if skills opened at
        // levels 3, 6 and 9, level 6 would give slot 1.
        int slot = player.MetaGameSetup!.PassiveRules.HeroLevelRequirements.IndexOf(hero.Level);
        if (World.GetPassiveDef(rules.GetPassiveAtIndex(hero.Id, slot)) is not { } skill) return;
        _skillName.SetLocalizationReference(skill.LocalizedTitle);
        if (!string.IsNullOrEmpty(skill.IconName))
            Shell.Instance?.LoadSpriteFromAddress(_skillIcon, Globals.GetCharacterPassiveSpriteAddress(skill.IconName), null, true);
    }

    private void Cheer()
    {
        // For spells the stand is hidden, and there is nobody to cheer.
        if (_stand.Object.ActiveSelf) _stand.Cheer();
    }

    protected override void Update()
    {
        // The two turn against each other, once round in 30 and in 20 seconds, and pulse at
        // different rates, so that the pattern doesn't visibly repeat.
        Turn(_sparkle1Image, SparkleOneTurn, 0.4f);
        Turn(_sparkle2Image, SparkleTwoTurn, 0.3f);

        static void Turn(Image sparkle, float degrees, float pulses)
        {
            // As the sine runs from 0 to 1, the scale runs from 0.95 to 1.05.
            float scale = 0.95f + 0.1f * Easing.Sine01(Clock.Time, pulses);
            // Multiplied by the frame's time, so the speed doesn't depend on the frame rate.
            sparkle.Transform.LocalRotation *= Quaternion.Euler(0, 0, degrees * Clock.Delta);
            sparkle.Transform.LocalScale = new Vector3(scale, scale, 1);
        }
    }
}
