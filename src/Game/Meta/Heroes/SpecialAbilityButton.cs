using Engine.Ui;
using Game.Backend;
using Game.Battle;
using Game.Floor;
using Game.Ui;
using Hero = Proto.Player.Inventory.Types.Hero;

namespace Game.Meta;

/// A hero's special power, with a mark when it can grow.
public sealed class SpecialAbilityButton : Component
{
    private ScalingButton _button = null!;
    private AsyncImageLoader _icon = null!;
    private LocalizedTextLabel _nameText = null!;
    private LocalizedTextLabel? _descriptionText;
    private Label? _levelText;
    private TolvenarkBadge _notificationBadge = null!;
    private Hero? _hero;
    private Action? _onClick;

    public TolvenarkBadge Badge => _notificationBadge;

    /// A row as wide as its place, which tells what the power does.
    public static SpecialAbilityButton Create(UiRect place)
    {
        var root = Kit.Frame(place, "row").Rect.Fill();
        var picture = root.AddRect("Picture").Center(new Vector2(0, 0.5f), new Vector2(62, 2), new Vector2(84, 92))
            .Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        var name = GameKit.Print(root, 32);
        name.Rect.Top(40, 9, 0);
        (name.Rect.OffsetMin, name.Rect.OffsetMax) = (name.Rect.OffsetMin.WithX(120), name.Rect.OffsetMax.WithX(-100));
        (name.Align, name.SmallestSize, name.Wraps) = (TextAlign.Left, 22, false);
        var description = GameKit.Print(root, 25, isSecond: true);
        description.Rect.Fill(120, 4, 60, 48);      // two lines
        (description.Align, description.Anchor, description.SmallestSize) = (TextAlign.Left, TextAnchor.Top, 22);
        var level = Kit.Print(root, "", 24, isSecond: true);
        level.Rect.Place(Vector2.One, new Vector2(-24, -14), new Vector2(90, 34));
        (level.Align, level.Wraps) = (TextAlign.Right, false);
        var more = Kit.Picture(root, "next", 0.5f);
        more.Rect.Center(new Vector2(1, 0.5f), new Vector2(-34, -8), more.Rect.Size);

        var button = place.Object.Add<ScalingButton>(made => (made.ScaledRoot, made.DownScale) = (root.Object, 0.97f));
        var loader = picture.Object.Add<AsyncImageLoader>(made => made.Image = picture);
        var badge = TolvenarkBadge.Create(root, showsCount: false, dependsOnInventory: true, size: 44);
        return place.Object.Add<SpecialAbilityButton>(made =>
            (made._button, made._icon, made._nameText, made._descriptionText, made._levelText, made._notificationBadge) =
                (button, loader, name, description, level, badge));
    }

    public void Setup(Hero hero, Action? onClick)
    {
        (_hero, _onClick) = (hero, onClick);
        _button.OnClick.RemoveAllListeners();
        _button.OnClick.AddListener(() => _onClick?.Invoke());
        var asset = NewCharacterAssets.Instance?.GetCharacterAsset(hero.Id, true);
        _nameText.SetLocalizationReference(asset?.LocalizedUltimatePowerName);
        _descriptionText?.SetLocalizationReference(asset?.LocalizedUltimatePowerDescription);
        int steps = asset?.Def.SpecialAbilityUpgrades?.Length ?? 0;
        if (_levelText is { } level) level.Text = steps > 0 && hero.SpecialAbilityLevel > 0 ? $"{hero.SpecialAbilityLevel}/{steps}" : "";
        _icon.SetStaticSprite(NewCharacterAssets.Instance?.GetSpecialAbilityCard(hero.Id));
        _notificationBadge.ClearAllGetters();
        _notificationBadge.AddInfoGetter(GetBadgeInfoCount);
        _notificationBadge.AddNewGetter(GetBadgeNewCount);
    }

    public int GetBadgeInfoCount()
    {
        if (_hero is not { } hero || Rozaru.Player.Get() is not { MetaGame: { } rules } player || !rules.HeroMeetsSpecialAbilityUpgradeRequirements(hero))
            return 0;
        if (rules.IsMaxHeroSpecialAbilityLevel(hero.SpecialAbilityLevel, hero.Id, true)) return 0;
        int cards = player.Inventory.FindHeroCards(hero.Id)?.CardsOwned ?? 0;
        return cards >= rules.GetCardsRequiredForUpgradingHeroSpecialAbility(hero.SpecialAbilityLevel) ? 1 : 0;
    }

    public int GetBadgeNewCount() => _hero is { } hero && Rozaru.Player.Get()?.MetaGame?.ShowHeroPowerUpgradesAsNew(hero.Id) == true ? 1 : 0;
}
