using Engine.Ui;
using Game.Backend;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// A card that flies out of a chest and shows itself part by part. A new one is turned over first.
public class CardFromChest : CardBasic
{
    public static readonly float SHOW_CARD_DELAY = 0.1f;      // seconds that each step of a flying card waits

    private const float FlightTime = 0.35f, NewFlightTime = 0.75f, Pop = 0.3f, CaptionTime = 0.45f, BlinkTime = 0.45f;      // seconds
    private const float BlinkAlpha = 0.2f;

    [Authored] private SparkTrail? _effectRootVfx;
    [Authored] private NewCardSequence? _newCardSequence;
    [Authored] private LocalizedTextLabel? _newCardText, _newCardUnlockedText, _wayText;
    [Authored] private CanvasGroup? _cardRootCanvasGroup, _progressPanelCanvasGroup;
    [Authored] private ImageHost[] _starHosts = [];           // an empty star and a full one

    private static readonly Proto.InventoryTransaction.InventoryTransactionType[] _modifierIncludeIn =
        [Proto.InventoryTransaction.InventoryTransactionType.InsideOfChest];

    private CharacterTypeId? _joins;                          // not introduced yet
    private BoostBadge? _boostBadge;
    private Tween? _blinkingStar;
    private List<Vector3>? _cardPath;                         // as seen from where it lies
    private Vector3 _cardEndPosition;

    private HeroCardSetup? Hero => CardSetup as HeroCardSetup;

    /// Of somebody who doesn't join yet.
    private bool IsFirstCard => Hero is { IsItNewCard: true, StarRank: 0 } hero && hero.Amount < hero.CardsRequired;

    private protected Transform Root => _cardRoot!.Transform;

    public override void Setup(CardSetup card, params CardLayoutOption[]? options)
    {
        base.Setup(card, options);
        _newCardText?.SetLocalizationReference(card.CardType == CardType.Hero
            ? LocalizationEntries.UI_NEW_HERO_FOUND : LocalizationEntries.UI_NEW_SPELL_FOUND);
        if (IsFirstCard)
            _wayText?.SetLocalizationReference(LocalizationEntries.UI_COLLECT_CARDS_TO_UNLOCK_HERO,
                card.CardsRequired - Math.Max(card.CardsOwned, card.Amount), card.LocalizedName?.GetLocalizedString() ?? "");
        if (card.CardType is CardType.PlayerIcon or CardType.PlayerIconFrame && _rarityText is { } use)
        {
            (use.Object.ActiveSelf, use.Color) = (true, Color.White);
            use.SetLocalizationReference(LocalizationEntries.UI_FOR_YOUR_PROFILE);
        }
        _newCardUnlockedText?.SetLocalizationReference(LocalizationEntries.UI_NEW_HERO_COLLECTED);
        for (int i = 0; i < _starHosts.Length; i++)
        {
            _starHosts[i].Object.ActiveSelf = Hero is not null;
            _starHosts[i].SelectSpriteByIndex(Hero is { IsItNewUnlock: false } hero && i < hero.StarRank ? 1 : 0, false, false);
        }
        if (Hero is { IsItNewUnlock: false }) ShowNextStar();
        if (_levelText is not null) _levelText.Object.ActiveSelf = Hero is null;
    }

    /// The star that his cards are enough for blinks.
    private void ShowNextStar()
    {
        _blinkingStar?.Kill();
        if (Hero is not { CardsRequired: > 0 } hero || !hero.CanEvolveCard() || hero.IsMaxStarRank() || hero.StarRank >= _starHosts.Length) return;
        var star = _starHosts[hero.StarRank];
        star.SelectSpriteByIndex(1, false, false);
        _blinkingStar = star.Image.FadeTo(BlinkAlpha, BlinkTime).SetLoops(-1, TweenLoop.BackAndForth);
    }

    /// Says why there is more gold than usual, or more gems: in chests, for what is sold or comes as it was announced stays as it is.
    public void SetupBoost()
    {
        ModifierType? type = CardSetup.CardType != CardType.GameCurrency ? null
            : CardSetup.GameCurrencyType == InventoryExtension.GameCurrencyEnumIdGold ? ModifierType.GoldMultiplier
            : CardSetup.GameCurrencyType == InventoryExtension.GameCurrencyEnumIdGems ? ModifierType.GemsMultiplier : null;
        var modifier = type is { } kind ? Rozaru.Player.Get()?.MetaGame?.GetActiveModifierByType(kind, _modifierIncludeIn) : null;
        if (modifier is not null && _boostBadge is null)
        {
            _boostBadge = BoostBadge.Create(Root);
            _boostBadge.Rect.Center(new Vector2(0.5f, 1), new Vector2(0, 4), _boostBadge.Rect.Size);
        }
        _boostBadge?.Setup(modifier);
    }

