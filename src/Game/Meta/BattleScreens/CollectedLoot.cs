using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// What a battle brought, as cards that fly to the counters.
public sealed class CollectedLoot : Component
{
    private const string CardAddress = "Cards/LootCard";

    [Authored] private CardSpriteSettings? _cardSpriteSettings;
    [Authored] private UiRect? _lootAreaRoot;
    [Authored] private Template? _lootAreaCardTemplate;

    private readonly List<CardBasic> _lootCards = [];
    private readonly List<(UiRect From, CardSetup Thing)> _gifts = [];
    private CardSpriteSettings? _usedCardSpriteSettings;
    private bool _isOwned;

    /// Another look for its cards.
    internal void Configure(Template card) => _lootAreaCardTemplate = card;

    /// Until they are collected, the counters show what the player had before. `isOwned`: not where a battle was only tried.
    public void Setup(IList<GameCurrencyStack> netCurrencyGained, CardSpriteSettings? cardSpriteSettingsOverride, bool isOwned = true)
    {
        _isOwned = isOwned;
        foreach (var card in _lootCards) card.Object.Destroy();
        _lootCards.Clear();
        _usedCardSpriteSettings = cardSpriteSettingsOverride ?? _cardSpriteSettings;
        _lootAreaCardTemplate ??= Engine.Assets.LoadNow<Template>(CardAddress).Result;
        foreach (var stack in netCurrencyGained.OrderBy(stack => stack.CurrencyEnumId))      // the same everywhere
        {
            var card = _lootAreaCardTemplate!.Instantiate<CardBasic>(_lootAreaRoot ?? Rect);
            Show(card, stack.CurrencyEnumId, stack.Count);
            _lootCards.Add(card);
            HoldBack(stack.CurrencyEnumId);
        }
    }

    /// What lies elsewhere on the screen, and flies with the rest.
    internal void Add(UiRect from, CardSetup gift)
    {
        _gifts.Add((from, gift));
        HoldBack(gift.GameCurrencyType);
    }

    private void HoldBack(CurrencyEnum currency)
    {
        if (_isOwned) CounterOf(currency)?.HoldBack(Waiting.Where(thing => thing.GameCurrencyType == currency).Sum(thing => thing.Amount));
    }

    private IEnumerable<CardSetup> Waiting => _lootCards.Select(card => card.CardSetup).Concat(_gifts.Select(gift => gift.Thing));

    private void Show(CardBasic card, CurrencyEnum currency, int amount) =>
        card.Setup(CurrencyCardModel.Create(amount, currency, _usedCardSpriteSettings?.GetCurrencyConfig(currency), CardSetup.FormatType.Plus,
            CardSetup.NotSet), CardLayoutOption.ShowCardName(false));

    private static UIGameCurrency? CounterOf(CurrencyEnum currency) => Rozaru.TopBar.Get()?.GetGameCurrencyUI(currency);

    public void CollectLoot()
    {
        foreach (var card in _lootCards) CardUtils.FlyToCounter(card.Rect, card.CardSetup.GameCurrencyType, card.CardSetup.Amount);
        foreach (var (from, gift) in _gifts) CardUtils.FlyToCounter(from, gift.GameCurrencyType, gift.Amount);
        HideLoot();
    }

    /// The other cards stay where they are.
    public void HideLoot()
    {
        foreach (var card in _lootCards) card.Object.GetOrAdd<CanvasGroup>().Alpha = 0;
    }

    public void AddExtraLoot(IList<GameCurrencyStack> currencies)
    {
        foreach (var card in _lootCards)
            foreach (var stack in currencies.Where(stack => card.CardSetup.GameCurrencyType == (CurrencyEnum)stack.CurrencyEnumId))
            {
                Show(card, stack.CurrencyEnumId, card.CardSetup.Amount + stack.Count);
                HoldBack(card.CardSetup.GameCurrencyType);
                ShowAddToast(card.Rect, stack.Count);
            }
    }

    public void ShowAddToast(UiRect rect, int value) =>
        TolvenarkFloatingTextManager.Instance?.ShowText("hero_levelup_upgrade", rect.PointToWorld(rect.Area.Center), $"+{value}");

    protected override void OnDestroyed()
    {
        foreach (var thing in Waiting) CounterOf(thing.GameCurrencyType)?.HoldBack(0);
    }
}
