using Engine.Ui;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;
using Hero = Proto.Player.Inventory.Types.Hero;

namespace Game.Meta;

/// Celebrates a star: it flies in among the others, and then says what it brought. The first tap shows everything, the next one closes.
[Dialog("Hero/RankUpModal", FullScreen = true, BackButtonClosesModal = true)]
public sealed class RankUpModal : Modal
{
    private const int MostStars = 5;
    private const float PanelHeight = 436, Inner = 26, Tallest = 305, StarFlight = 0.6f, Rest = 0.12f;      // logical units, seconds

    private readonly List<(Image Star, Vector2 Place)> _stars = [];
    private readonly List<CanvasGroup> _rows = [];
    private HeroStand _stand = null!;
    private LocalizedTextLabel _name = null!, _newLimit = null!, _gifts = null!;
    private Label _oldLimitText = null!, _newLimitText = null!;
    private HeroStatItem _health = null!, _power = null!, _damage = null!;
    private Confetti _confetti = null!;
    private Sequence? _feast;

    public static RankUpModal Open() => UIModalService.Open<RankUpModal>();

    protected override void Build()
    {
        UseDefaultFade = false;
        var screen = Transform.AddRect("Screen").Fill();
        GameKit.Cover(screen, Color.Parse("#4B3C9C"));
        var rays = Kit.Picture(screen, "rays", 4.6f);
        rays.Rect.Center(new Vector2(0.5f, 0), new Vector2(0, PanelHeight + 380), rays.Rect.Size);
        (rays.Color, rays.Blend) = (Color.Parse("#8C7CE8"), Blend.Screen);
        rays.Rect.TurnBy(new Vector3(0, 0, -360), 36).SetEase(Ease.Linear).SetLoops(-1).SetTime(TweenTime.Unscaled);

        _stand = HeroStand.Create(screen, Tallest);
        _stand.Rect.Center(new Vector2(0.5f, 0), new Vector2(0, PanelHeight + 130), Vector2.Zero);
        for (int i = 0; i < MostStars; i++)
        {
            // They stand in an arc over the hero, and the middle one is the highest.
            float side = i - (MostStars - 1) / 2f;
            var place = new Vector2(side * 132, -278 - side * side * 18);
            var star = Kit.Picture(screen, "star-off", 1.2f);
            star.Rect.Center(new Vector2(0.5f, 1), place, star.Rect.Size);
            _stars.Add((star, place));
        }
        var (cloth, title) = GameKit.Ribbon(screen, 66, 122, LocalizationEntries.MENU_HERO_RANK_UP);
        cloth.Center(new Vector2(0.5f, 1), new Vector2(0, -110), new Vector2(600, 130));
        title.Wraps = false;
        BuildPanel(screen);
        _confetti = Confetti.Create(screen);
        GameKit.Text(screen, 38, LocalizationEntries.UI_TAP_TO_CONTINUE).Rect.Bottom(60, 24);
    }

    private void BuildPanel(UiRect screen)
    {
        var panel = Kit.Frame(screen, "panel").Rect.Bottom(PanelHeight, 100, 12);
        _name = GameKit.Nameplate(panel);
        var limit = AddRow(panel, 116, 50);
        _oldLimitText = AddLevel(limit, 60, 0.84f, Color.White);
        var arrow = Kit.Picture(limit, "next", 0.5f);
        arrow.Rect.Center(new Vector2(0, 0.5f), new Vector2(126, 2), arrow.Rect.Size);
        _newLimitText = AddLevel(limit, 200, 1.1f, Palette.Healing);
        _newLimit = GameKit.Print(limit, 36);
        _newLimit.Rect.Fill(264, 54, 16, 12);
        var why = GameKit.Print(limit, 26, LocalizationEntries.MENU_HERO_ROOM_TO_GROW, isSecond: true);
        why.Rect.Fill(264, 14, 16, 60);
        foreach (var text in new[] { _newLimit, why }) (text.Align, text.Wraps, text.SmallestSize) = (TextAlign.Left, false, 20);

        var stats = AddRow(panel, 96, 174, isFramed: false);
        stats.Object.Add<Row>(row => row.Spacing = new Vector2(8, 0));
        _power = HeroStatItem.Create(stats, "power", LocalizationEntries.MENU_HERO_POWER);
        _health = HeroStatItem.Create(stats, "role-health", LocalizationEntries.UI_HEALTH);
        _damage = HeroStatItem.Create(stats, "role-attack", LocalizationEntries.UI_DAMAGE);

        _gifts = GameKit.Text(AddRow(panel, 96, 278), 38);
        _gifts.Wraps = false;
    }

