using Engine.Figures;
using Engine.Ui;
using Game.Battle.Definitions;
using Proto;

namespace Game.Meta;

public sealed partial class InspectHeroFullScreenModal
{
    private const int MostStars = 5;
    private const float PanelHeight = 560, Margin = 12, TallestFigure = 400;      // logical units
    private const float RollTime = 0.9f;                                          // seconds

    private readonly record struct StatItem(Label Value, Label Gain);

    private LocalizedTextLabel _name = null!, _rarity = null!, _abilityName = null!, _abilityText = null!;
    private UiRect _stage = null!;
    private FigureView? _figure;
    private Label _level = null!, _cards = null!;
    private ProgressFill _cardFill = null!;
    private readonly List<(Image On, Image Off)> _stars = [];
    private StatItem _power, _health, _damage, _armor;
    private CurrencyPaymentButton _levelUp = null!, _evolve = null!;
    private ScalingButton _previous = null!, _next = null!;

    /// A bar that is as long as its share.
    private sealed class ProgressFill(UiRect fill)
    {
        public void Show(float share) => fill.AnchorMax = new Vector2(Math.Clamp(share, 0, 1), 1);
    }

    protected override void Build()
    {
        var screen = Transform.AddRect("Screen").Fill();
        GameKit.Cover(screen, Color.Parse("#8E4A52"));
        var rays = Kit.Picture(screen, "rays", 4.6f);
        rays.Rect.Center(new Vector2(0.5f, 0.68f), Vector2.Zero, rays.Rect.Size);
        (rays.Color, rays.Blend) = (Color.Parse("#E8A070"), Blend.Screen);

        var (cloth, text) = GameKit.Ribbon(screen, 60, 110);
        cloth.Center(new Vector2(0.5f, 1), new Vector2(0, -190), new Vector2(520, 118));
        (_name = text).Wraps = false;
        _rarity = GameKit.Print(screen, 30);
        _rarity.Rect.Center(new Vector2(0.5f, 1), new Vector2(0, -268), new Vector2(300, 40));
        _rarity.Color = Color.White;
        _stage = screen.AddRect("Figure").Center(new Vector2(0.5f, 0), new Vector2(0, PanelHeight + 80), Vector2.Zero);

        var close = GameKit.Round<ScalingButton>(screen, "back");
        close.Rect.Center(new Vector2(0, 1), new Vector2(66, -190), close.Rect.Size);
        CloseButton = close;
        _previous = AddArrow(screen, 0, SetPreviousHero);
        _next = AddArrow(screen, 1, SetNextHero);
        BuildPanel(screen);
    }

    private static ScalingButton AddArrow(UiRect screen, int side, Action pressed)
    {
        var arrow = GameKit.Round<ScalingButton>(screen, side == 0 ? "back" : "next", pressed);
        arrow.Rect.Center(new Vector2(side, 0.62f), new Vector2(side == 0 ? 62 : -62, 0), arrow.Rect.Size);
        return arrow;
    }

