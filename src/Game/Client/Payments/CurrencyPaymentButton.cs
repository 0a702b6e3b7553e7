/*
 * Shows a price on a button and checks at the tap whether the player can pay it. The price may
 * have two parts, cost and resources, which are shown apart but added up for the check. Setup
 * stores both and refreshes texts, discount seal and badge; OnClicked asks the validator and then
 * hands the sum to MissingCurrencyModal with OnPurchase as what follows. The parts are either
 * authored or made by Create and CreateInTwoLines. AddDiscount and MarkAffordable have to come
 * before Setup, which reads the fields they set.
 */
using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Meta;
using Game.Ui;
using Proto;
using Proto.Extensions;
using Proto.GameCurrency;

namespace Game.Client;

/// Shows a price and takes the payment's first step: whoever can pay goes on, the others learn what is missing. The owner sends the request.
public sealed class CurrencyPaymentButton : Component, IApplyRewardHandler
{
    [Authored] private UIGenericButton _button = null!;
    [Authored] private LocalizedTextLabel _buttonText = null!, _costText = null!;
    [Authored] private LocalizedTextLabel? _resourcesText, _discountText;
    [Authored] private string _costTextFormat = "{0} x{1}", _resourcesTextFormat = "{0} {1}";
    [Authored] private SceneObject? _discountRoot;
    [Authored] private TolvenarkBadge? _badge;
    [Authored] private bool _showInfoBadgeForCanAfford;

    /// <summary>
    /// A null _resourcesPrize means that there is no second part, and its label is hidden.
    /// </summary>
    private Prize? _costPrize, _resourcesPrize;
    /// <summary>
    /// Whether the badge already has its getter; see Setup.
    /// </summary>
    private bool _countsInBadge;

    [NotAuthored] public Action<CurrencyPaymentButton>? OnPurchase { get; set; }

    /// Asked before anything else. False: the tap does nothing.
    [NotAuthored] public Func<bool>? OnValidateBeforePurchase { get; set; }

    /// Stands in the place of an empty price.
    [NotAuthored] public LocalizedKey FreeText { get; set; } = LocalizationEntries.UI_FREE;

    /// {0} the icon, {1} the amount, {2} what the player has.
    [NotAuthored] public string CostFormat { get => _costTextFormat; set => _costTextFormat = value; }

    public UIGenericButton Button => _button;
    public LocalizedTextLabel ButtonText => _buttonText;
    public LocalizedTextLabel CostText => _costText;
    public LocalizedTextLabel? DiscountText => _discountText;

    /// <summary>
    /// Looked up at each use, not kept. While the service is missing, HasEnoughFund is false and
    /// prices come out as empty text.
    /// </summary>
    private static CurrencyService? Currencies => Rozaru.Currency.Get();

    public bool HasEnoughFund => Currencies is { } currencies && currencies.CanAfford(_costPrize) && currencies.CanAfford(_resourcesPrize);

    /// A button with its price beside what it does, for screens that are built by code.
    public static CurrencyPaymentButton Create(Transform parent, string kind, float textSize = 50)
    {
        var button = GameKit.Button<UIGenericButton>(parent, kind, textSize: textSize);
        var content = button.Face!.Content!;
        content.Object.Add<Row>(row => (row.Spacing, row.Alignment) = (new Vector2(18, 0), new Vector2(0.5f, 0.5f)));
        // The order matters: the caption is looked up before GameKit.Text adds a second label to
        // the same content, so the search can only meet the button's own.
        var (caption, cost) = (content.Object.GetInChildren<LocalizedTextLabel>()!, GameKit.Text(content, textSize));
        (caption.Wraps, cost.Wraps) = (false, false);
        // Without wrapping, a long text shrinks instead: from 50 down to 30 at the default size.
        caption.SmallestSize = cost.SmallestSize = textSize * 0.6f;      // long prices, and long words
        // OnCreated listens to _button, so the parts are handed over while the component is being
        // added.
        return button.Object.Add<CurrencyPaymentButton>(made =>
            (made._button, made._buttonText, made._costText, made._costTextFormat) = (button, caption, cost, "{0} {1}"));
    }