    /// Into the hidden state that it comes from, or the one that it ends in.
    public virtual void PrepareCardToShow(bool hide)
    {
        float shown = hide ? 0 : 1;
        if (_canvasGroup is { } whole) whole.Alpha = 1;
        Tweens.Kill(Root);
        Root.LocalScale = Vector3.One * shown;
        if (_cardRootCanvasGroup is { } root) root.Alpha = shown;
        if (_cardNameText is { } name) name.Alpha = shown;
        if (_rarityText is { } rarity) rarity.Alpha = shown;
        if (_progressPanelCanvasGroup is { } bar) bar.Alpha = shown;
        if (hide)
        {
            if (_newCardText is { } found) found.Alpha = 0;
            if (_newCardUnlockedText is { } unlocked) unlocked.Alpha = 0;
            if (_wayText is { } way) way.Alpha = 0;
        }
        else if (_cardPath is not null) Root.Position = _cardEndPosition;
        _boostBadge?.Show(!hide, false);
        _effectRootVfx?.Stop();
    }

    protected float GetTimeWithDelay(float time) => _cardPath is null ? time : time + SHOW_CARD_DELAY;

    /// Without waypoints it shows where it lies. `isLate`: all of it waits, not only the flight.
    private protected void StartShowing(Vector3 startPosition, List<Vector3> waypoints, float flightTime, Ease ease, bool isLate)
    {
        Object.ActiveSelf = true;
        PrepareCardToShow(true);
        _isCardVisible = false;
        _cardEndPosition = Root.Position;
        _cardPath = null;
        _showSeq?.Kill();
        var sequence = Tweens.Sequence();
        _showSeq = sequence;
        sequence.SetTarget(this);
        if (waypoints.Count == 0) return;

        Root.Position = startPosition;
        _cardPath = [.. waypoints.Append(_cardEndPosition).Select(place => Root.Parent!.PointToLocal(place))];
        List<Vector3> way = [Root.LocalPosition, .. _cardPath];
        float start = isLate ? 0 : SHOW_CARD_DELAY;
        if (isLate) sequence.SetDelay(SHOW_CARD_DELAY);
        sequence.InsertCall(start, () => _effectRootVfx?.Fly(way, flightTime, ease));
        sequence.Insert(start, Root.FollowPath(_cardPath, flightTime).SetEase(ease));
    }

    private protected void PopUp() => Show(0.25f, () => _cardRootCanvasGroup?.TolvenarkTweenShowOutBack(Pop));

    private protected void Show(float at, Action show) => _showSeq!.InsertCall(GetTimeWithDelay(at), show);

    public virtual void ShowCard(Vector3 startPosition, List<Vector3> waypoints)
    {
        if (CardSetup.IsItNewCard && _newCardSequence is not null)
        {
            ShowNewCard(startPosition, waypoints);
            return;
        }
        SetVisibleNewCard(false);
        StartShowing(startPosition, waypoints, FlightTime, Ease.OutQuad, isLate: true);
        PrepareBar();
        PopUp();
        Show(0.25f, () => _boostBadge?.Show(true, true));
        ShowTexts(0.45f);
        EndShowing(1.1f);
    }

    private void ShowNewCard(Vector3 startPosition, List<Vector3> waypoints)
    {
        SetVisibleNewCard(true);
        _newCardSequence!.Reset(false);
        StartShowing(startPosition, waypoints, NewFlightTime, Ease.Linear, isLate: false);
        PrepareBar();
        Show(0, () =>
        {
            Root.LocalRotation = Quaternion.Euler(0, 0, 25);
            _cardRootCanvasGroup?.FadeTo(1, 0.3f);
            Root.ScaleTo(1, 0.5f).SetEase(Ease.Linear);
            Root.TurnTo(Quaternion.Identity, 0.25f).SetDelay(0.1f);
        });
        Show(0.1125f, _newCardSequence.PlaySequence);
        Show(0.25f, () => _newCardText?.TolvenarkTweenShowOutBack(CaptionTime));
        Show(2.95f, () => _newCardText?.TolvenarkTweenHideInBack(Pop, 1));
        ShowTexts(3.15f);
        if (IsFirstCard) Show(3.6f, () => _wayText?.TolvenarkTweenShowOutBack(Pop));
        EndShowing(4.05f);
    }

