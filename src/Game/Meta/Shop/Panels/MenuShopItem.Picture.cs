/*
 * Draws what a product looks like on its place: effect, picture, greying, banner and bonus. Setup
 * calls ShowVisuals, which calls ShowPicture, and that ends in ShowCardFrame to fit the layout to
 * the goods. ShowBonus is a separate step of Setup. Effect and bonus arrive after an asynchronous
 * load, so each is cleared before the next is asked for.
 */
using Engine.Ui;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Proto;
using BannerType = Proto.ShopProductV2Presentation.Types.BannerType;

namespace Game.Meta;

/// What is seen of a product on its place.
public sealed partial class MenuShopItem
{
    /// <summary>
    /// One material for all places; changing it would change every greyed image.
    /// </summary>
    private static readonly Material _greyOutMaterial = new("Grey");

    private void ShowVisuals(ShopProductV2 product)
    {
        // Comes before ShowPicture, which may switch the image off again.
        _productImage.Enabled = true;
        _currentEffect?.Destroy();
        _currentEffect = null;
        if (product.Presentation?.ParticleEffect is { } effect && !string.IsNullOrWhiteSpace(effect)) LoadEffect(effect);
        if (Goods is { } goods) ShowPicture(goods);
        // Null gives an image its usual material back. ShowCost runs after this and removes the
        // grey again, except for a daily product that cannot be bought.
        foreach (var image in _imagesToGray) image.Material = product.CanPurchase ? null : _greyOutMaterial;
        // A banner without text counts as no banner, whatever its type.
        ShowBanner(product.Presentation is { BannerText.Length: > 0 } shown ? shown.BannerType : BannerType.BannerNone, product.Presentation?.BannerText ?? "");
    }

    private void LoadEffect(string address)
    {
        var load = Engine.Assets.Load<Template>(address);
        load.Completed += _ =>
        {
            // The place may be destroyed before the load ends, so it is checked before anything is
            // added to it. The load is released in either case.
            if (load.Result is null)
                ErrorBroker.SilentClientError(ErrorBroker.ClientErrorCode.ResourceError, $"Unable to load ui effect {address}", load.Error);
            else if (this.Exists()) _currentEffect = load.Result.Instantiate(Transform);
            load.Release();
        };
    }

    /// <summary>
    /// The first kind of prize found decides the picture, in the order below; further kinds in the
    /// same product are not drawn. A branch yields a ready sprite or an address to load. Rarity is
    /// set for heroes and hero skins alone, and without it ShowCardFrame hides the frame.
    /// </summary>
    private void ShowPicture(Prize goods)
    {
        (Rarity? rarity, Sprite? card) = (null, null);
        string? address = null;
        if (goods.ChestPrizes.FirstOrDefault() is { } chest) address = Globals.GetChestSpriteAddressById(chest.Id);
        else if (goods.HeroCards.FirstOrDefault() is { } hero)
            (rarity, card) = (World.GetHeroDef(hero.Id)?.Rarity, NewCharacterAssets.Instance?.GetCharacterAsset(hero.Id, true)?.Portrait);
        else if (goods.SpellCards.FirstOrDefault() is { } spell) card = NewCharacterAssets.Instance?.GetSpellAsset(spell.TypeId)?.cardFront;
        else if (goods.GameCurrencies.Count + goods.GameCurrencyMultiples.Count > 0)
        {
            // Index 0 exists when there is no plain currency: the sum is above 0, so there must be
            // a multiple.
            CurrencyEnum currency = goods.GameCurrencies.FirstOrDefault()?.CurrencyEnumId ?? goods.GameCurrencyMultiples[0].CurrencyEnumId;
            // The picture given to Create goes before the currency's own.
            address = _heapPicture ?? Rozaru.Currency.Get()?.GetGameCurrencyDef(currency)?.DisplayedSprite?.Address;
            _productImage.Enabled = currency.IsValid;
        }
        else if (goods.ElementalTokens.FirstOrDefault() is { } token) address = Globals.GetElementSpriteAddressByType(token.ElementalType, token.TokenType);
        else if (ShopLook.CardOf(goods) is { } other)
            (rarity, card, address) = (other.CardType == CardType.HeroSkin ? other.FrameRarity : null, other.IconAsSprite, other.IconAsAddress);
        else (_productImage.Enabled, _spinnerImage.Enabled) = (false, true);

        // A ready sprite needs no load, so the address is used only without one.
        if (card is not null) _productImage.Sprite = card;
        else if (address is { Length: > 0 }) Shell.Instance?.LoadSpriteFromAddress(_productImage, address);
        ShowCardFrame(rarity);
    }

    /// <summary>
    /// At most one of the three is visible, as each compares the type with its own. BannerNone
    /// hides them all.
    /// </summary>
    private void ShowBanner(BannerType type, string text)
    {
        Show(_redBanner, BannerType.BannerRed);
        Show(_blueBanner, BannerType.BannerBlue);
        Show(_yellowBanner, BannerType.BannerYellow);

        void Show((Image Image, LocalizedTextLabel Text) banner, BannerType own)
        {
            banner.Image.Object.ActiveSelf = type == own;
            if (type == own) banner.Text.SetLocalizationReference(LocalizedKey.FromFullId(text, LocalizationEntries.LOC_METAGAME_TEXTS));
        }
    }

    /// What comes with the purchase for a while.
    private void ShowBonus(ShopProductV2 product)
    {
        // Cancelled before the old badges are destroyed, so that a late one cannot join the new
        // product's.
        _productBonusAsyncOpFlags?.Cancel();
        foreach (var old in _productBonusAnchor.Children.ToList()) old.Object.Destroy();
        if (product.ProductBonus is not { } bonus || Globals.GetProductBonusTemplateAddress(bonus) is not { } address) return;
        _productBonusAsyncOpFlags = AssetAddressTools.LoadAndInstantiateTemplateAsync<ProductBonusUi>(address, _productBonusAnchor,
            badge => badge?.Create(bonus, _productBonusAnchor, bonus.PackUiTrs));
    }
}