    /// The same with the price below.
    public static CurrencyPaymentButton CreateInTwoLines(Transform parent, string kind, float textSize, float costSize)
    {
        var made = Create(parent, kind, textSize);
        var content = made._button.Face!.Content!;
        // The row would go on placing its children side by side, against the positions set below.
        content.Object.Get<Row>()!.Destroy();
        // With a costSize of 30 the caption leaves 34 free at the bottom, and the price gets a
        // strip of 42 there.
        made._buttonText.Rect.Fill(0, costSize + 4, 0, 0);
        made._costText.Rect.Bottom(costSize + 12, -2);
        made._costText.Size = costSize;
        return made;
    }

    /// With a seal that says how much less it costs, while it does.
    public void AddDiscount()
    {
        // The seal starts hidden; Setup shows it when told that the price is discounted.
        var seal = Kit.Picture(Transform, "seal", 0.8f);
        seal.Rect.Center(new Vector2(0, 1), new Vector2(26, -2), seal.Rect.Size);
        seal.Transform.LocalAngles = new Vector3(0, 0, 8);
        var text = GameKit.Text(seal.Transform, 28);
        text.Rect.Fill(10, 10, 10, 10);
        (text.Wraps, text.SmallestSize, seal.Object.ActiveSelf) = (false, 18, false);
        (_discountRoot, _discountText) = (seal.Object, text);
    }

    /// Marked while the price can be paid.
    public void MarkAffordable() =>
        (_badge, _showInfoBadgeForCanAfford) = (TolvenarkBadge.Create(Transform, showsCount: false, dependsOnInventory: true), true);

    protected override void OnCreated() => _button.OnClick.AddListener(OnClicked);

    /// <summary>
    /// Only the cost is given here, so an earlier resources part is dropped.
    /// </summary>
    public void Setup(GameCurrencyPrice? price, bool isDiscounted) => Setup(price is null ? null : (Prize)price, null, isDiscounted);
    public void Setup(Prize? cost, bool isDiscounted) => Setup(cost, null, isDiscounted);

    public void Setup(Prize? cost, Prize? resourcesPrize, bool isDiscounted)
    {
        (_costPrize, _resourcesPrize) = (cost, resourcesPrize);
        UpdateCostText();
        // Set only when the service says that the price does not come back. Without a service the
        // comparison with false fails too, and Price becomes null. The format is fixed here and
        // doesn't follow CostFormat.
        _button.Price = Currencies?.ComesBack(cost + resourcesPrize) == false ? Line(cost + resourcesPrize, "{0} {1}") : null;
        if (_discountRoot is { } discount) discount.ActiveSelf = isDiscounted;
        if (_badge is not { } badge) return;
        badge.Object.ActiveSelf = _showInfoBadgeForCanAfford;
        if (!_showInfoBadgeForCanAfford) return;
        // The getter reads HasEnoughFund afresh, so it knows the new price without being added
        // again. A second one would count beside the first; the badge is only told to look again.
        if (_countsInBadge) badge.ForceCheckConditions();
        else badge.AddInfoGetter(() => HasEnoughFund ? 1 : 0);
        _countsInBadge = true;
    }

    public void UpdateCostText()
    {
        // An empty cost shows FreeText even if there is a resources part, which has a label of its
        // own.
        if (_costPrize.IsEmpty()) _costText.SetLocalizationReference(FreeText);
        else _costText.SetNonLocalizedText(Line(_costPrize, _costTextFormat));

        if (_resourcesText is not { } resources) return;
        resources.Object.ActiveSelf = _resourcesPrize is not null;
        if (_resourcesPrize is not null) resources.SetNonLocalizedText(Line(_resourcesPrize, _resourcesTextFormat));
    }

    /// For those that show the price elsewhere.
    public void HideCost() => _costText.Object.ActiveSelf = false;

    private static string Line(Prize? price, string format) => Currencies?.GameCurrencyCostStringFormat(price, true, format) ?? "";

    private void OnClicked()
    {
        // Only a plain false stops the tap; without a validator the result is null and it goes on.
        // OnPurchase is read when the purchase goes through, so a handler set in the meantime
        // counts.
        if (OnValidateBeforePurchase?.Invoke() != false) MissingCurrencyModal.AskIfShort(_costPrize + _resourcesPrize, () => OnPurchase?.Invoke(this));
    }

    public Vector3 RewardWorldPoint => Transform.Position;
    public Vector3 RewardFallbackCollectWorldPoint => new(0, 0, 100);
}