    private void BuildPanel(UiRect screen)
    {
        var panel = Kit.Frame(screen, "panel").Rect.Bottom(PanelHeight, Margin, Margin);
        for (int i = 0; i < MostStars; i++)
        {
            Image Star(string piece)
            {
                var star = Kit.Picture(panel, piece, 0.9f);
                star.Rect.Center(new Vector2(0.5f, 1), new Vector2((i - (MostStars - 1) / 2f) * 78, 8), star.Rect.Size);
                return star;
            }
            var off = Star("star-off");
            _stars.Add((Star("star"), off));
        }

        var line = panel.AddRect("Cards").Top(64, 52, 40);
        _level = Kit.Print(line, "1", 44);
        _level.Rect.Place(new Vector2(0, 0.5f), Vector2.Zero, new Vector2(80, 64));
        var bar = Kit.Frame(line, "bar").Rect.Fill(92, 8, 0, 8);
        var fill = Kit.Frame(bar, "bar-fill").Rect.Fill(4, 4, 4, 4);
        _cardFill = new ProgressFill(fill);
        _cards = Kit.Print(bar, "", 30);
        _cards.Color = Color.White;

        var stats = panel.AddRect("Stats").Top(92, 130, 30);
        stats.Object.Add<Row>(row => (row.Spacing, row.Alignment) = (new Vector2(10, 0), new Vector2(0.5f, 0.5f)));
        _power = AddStat(stats, "role-attack", LocalizationEntries.UI_HERO_POWER);
        _health = AddStat(stats, "role-health", LocalizationEntries.UI_HEALTH);
        _damage = AddStat(stats, "role-speed", LocalizationEntries.UI_DAMAGE);
        _armor = AddStat(stats, "role-defence", LocalizationEntries.UI_ARMOR);

        var ability = Kit.Frame(panel, "row").Rect.Top(130, 232, 30);
        _abilityName = GameKit.Print(ability, 34);
        _abilityName.Rect.Top(44, 12, 24);
        _abilityName.Align = TextAlign.Left;
        _abilityText = GameKit.Print(ability, 26, isSecond: true);
        _abilityText.Rect.Fill(24, 12, 24, 54);
        (_abilityText.Align, _abilityText.SmallestSize) = (TextAlign.Left, 18);

        _levelUp = CurrencyPaymentButton.Create(panel, "go", 32);
        _levelUp.Button.Rect.Place(new Vector2(0, 0), new Vector2(30, 44), new Vector2(430, 120));
        _levelUp.ButtonText.SetLocalizationReference(LocalizationEntries.UI_LEVEL_UP);
        _levelUp.OnPurchase = _ => OnLevelUpClicked();
        _evolve = CurrencyPaymentButton.Create(panel, "reward", 28);
        _evolve.Button.Rect.Place(new Vector2(1, 0), new Vector2(-30, 44), new Vector2(244, 120));
        _evolve.ButtonText.SetLocalizationReference(LocalizationEntries.UI_RANK_UP);
        _evolve.OnPurchase = _ => OnEvolveClicked();
    }

