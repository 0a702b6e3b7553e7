/*
 * Writes the inspected hero's state into the page's widgets. SetupDetails fills the name,
 * portrait, stars, stats and skills; SetupButtons fills the arrows and what can be bought:
 * joining, a level or a star. Both read _inspectedHero, its definition and the view mode, so these
 * must be set first, and both must run again after the hero changes. NeedsStar links the two: it
 * decides whether the stat preview adds a star or a level, and whether the level button counts as
 * finished.
 */
using Game.Backend;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.GameCurrency;
using BarConfig = Game.Meta.LevelOfCardBar.BarConfig;
using Hero = Proto.Player.Inventory.Types.Hero;

namespace Game.Meta;

/// Fills the page with the hero that it shows.
public sealed partial class InspectHeroFullScreenModal
{
    private const string CardsFormat = "<nobr><sprite name=\"token-hero\"/> {0}/{1}</nobr>";

    private static readonly LocalizedKey _maxLevel = LocalizationEntries.UI_MAX_LEVEL, _maxRank = LocalizationEntries.UI_MAX_RANK;

    /// <summary>
    /// Falls back to Common while no definition is set, so prices and stats can still be asked for.
    /// </summary>
    private Rarity HeroRarity => _inspectedHeroWorldDef?.Rarity ?? Rarity.Common;
    private int CardsOwned => Player?.Inventory?.FindHeroCards(_inspectedHero.Id)?.CardsOwned ?? 0;

    private void SetupDetails()
    {
        var asset = NewCharacterAssets.Instance?.GetCharacterAsset(_inspectedHero.Id, true);
        _heroNameText.SetLocalizationReference(asset?.LocalizedName);
        ShowKind();
        _heroPortraitItem.Setup(_inspectedHero);
        (_cardGlowFrontImage.Object.ActiveSelf, _flyingLevelUpgradeValueText.Object.ActiveSelf, _flyingStar.Object.ActiveSelf) = (false, false, false);
        // Sprite 1 is a star he has won and 0 one he has not: at rank 2 the first two are filled.
        for (int i = 0; i < _stars.Count; i++) _stars[i].SelectSpriteByIndex(i < _inspectedHero.StarRank ? 1 : 0, false, false);

        var (now, next) = (HeroStats.Of(_inspectedHero, HeroRarity), HeroStats.Of(OneStepOn(_inspectedHero), HeroRarity));
        // Gains appear only for an owned hero who still has a level or a star ahead.
        bool grows = _inspectViewMode == InspectModalViewMode.Owned && !IsAtTheTop;
        _levelStatItem.Setup(_inspectedHero.Level);
        Fill(_powerStatItem, now.Power, next.Power);
        Fill(_healthStatItem, now.Health, next.Health);
        Fill(_dpsStatItem, now.Dps, next.Dps);
        Fill(_armorStatItem, now.Armor, next.Armor);

        SetupSkills();

        void Fill(HeroStatItem item, float value, float then)
        {
            item.Setup(value);
            // Rounds both values before subtracting: 10.4 and 11.6 give 12 - 10 = +2, where
            // rounding the difference of 1.2 would give 1. A 0 clears the preview.
            item.ShowNext(grows ? (int)MathF.Round(then) - (int)MathF.Round(value) : 0);
        }
    }

    /// No level is left below the next star.
    private bool NeedsStar => Rules?.IsMaxHeroLevel(_inspectedHero.Level, _inspectedHero.StarRank) == true;
    /// <summary>
    /// False without rules, because a missing answer does not equal true.
    /// </summary>
    private bool IsAtTheTop => NeedsStar && Rules?.IsHeroMaxStarRank(_inspectedHero.StarRank) == true;

    /// With the next level, or with the star that comes before it.
    private Hero OneStepOn(Hero hero)
    {
        // Works on a clone so that the preview never raises the inspected hero himself. NeedsStar
        // looks at _inspectedHero and not at the argument, so only that hero may be passed.
        var next = hero.Clone();
        if (NeedsStar) next.StarRank++;
        else next.Level++;
        return next;
    }

    /// <summary>
    /// The arrows depend on the neighbours in the list alone and are set even when the definition
    /// or the rules are missing; the rest needs both.
    /// </summary>
    private void SetupButtons()
    {
        (_previousHeroButton.Object.ActiveSelf, _nextHeroButton.Object.ActiveSelf) = (_heroSetupNode?.Previous is not null, _heroSetupNode?.Next is not null);
        if (_inspectedHeroWorldDef is null || Rules is not { } rules) return;

        int cards = CardsOwned, needed = rules.GetCardsRequiredForUnlocking(HeroRarity);
        _unlockPriceUI.SetNonLocalizedText(CardsText(cards, needed));
        _unlockText.SetLocalizationReference(LocalizationEntries.UI_COLLECT_CARDS_TO_UNLOCK_HERO, needed, NameOfHero);
        // 3 of 10 cards give 0.3; the cast prevents an integer division. A need of 0 counts as
        // full and avoids dividing by zero.
        _unlockProgress.Value = needed > 0 ? (float)cards / needed : 1;
        // Either the join button shows, or the text and progress bar that say what is missing.
        bool canJoin = _inspectViewMode == InspectModalViewMode.NotOwned && cards >= needed;
        (_unlockButton.Object.ActiveSelf, _unlockText.Object.ActiveSelf, _unlockProgress.Object.ActiveSelf) = (canJoin, !canJoin, !canJoin);

        // Level and star are filled for every hero, also for one at star rank 0, for whom the
        // unlock part is shown instead.
        SetupLevelUp(rules);
        SetupEvolve(rules, cards);
        (_unlockRoot.ActiveSelf, _regularRoot.ActiveSelf) = (_inspectedHero.StarRank == 0, _inspectedHero.StarRank != 0);
    }