    private UiRect AddRow(UiRect panel, float height, float top, bool isFramed = true)
    {
        var row = isFramed ? Kit.Frame(panel, "row").Rect : panel.AddRect("Row");
        row.Top(height, top, Inner);
        _rows.Add(row.Object.Add<CanvasGroup>());
        return row;
    }

    private static Label AddLevel(UiRect row, float x, float scale, Color color)
    {
        var badge = Kit.Picture(row, "level", scale);
        badge.Rect.Center(new Vector2(0, 0.5f), new Vector2(x, 2), badge.Rect.Size);
        var text = Kit.Text(badge.Transform, "", 42 * scale);
        text.Rect.Fill(4, 4, 4, 0);
        (text.Color, text.Wraps) = (color, false);
        return text;
    }

    public RankUpModal Setup(Hero old, Hero hero, Prize? gifts)
    {
        if (Rozaru.Player.Get()?.MetaGame is not { } rules) return this;
        var rarity = World.GetHeroDef(hero.Id)?.Rarity ?? Rarity.Common;
        _stand.Show(hero.Id, CardsTools.CombineVisualVariantName(hero.VisualVariantSkin, hero.StarRank), false);
        _name.SetLocalizationReference(new CharacterAsset { typeId = hero.Id }.LocalizedName);
        int limit = rules.GetMaxHeroLevel(hero.StarRank);
        _oldLimitText.SetNumber(rules.GetMaxHeroLevel(old.StarRank));
        _newLimitText.SetNumber(limit);
        _newLimit.SetLocalizationReference(LocalizationEntries.MENU_HERO_LEVELS_TO, limit);

        var (before, now) = (HeroStats.Of(old, rarity), HeroStats.Of(hero, rarity));
        Fill(_power, before.Power, now.Power);
        Fill(_health, before.Health, now.Health);
        Fill(_damage, before.Dps, now.Dps);
        _gifts.SetNonLocalizedText(gifts is null ? "" : Rozaru.Currency.Get()?.GameCurrencyPrizeString(gifts) ?? "");
        _gifts.Transform.Parent!.Object.ActiveSelf = gifts is { GameCurrencies.Count: > 0 };
        Celebrate(hero.StarRank);
        return this;

        static void Fill(HeroStatItem item, float value, float then)
        {
            item.Setup(then);
            item.ShowNext((int)MathF.Round(then) - (int)MathF.Round(value));
        }
    }

    private void Celebrate(int rank)
    {
        for (int i = 0; i < _stars.Count; i++)
            if (i < rank - 1) _stars[i].Star.Sprite = Kit.Piece("star");
        foreach (var row in _rows) row.Alpha = 0;
        _feast = Tweens.Sequence();
        _feast.SetTime(TweenTime.Unscaled);
        float landed = StarFlight + 0.3f;
        if (rank >= 1 && rank <= _stars.Count)
        {
            var (slot, place) = _stars[rank - 1];
            var star = Kit.Picture(slot.Transform.Parent!, "star", 1.7f);
            star.Rect.Center(new Vector2(0.5f, 1), place + new Vector2(620, -420), star.Rect.Size);
            _feast.InsertCall(0.3f, () => AudioWrapper.Instance?.PostEvent("play_ui_progress_star_fly"));
            _feast.InsertCall(landed, () => AudioWrapper.Instance?.PostEvent("play_ui_progress_star_land"));
            _feast.Insert(0.3f, star.Rect.AnchorTo(place, StarFlight).SetEase(Ease.InCubic));
            _feast.Insert(0.3f, star.Rect.TurnBy(new Vector3(0, 0, 360), StarFlight));
            _feast.Insert(landed, star.Rect.PunchScale(0.3f, 0.4f));
        }
        _feast.InsertCall(landed, () =>
        {
            _stand.Cheer();
            _confetti.Rain();
        });
        for (int i = 0; i < _rows.Count; i++) _feast.Insert(landed + 0.3f + i * Rest, _rows[i].FadeTo(1, 0.2f));
    }

    protected override void Update()
    {
        base.Update();
        if (CheckTapOnScreen()) OnBackPressed();
    }

    public override void OnBackPressed()
    {
        if (IsClosing) return;
        if (_feast is { IsDone: false } running) running.Complete();
        else Close();
    }
}
