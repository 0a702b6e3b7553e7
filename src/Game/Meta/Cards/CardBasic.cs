/*
 * Fills a card template from a CardSetup. Setup is the way in: it stores the card, applies the
 * options, then writes name, picture, levels, progress, rarity, badge, signs and amount, while the
 * steps skip optional parts that the template lacks. They share _cardSetup and the option fields,
 * so a card must be set before a single step is called from outside. The order inside Setup
 * matters, because later steps read what earlier ones left in fields and labels.
 */
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;
using static Game.Meta.CardLayoutOption;

namespace Game.Meta;

/// Shows one card. Its templates have the parts that they want; what is missing is left out.
public partial class CardBasic : Component
{
    // Authored
    [Authored] private protected CanvasGroup? _canvasGroup;
    [Authored] private protected UIGenericButton? _button;
    [Authored] private protected ImageHost[] _rarityFrames = [];                // a picture for each rarity
    [Authored] private protected ImageHost? _elementIcon, _elemenatGlowImage;   // one for each element but neutral, and for each rarity
    [Authored] private protected SceneObject? _cardRoot, _newCardSign;
    [Authored] private protected TolvenarkBadge? _notificationBadge;
    [Authored] private protected Image? _cardImage, _rarityGlow, _roleImage;
    [Authored] private protected UiRect? _cardScaleRoot, _cardArrangementImageRoot, _cardArrangementBaseRoot, _cardArrangementCounterRoot;
    [Authored] private protected LocalizedTextLabel? _cardAmountText, _cardNameText, _rarityText, _levelText, _levelBoostText;
    [Authored] private protected SceneObject? _playerIconRoot, _portraitRoot;
    [Authored] private protected Image? _playerIconImage, _portraitImage;
    [Authored] private protected SceneObject? _levelBoostBannerParent;
    [Authored] private protected UiRect? _levelHeroBoostBannerParent, _levelSpellBoostBannerParent;
    [Authored] private protected LevelOfCardBar? _progressOfCardBar;
    [Authored] private protected Label? _manaCostText;
    [Authored] private protected SceneObject[] _stars = [];

    /// <summary>
    /// Null until the first Setup and again after Forget; the steps of Setup read it without a
    /// check.
    /// </summary>
    private CardSetup _cardSetup = null!;
    /// <summary>
    /// Filled by the Setup that takes a node and cleared by Forget.
    /// </summary>
    private LinkedListNode<CardSetup>? _cardSetupNode;
    private Image? _imageToModify;
    /// <summary>
    /// The layout from before CenterImage first stretched the picture; null as long as that hasn't
    /// happened.
    /// </summary>
    private RectTransformData? _originalImageRectData;
    private Action<CardBasic>? _onClickCallback, _onHoldCallback;
    private protected bool _isCardVisible;
    private protected Sequence? _showSeq;

    // Options
    private CardLayoutOption[]? _layoutOptions;
    private bool _showCardName = true, _showAmount = true, _showMaxLevel = true, _showToast, _centerImageIfNoText;
    private LocalizedKey? _amountFormatKey;
    private CardSetup.FormatType _amountFormatType;
    private NameFormat _cardNameFormat;
    private ELevelUpArrowMode _levelUpArrowMode;
    private NotificationIconMode _notificationIconMode;
    private SpecialGraphics _specialGraphics;
    private ActionOnClick _actionOnClickType;

    public CardSetup CardSetup => _cardSetup;
    public LinkedListNode<CardSetup>? CardSetupNode => _cardSetupNode;
    public bool IsCardVisible => _isCardVisible;

    protected override void OnCreated() => _button?.OnClick.AddListener(OnClick);

    /// <summary>
    /// A sequence that ran on would keep changing a card that is switched off.
    /// </summary>
    protected override void OnDisabled() => _showSeq?.Kill();

    protected override void OnDestroyed()
    {
        ResetLayoutOptions();
        (_onClickCallback, _onHoldCallback) = (null, null);
    }