    private void SetupLevelUp(MetaGameTools rules)
    {
        _levelUpPrice = rules.GetHeroLevelUpPrice(_inspectedHero.Level, HeroRarity);
        // Two ways to have nothing to buy: the star rank allows no further level, or the rules
        // name no price.
        bool isMax = NeedsStar || _levelUpPrice is null;
        ShowPrice(_levelUpButton, _levelUpPriceUI, isMax ? null : GameCurrencyCostString(_levelUpPrice!), _maxLevel);
        ShowPrize(_levelUpPrizeUI, isMax ? null : Rozaru.Heroes.Get()?.GetHeroLevelUpPrize(_inspectedHero.Id));
        // The test for isMax comes before CanAfford, so a missing price is never asked about.
        // Without a currency service the button is dimmed.
        _levelUpButton.SetDimmedInactive(_inspectViewMode != InspectModalViewMode.Owned || isMax || Rozaru.Currency.Get()?.CanAfford(_levelUpPrice) != true);
    }

    private void SetupEvolve(MetaGameTools rules, int cards)
    {
        // The cost is that of the rank to be reached: a hero at rank 2 asks for 3. Null at the
        // highest rank, which turns the price into the text for the maximum and hides prize and
        // bar.
        var cost = rules.IsHeroMaxStarRank(_inspectedHero.StarRank) ? null : rules.GetEvolveCost(_inspectedHero.StarRank + 1, HeroRarity);
        bool canEvolve = _inspectViewMode == InspectModalViewMode.Owned && rules.CanAffordEvolveHero(_inspectedHero.Id)
            && !rules.IsOwnedHeroMaxStarRank(_inspectedHero.Id);
        ShowPrice(_evolveButton, _evolvePriceUI, cost is null ? null : GameCurrencyCostString(cost.Price) + CardsText(cards, cost.CardsRequired), _maxRank);
        ShowPrize(_evolvePrizeUI, cost is null ? null : Rozaru.Heroes.Get()?.GetHeroEvolvePrizeData(HeroRarity, _inspectedHero.StarRank + 1));
        _evolveProgress.Object.ActiveSelf = cost is not null;
        // The bar takes its required cards from the cost, so it is set up only when there is one.
        // Its checks ask the rules again whenever they are called.
        if (cost is not null)
            _evolveProgress.Setup(new BarConfig
            {
                CardsOwned = cards, CardsRequired = cost.CardsRequired, Amount = -1, StarLevel = _inspectedHero.StarRank, CardType = CardType.Unknown,
                LevelUpArrowMode = CardLayoutOption.ELevelUpArrowMode.OnlyWhenUpdateIsAvailable,
                CanLevelUp = () => rules.CanAffordEvolveHero(_inspectedHero.Id), CanEvolveCard = () => rules.CanAffordEvolveHero(_inspectedHero.Id),
                IsMaxLevel = () => false, IsMaxStarRank = () => rules.IsOwnedHeroMaxStarRank(_inspectedHero.Id),
            });
        _evolveButton.SetDimmedInactive(!canEvolve);
        // Rewinding matters when the page moves from a hero who can evolve to one who cannot, as
        // the animation is the same object.
        if (canEvolve) _evolveAnim.Play();
        else _evolveAnim.Rewind();
    }

    /// <summary>
    /// A null price means that nothing is left to buy: the label then shows `whenNone` in capitals.
    /// </summary>
    private static void ShowPrice(ButtonBase button, LocalizedTextLabel label, string? price, LocalizedKey whenNone)
    {
        button.Price = price;
        label.SetNonLocalizedText(price ?? whenNone.GetLocalizedStringUpper());
    }

    private static void ShowPrize(LocalizedTextLabel label, Prize? prize)
    {
        // Switches the label's parent, so that whatever surrounds the text goes with it.
        label.Transform.Parent!.Object.ActiveSelf = prize is not null;
        if (prize is not null) label.SetNonLocalizedText(Rozaru.Currency.Get()?.GameCurrencyPrizeString(prize) ?? "");
    }

    private static string CardsText(int owned, int required)
    {
        string text = string.Format(System.Globalization.CultureInfo.InvariantCulture, CardsFormat, owned, required);
        // Coloured only while cards are missing: 9/10 is marked, 10/10 is not.
        return owned < required ? TextTools.Color(text, CurrencyService.CANT_AFFORD_COLOR) : text;
    }

    private static string GameCurrencyCostString(GameCurrencyPrice? price) => Rozaru.Currency.Get()?.GameCurrencyCostString(price, true, false) ?? "";

    /// <summary>
    /// Gets the name through a temporary asset that holds only the id, so it needs no lookup in
    /// NewCharacterAssets.
    /// </summary>
    private string NameOfHero => new CharacterAsset { typeId = _inspectedHero.Id }.LocalizedName.GetLocalizedString();
}
