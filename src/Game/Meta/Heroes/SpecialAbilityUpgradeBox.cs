using System.Globalization;
using Engine.Ui;
using Game.Backend;
using Game.Battle;
using Game.Floor;
using Game.Ui;
using BarConfig = Game.Meta.LevelOfCardBar.BarConfig;
using Hero = Proto.Player.Inventory.Types.Hero;

namespace Game.Meta;

/// One step of a special power: done, next, or later.
public sealed class SpecialAbilityUpgradeBox : Component
{
    public enum UpgradeState { Locked, Progressing, Completed }

    public const float Width = 250;
    private static readonly Vector2 _size = new(Width, 262);

    private LocalizedTextLabel _text = null!, _lockedText = null!, _numberText = null!;
    private Image _completedImage = null!, _highlightImage = null!;
    private ImageHost _boxImage = null!;
    private LevelOfCardBar _progress = null!;
    private SceneObject _notificationBadge = null!;
    private Hero _hero = new();
    private int _level;
    private UpgradeState _state;

    public static SpecialAbilityUpgradeBox Create(Transform row)
    {
        var place = row.AddRect("Step");
        place.Object.Add<LayoutElement>(element => element.Preferred = _size);
        var face = Kit.Picture(place, "card-rare");
        face.Kind = ImageKind.Sliced;
        face.Rect.Fill(0, 8, 0, 8);
        var highlight = place.AddRect("Light").Fill(14, 40, 14, 22)
            .Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Palette.Critical.WithAlpha(0.35f), 14, false));
        var number = GameKit.Text(place, 40);
        number.Rect.Top(46, 24);
        var text = AddText(place, Color.White);
        var locked = AddText(place, Color.White);
        var check = Kit.Picture(place, "check", 0.7f);
        check.Rect.Center(new Vector2(0.5f, 0), new Vector2(0, 40), check.Rect.Size);
        var bar = LevelOfCardBar.Create(place, 24);
        bar.Rect.Bottom(40, 24, 14);
        var badge = Kit.Picture(place, "badge", 0.62f);
        badge.Rect.Center(Vector2.One, new Vector2(-16, -18), badge.Rect.Size);
        Kit.Text(badge.Transform, "!", 24);
        return place.Object.Add<SpecialAbilityUpgradeBox>(box =>
        {
            (box._text, box._lockedText, box._numberText, box._completedImage, box._highlightImage, box._progress, box._notificationBadge) =
                (text, locked, number, check, highlight, bar, badge.Object);
            box._boxImage = face.Object.Add<ImageHost>(host => (host.Image, host.Sprites) = (face, [Kit.Piece("card-rare")!, Kit.Piece("card-common")!]));
        });
    }

    private static LocalizedTextLabel AddText(UiRect place, Color color)
    {
        var text = GameKit.Text(place, 24);      // the longest fits in it: steps side by side have one size
        text.Rect.Fill(22, 68, 22, 70);
        (text.LineHeight, text.Color) = (0.95f, color);
        return text;
    }

    public UpgradeState CalculateUpgradeState(bool requirementsMet) =>
        !requirementsMet ? UpgradeState.Locked
        : _hero.SpecialAbilityLevel >= _level ? UpgradeState.Completed
        : _hero.SpecialAbilityLevel + 1 == _level ? UpgradeState.Progressing : UpgradeState.Locked;

    public void Setup(Hero hero, int level, bool requirementsMet)
    {
        (_hero, _level) = (hero, level);
        _state = CalculateUpgradeState(requirementsMet);

        (_text.Object.ActiveSelf, _lockedText.Object.ActiveSelf) = (_state != UpgradeState.Locked, _state == UpgradeState.Locked);
        Describe(_state == UpgradeState.Locked ? _lockedText : _text);
        _numberText.SetNonLocalizedText(level.ToString(CultureInfo.InvariantCulture));
        _boxImage.SelectSpriteByIndex(_state == UpgradeState.Locked ? 1 : 0, false, false);
        (_completedImage.Object.ActiveSelf, _highlightImage.Object.ActiveSelf) = (_state == UpgradeState.Completed, _state == UpgradeState.Progressing);

        var player = Rozaru.Player.Get()!;
        int needed = player.MetaGame!.GetCardsRequiredForUpgradingHeroSpecialAbility(level - 1),
            owned = player.Inventory?.FindHeroCards(hero.Id)?.CardsOwned ?? 0;
        if (_state == UpgradeState.Progressing)
            _progress.Setup(new BarConfig(owned, needed, player.MetaGame.CanAffordHeroSpecialAbilityUpgrade(hero) && owned >= needed,
                CardLayoutOption.ELevelUpArrowMode.AlwaysShow));
        _progress.Object.ActiveSelf = _state == UpgradeState.Progressing;
        _notificationBadge.ActiveSelf = _state == UpgradeState.Progressing && owned >= needed;
    }

    private void Describe(LocalizedTextLabel label)
    {
        var hero = NewCharacterAssets.Instance?.GetCharacterDef(_hero.Id, "");
        if (hero?.SpecialAbilityUpgrades?[_level - 1] is { DescriptionText.Length: > 0 } step)
            label.SetLocalizationReference(LocalizedKey.FromFullId(step.DescriptionText, LocalizationEntries.LOC_METAGAME_TEXTS), hero.NumbersOf(step));
        else label.SetLocalizationReference(LocalizationEntries.UI_DEFAULT_HERO_POWER_UPGRADE);
    }
}
