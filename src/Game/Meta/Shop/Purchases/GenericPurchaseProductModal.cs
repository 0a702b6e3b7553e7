using Game.Backend;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;
using Price = Proto.ShopProductV2.PriceOneofCase;

namespace Game.Meta;

/// One product, its price, and whether the player has it already.
[Dialog("Shop/GenericPurchaseProductModal", TapOutsideToClose = true)]
public sealed partial class GenericPurchaseProductModal : Modal
{
    private CardBasic _productCard = null!;
    private ScalingButton _purchaseButton = null!, _cardButton = null!;
    private LocalizedTextLabel _purchaseButtonText = null!, _titleText = null!, _incentiveText = null!, _detailsText = null!;

    private ShopProductV2 _shopProduct = new();
    private Action? _onPurchaseSuccessCallback;
    private ProductIapAnalytics? _iapAnalytics;

    public static GenericPurchaseProductModal Open() => UIModalService.Open<GenericPurchaseProductModal>();

    public void SetOnPurchaseSuccessCallback(Action? callback) => _onPurchaseSuccessCallback = callback;
    public void SetIapAnalytics(ProductIapAnalytics analytics) => _iapAnalytics = analytics;
    public void Setup(ShopProductV2 productObject)
    {
        _shopProduct = productObject;
        var cards = new List<CardSetup>();
        CardUtils.GenerateCardsFromPrize(productObject.GetGoods(), GlobalAssets.Instance.CardSpriteSettings, cards);
        if (cards.Count == 0) CardUtils.GenerateCardsFromChestContents(productObject.ChestContent, GlobalAssets.Instance.CardSpriteSettings, cards);
        _productCard.Object.ActiveSelf = cards.Count > 0;
        if (cards.Count > 0) _productCard.Setup(cards[0], CardUtils.GetDefaultCardLayoutOption(cards[0].CardType));
        if (cards is [{ CardType: CardType.HeroSkin }]) StandOnEdge();
        productObject.SetProductPriceToText(_purchaseButtonText);
        _purchaseButton.SetDimmed(!productObject.CanPlayerAfford());
        _purchaseButton.OnClick.RemoveAllListeners();
        _purchaseButton.OnClick.AddListener(OnPurchasePressed);
        _frame.ShowBalance(productObject);
        if (productObject.Title.Length > 0) _titleText.SetLocalizationReference(LocalizationGlobals.GetLocalizedKey(productObject));
        else if (cards.FirstOrDefault()?.LocalizedName is { } name) _titleText.SetLocalizationReference(name);

        _incentiveText.SetLocalizationReference(LocalizationEntries.EMPTY);
        _cardButton.Interactable = false;
        _detailsText.Object.ActiveSelf = false;
        ShowOtherCards(cards);
        if (cards is [var only]) ShowWhatIsOwned(only);
    }

    /// Gold and cards may have gone into a level meanwhile.
    private void ShowAnew()
    {
        if (this.Exists() && !IsClosing) Setup(_shopProduct);
    }

    private void ShowWhatIsOwned(CardSetup card)
    {
        var inventory = Rozaru.Player.Get()?.Inventory;
        if (card is SpellCardSetup spell)
        {
            if (inventory?.FindSpell(spell.SpellId) is { } owned)
                _incentiveText.SetLocalizationReference(LocalizationEntries.UI_CURRENTLY_OWNED, owned.CardsOwned);
            else _incentiveText.SetLocalizationReference(LocalizationEntries.UI_NEW_SPELL);
        }
        else if (card is HeroCardSetup hero)
        {
            var stack = inventory?.FindHeroCards(hero.HeroId);
            if (stack is not null || inventory?.FindHero(hero.HeroId) is not null)
                _incentiveText.SetLocalizationReference(LocalizationEntries.UI_CURRENTLY_OWNED, stack?.CardsOwned ?? 0);
            else _incentiveText.SetLocalizationReference(LocalizationEntries.UI_NEW_HERO);
        }
        else
        {
            if (ShopLook.ForWhom(_shopProduct.GetGoods(), warns: true) is { } wearer) _incentiveText.SetLocalizationReference(wearer);
            return;
        }
        _cardButton.Interactable = true;
        _cardButton.OnClick.RemoveAllListeners();
        _cardButton.OnClick.AddListener(() =>
        {
            if (card.OpenInspectModalInExamineMode() is { } page) page.OnClosedCallback += ShowAnew;
        });
        _detailsText.Object.ActiveSelf = true;
    }

    public void OnPurchasePressed()
    {
        var rules = Rozaru.Player.Get()?.MetaGame;
        if (!_shopProduct.CanPlayerAfford()) HandlePurchase();
        else if (rules?.DoesPlayerAlreadyOwnCosmetics(_shopProduct) == true)
            AskFirst(LocalizationEntries.UI_WARN_PURCHASE_DUPLICATE_COSMETIC_TITLE, LocalizationEntries.UI_WARN_PURCHASE_DUPLICATE_COSMETIC_DESC);
        else if (rules?.DoesPlayerAlreadyOwnHeroOrSpellAtMaxLevel(_shopProduct) == true)
            AskFirst(LocalizationEntries.UI_WARN_PURCHASE_MAX_LEVEL_TITLE, LocalizationEntries.UI_WARN_PURCHASE_MAX_LEVEL_DESC);
        else HandlePurchase();
    }

    private void AskFirst(LocalizedKey title, LocalizedKey message) => MessageBoxSmallModal.Open().SetLocalizedTitle(title).SetLocalizedMessage(message)
        .SetLocalizedButtonText(LocalizationEntries.UI_PURCHASE).SetClickHandler(HandlePurchase).SetLocalizedButton2Text(LocalizationEntries.UI_CANCEL);

    private void HandlePurchase()
    {
        if (_shopProduct.PriceCase != Price.CatalogTag)
        {
            ShopPurchase.Start(this, _shopProduct, _onPurchaseSuccessCallback);
            return;
        }
        if (Shell.Instance is not { GameActions: var actions } || IsClosing) return;
        GlobalAudioHandler.Instance?.PlayPurchaseSound(_shopProduct.PriceCase);
        actions.Queue(new OrrishIapGameAction(_shopProduct, _iapAnalytics?.IapClientContext));
        actions.Start(true);
        Close();
    }
}