    private static StatItem AddStat(UiRect row, string icon, LocalizedKey caption)
    {
        var place = Kit.Frame(row, "row").Rect;
        place.SizeDelta = new Vector2(162, 90);
        place.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(162, 90));
        var sign = Kit.Picture(place, icon, 0.5f);
        sign.Rect.Center(new Vector2(0, 0.5f), new Vector2(32, 0), sign.Rect.Size);
        var name = GameKit.Print(place, 20, caption, isSecond: true);
        name.Rect.Top(28, 10, 0);
        (name.Rect.OffsetMin, name.Align, name.SmallestSize, name.Wraps) = (name.Rect.OffsetMin.WithX(62), TextAlign.Left, 14, false);
        var value = Kit.Print(place, "0", 32);
        value.Rect.Fill(62, 8, 4, 34);
        (value.Align, value.SmallestSize, value.Wraps) = (TextAlign.Left, 20, false);
        var gain = Kit.Print(place, "", 24);
        gain.Rect.Center(Vector2.One, new Vector2(-34, 0), new Vector2(90, 30));
        (gain.Color, gain.Wraps) = (Color.Parse("#7BE04B"), false);
        return new StatItem(value, gain);
    }

    private void ShowFigure()
    {
        if (_figure is not null) _figure.Object.Destroy();
        if (NewCharacterAssets.Instance?.GetCharacterAsset(_inspectedHero.Id, true)?.GetVisualVariationOrDefault("").mesh?.Address is not { } address) return;
        var stand = _stage.AddRect("Hero").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, Vector2.Zero);
        stand.LocalRotation = Quaternion.Euler(-8, 0, 0) * Quaternion.Euler(0, 180, 0);
        _figure = stand.Object.Add<FigureView>(view =>
        {
            (view.Address, view.HasShadow) = (address, true);
            view.Loaded += shown => shown.Transform.LocalScale = Vector3.One * MathF.Min(2.6f, TallestFigure / shown.Figure!.Height);
        });
    }

    private void ShowDetails()
    {
        var asset = NewCharacterAssets.Instance?.GetCharacterAsset(_inspectedHero.Id, true);
        var record = World.GetHeroDef(_inspectedHero.Id);
        _name.SetLocalizationReference(asset?.LocalizedName);
        _rarity.SetLocalizationReference(record is null ? LocalizedKey.Empty : LocalizationGlobals.GetLocalizedKey(record.Rarity));
        _abilityName.SetLocalizationReference(asset?.Def.SpecialAbility?.LocalizedName);
        _abilityText.SetLocalizationReference(asset?.Def.SpecialAbility?.DisplayName is { Length: > 0 } ability ? LocalizationGlobals.MetaGame(ability + "_desc") : asset?.LocalizedDescription);
        _level.SetNumber(_inspectedHero.Level);
        for (int i = 0; i < _stars.Count; i++) (_stars[i].On.Object.ActiveSelf, _stars[i].Off.Object.ActiveSelf) = (i < _inspectedHero.StarRank, i >= _inspectedHero.StarRank);

        int cards = Rozaru.Player.Get()?.Inventory?.FindHeroCards(_inspectedHero.Id)?.CardsOwned ?? 0;
        int needed = record is null ? 0 : Rules?.GetCardsRequiredForEvolving(_inspectedHero.StarRank, record.Rarity) ?? 0;
        _cards.Text = needed > 0 ? $"{cards} / {needed}" : cards.ToString();
        _cardFill.Show(needed > 0 ? (float)cards / needed : 1);

        var (now, next) = (StatsAt(_inspectedHero.Level), StatsAt(_inspectedHero.Level + 1));
        Show(_power, now.Power, next.Power);
        Show(_health, now.Health, next.Health);
        Show(_damage, now.Damage, next.Damage);
        Show(_armor, now.Armor, next.Armor);
    }

    private static void Show(StatItem item, int now, int next)
    {
        item.Value.Transform.Parent!.Object.ActiveSelf = next > 0;      // most heroes wear no armour
        item.Value.SetNumber(now);
        item.Gain.Text = next > now ? $"+{next - now}" : "";
    }

    private void ShowButtons()
    {
        (_previous.Object.ActiveSelf, _next.Object.ActiveSelf) = (_heroSetupNode?.Previous is not null, _heroSetupNode?.Next is not null);
        bool isOwned = _inspectViewMode == InspectModalViewMode.Owned;
        (_levelUp.Object.ActiveSelf, _evolve.Object.ActiveSelf) = (isOwned, isOwned);
        if (!isOwned || World.GetHeroDef(_inspectedHero.Id) is not { } record || Rules is not { } rules) return;

        var price = rules.GetHeroLevelUpPrice(_inspectedHero.Level, record.Rarity);
        _levelUp.Object.ActiveSelf = price is not null;
        _levelUp.Setup(price, false);
        _levelUp.Button.SetDimmed(!_levelUp.HasEnoughFund);

        var evolution = rules.GetEvolveCost(_inspectedHero.StarRank + 1, record.Rarity);
        _evolve.Object.ActiveSelf = evolution is not null;
        _evolve.Setup(evolution?.Price, false);
        _evolve.Button.SetDimmed(!rules.CanAffordEvolveHero(_inspectedHero.Id));
    }

    private void Roll((int Power, int Health, int Damage, int Armor) from, (int Power, int Health, int Damage, int Armor) to)
    {
        foreach (var (item, start, end) in new[] { (_power, from.Power, to.Power), (_health, from.Health, to.Health), (_damage, from.Damage, to.Damage), (_armor, from.Armor, to.Armor) })
            Tweens.Value(start, end, RollTime, value => item.Value.SetNumber((long)value)).SetEase(Ease.OutQuad).SetTarget(item.Value);
        _level.Rect.PunchScale(Vector3.One * 0.6f, 0.5f);
    }

    private void Cheer(bool hasNewStar)
    {
        _figure?.Player?.Play("Victory", restart: true);
        _stage.PunchScale(Vector3.One * 0.12f, 0.5f);
        if (hasNewStar && _inspectedHero.StarRank is > 0 and <= MostStars) _stars[_inspectedHero.StarRank - 1].On.Rect.PunchScale(Vector3.One * 0.8f, 0.6f);
    }
}