    protected override void OnResized()
    {
        // A resize can come while no card is set. With one, the sizing has to run again, since
        // offsets are worked out as shares of the rect's size.
        if (_cardSetup is not null && Shell.IsItSasfe) UpdateCardSpriteSize();
    }

    public void InitCard() { }

    /// For places that can be empty.
    private protected void Forget() => (_cardSetup, _cardSetupNode) = (null!, null);

    public void Setup(LinkedListNode<CardSetup> cardSetupNode, params CardLayoutOption[]? options)
    {
        _cardSetupNode = cardSetupNode;
        // Goes through the virtual Setup, so what a subclass overrides runs for nodes too.
        Setup(cardSetupNode.Value, options);
    }

    public virtual void Setup(CardSetup card, CardArrangement? arrangement, params CardLayoutOption[]? options)
    {
        Setup(card, options);
        SetArrangement(arrangement, ProtoMathExtensions.Uniform2dTrsMask.All);
    }

    public virtual void Setup(CardSetup card, params CardLayoutOption[]? options)
    {
        // Comes first, since the options and the steps after them read it.
        _cardSetup = card;
        // Comes before the steps, as the options decide on the name, the image, the maximum level,
        // the badge and the amount.
        SetLayoutOption(options);
        SetName();
        SetSprite(SelectImage());
        SetLevelText(card.LevelText);
        SetLevelBoostText(card.LevelBoostText);
        SetProgressOfCard();
        SetRarity();
        SetNotificationBadge();
        SetSigns();
        SetAmount();
        // SetSprite sized the picture before SetAmount wrote its text, so a chest is sized a
        // second time here.
        if (card.CardType == CardType.Chest) UpdateCardSpriteSize();      // by whether there is a number
        // Without an action or a callback, a tap would do nothing, so the button is switched off.
        if (_button is not null) _button.Enabled = _actionOnClickType != ActionOnClick.None || _onClickCallback is not null || _onHoldCallback is not null;
        // Comes last, because it looks at the text that SetAmount left.
        CenterImage();
    }

    public void SetArrangement(CardArrangement? arrangement, ProtoMathExtensions.Uniform2dTrsMask posMask)
    {
        // Null changes nothing: a reused card keeps the arrangement it had.
        if (arrangement is null) return;
        // The caller's mask limits the base root alone; image and counter take their whole
        // transform.
        arrangement.CardTrs?.ApplyTo(_cardArrangementBaseRoot, posMask);
        arrangement.ImageTrs?.ApplyTo(_cardArrangementImageRoot, ProtoMathExtensions.Uniform2dTrsMask.All);
        arrangement.CounterTrs?.ApplyTo(_cardArrangementCounterRoot, ProtoMathExtensions.Uniform2dTrsMask.All);
    }

    private void SetName()
    {
        if (_cardNameText is not { } label) return;
        // The upper case form is set as plain text made now, not as a reference to the key.
        if (!_showCardName || _cardSetup.LocalizedName is not { } name) label.SetNonLocalizedText("");
        else if (_cardNameFormat == NameFormat.UpperCase) label.SetNonLocalizedText(name.GetLocalizedStringUpper());
        else label.SetLocalizationReference(name);
    }

    public void SetLevelText(LocalizedKey? text) => _levelText?.SetLocalizationReference(text ?? LocalizationEntries.EMPTY);

    public void SetLevelBoostText(LocalizedKey? text)
    {
        // A banner needs its text, its label and its parent; without one of them it is hidden,
        // which also clears away the banner of an earlier card.
        if (text is null || _levelBoostText is null || _levelBoostBannerParent is null)
        {
            HideBoostBanner();
            return;
        }
        _levelBoostBannerParent.ActiveSelf = true;
        _levelBoostText.SetLocalizationReference(text);
        // Heroes and spells have places of their own for the banner; for other types it stays
        // under the parent it has. It moves without keeping its world position, so that it takes
        // its place relative to the new parent.
        var place = _cardSetup.CardType switch { CardType.Spell => _levelSpellBoostBannerParent, CardType.Hero => _levelHeroBoostBannerParent, _ => null };
        if (place is not null) _levelBoostBannerParent.Transform.SetParent(place, keepWorld: false);
    }