    private void ShowTexts(float at)
    {
        Show(at, () => _cardNameText?.TolvenarkTweenShowOutBack(Pop));
        Show(at + 0.05f, () => _rarityText?.TolvenarkTweenShowOutBack(Pop));
        Show(at + 0.1f, () => _progressPanelCanvasGroup?.TolvenarkTweenShowOutBack(Pop));
        Show(at + 0.5f, () => _progressOfCardBar?.TriggerCardsToAddAnimation(-1));
    }

    private void EndShowing(float at) => Show(at + AddAutoUnlockSequence(at), () => _isCardVisible = true);

    /// Cards that bring the hero along count from what was needed.
    private void PrepareBar()
    {
        if (Hero is not { IsItNewUnlock: true } hero || _progressOfCardBar is not { } bar) return;
        int needed = hero.CardsRequiredUnlock;
        bar.Setup(new LevelOfCardBar.BarConfig(this, hero) { CardsOwned = hero.CardsOwned + needed, CardsRequired = needed, StarLevel = 0 });
    }

    /// Answers how long it takes.
    public float AddAutoUnlockSequence(float offset)
    {
        if (_showSeq is null || Hero is not { IsItNewUnlock: true } hero) return 0;
        var bar = _progressOfCardBar;
        Show(offset + 1, () =>
        {
            bar?.SetInfoText(LocalizationEntries.EMPTY);
            bar?.SetShowingNewUnlocking(true);
            bar?.TriggerCardsToAddAnimation(hero.CardsOwned + hero.CardsRequiredUnlock, hero.CardsOwned, 0.3f);
        });
        Show(offset + 1.35f, () =>
        {
            if (_starHosts.Length > 0) _starHosts[0].SelectSpriteByIndex(1, false, false);
            bar?.SetShowingNewUnlocking(false);
            bar?.Setup(new LevelOfCardBar.BarConfig(this, hero) { Amount = hero.CardsOwned, StarLevel = hero.StarRank, IsNew = false });
            bar?.SetCardsText($"{hero.CardsOwned} / {hero.CardsRequired}");
        });
        Show(offset + 1.45f, () => _newCardUnlockedText?.TolvenarkTweenShowOutBack(CaptionTime));
        _joins = hero.HeroId;
        Show(offset + 1.7f, Introduce);
        Show(offset + 2.1f, () => _newCardUnlockedText?.TolvenarkTweenHideInBack(Pop, 1));
        if (hero.CardsOwned > 0) Show(offset + 2.4f, () => bar?.TriggerCardProgressBarAnimation(0, hero.CardsOwned, 0.2f));
        if (hero.CardsOwned > 0) Show(offset + 2.6f, ShowNextStar);
        ConsumeMark(hero.HeroId);
        return hero.CardsOwned > 0 ? 2.7f : 2.4f;
    }

    /// Also who is hurried past.
    private void Introduce()
    {
        if (_joins is not { } hero) return;
        _joins = null;
        HeroJoinsModal.Open().Setup(hero);
    }

    private static void ConsumeMark(CharacterTypeId hero)
    {
        if (Rozaru.Player.Get() is { } player && player.Inventory.NewItems?.HeroesAutoUnlocked.Contains(hero) == true)
            player.MetaGame?.ConsumeNewItems(new Proto.Player.NewItems { HeroesAutoUnlocked = { hero } });
    }

    public void SetVisibleNewCard(bool visible) => _newCardSequence?.Setup(visible, CardSetup);

    /// What is cut short ends as it would have.
    public void HideCard(bool animated)
    {
        _showSeq?.Kill();
        Introduce();
        if (!animated || !Object.ActiveSelf)
        {
            Object.ActiveSelf = false;
            return;
        }
        PrepareCardToShow(false);
        _newCardSequence?.Setup(false, CardSetup);
        _progressOfCardBar?.FinishCardsToAddAnimation();
        _canvasGroup?.FadeTo(0, 0.25f).SetDelay(0.2f).SetTarget(this).OnEnd(() => Object.ActiveSelf = false);
    }
}