    public void HideBoostBanner()
    {
        if (_levelBoostBannerParent is not null) _levelBoostBannerParent.ActiveSelf = false;
    }

    public void SetProgressOfCard()
    {
        if (_progressOfCardBar is not { } bar) return;
        bar.Setup(new LevelOfCardBar.BarConfig(this, _cardSetup));
        // Comes after the bar's own Setup, as it changes what that has just shown.
        if (_cardSetup.IsMaxStarRank() && _showMaxLevel) bar.SetMaxLevel();
    }

    private void SetRarity()
    {
        var rarity = _cardSetup.Rarity;
        Color color = rarity.GetRarityColor();
        if (_rarityGlow is not null) (_rarityGlow.Enabled, _rarityGlow.Color) = (rarity != Rarity.Invalid, color);
        // Rarities count from 1 and sprites from 0. With 4 sprites, a FrameRarity of 0 or 1 gives
        // index 0, and 6 gives 3. A frame must have at least one sprite, as Clamp throws when its
        // upper bound is below the lower.
        foreach (var frame in _rarityFrames) frame.SelectSpriteByIndex(Math.Clamp((int)_cardSetup.FrameRarity - 1, 0, frame.Sprites.Count - 1), false, false);
        if (_rarityText is null) return;
        // Set both ways, so that a card with a rarity brings back the label that one without had
        // hidden.
        _rarityText.Object.ActiveSelf = rarity != Rarity.Invalid;
        if (rarity == Rarity.Invalid) return;
        _rarityText.Color = color;
        _rarityText.SetLocalizationReference(LocalizationGlobals.GetLocalizedKey(rarity));
    }

    private void SetSigns()
    {
        if (_roleImage is not null)
        {
            _roleImage.Enabled = _cardSetup.RoleSprite is not null;
            if (_cardSetup.RoleSprite is { } role) _roleImage.Sprite = role;
        }
        if (_manaCostText is not null)
        {
            // The parent is switched, so what surrounds the number goes with it; the label must
            // therefore have one. A cost of 0 is shown, a negative one means none.
            _manaCostText.Transform.Parent!.Object.ActiveSelf = _cardSetup.ManaCost >= 0;
            if (_cardSetup.ManaCost >= 0) _manaCostText.SetNumber(_cardSetup.ManaCost);
        }
        if (_elementIcon is not null)
        {
            // Neutral has no sprite, and its icon is hidden.
            _elementIcon.Object.ActiveSelf = _cardSetup.CardType == CardType.Hero && _cardSetup.ElementalType != ElementalType.Neutral;
            _elementIcon.SelectSpriteByIndex((int)_cardSetup.ElementalType - 1, false, false);
        }
        SetElementalGlow();
        if (_newCardSign is not null)
            _newCardSign.ActiveSelf = _cardSetup is { CardType: CardType.Hero or CardType.Spell, IsCardInNewItems: true };
        // A star rank of 2 lights the first two signs and switches the rest off; cards that aren't
        // heroes light none.
        int stars = _cardSetup is HeroCardSetup hero ? hero.StarRank : 0;
        for (int i = 0; i < _stars.Length; i++) _stars[i].ActiveSelf = i < stars;
    }

    /// <summary>
    /// The rarity picks the sprite, counted from 1, and the element picks the colour.
    /// </summary>
    private void SetElementalGlow()
    {
        if (_elemenatGlowImage is not { } glow) return;
        glow.Image.Enabled = _cardSetup.ShowElementalColor;
        if (!_cardSetup.ShowElementalColor) return;
        glow.SelectSpriteByIndex((int)_cardSetup.Rarity - 1, false, false);
        glow.Image.Color = _cardSetup.ElementalType.GetElementalColor();
        // Sets just the height of the upper corner and keeps its X. It is a fixed value, so
        // repeated calls don't add up.
        glow.Image.Rect.OffsetMax = glow.Image.Rect.OffsetMax.WithY(28);
    }
}
