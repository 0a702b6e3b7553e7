using Engine.Ui;
using Game.Backend;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto.Api.Game;
using Proto.Extensions;
using Proto.GameData;
using Proto.GameData.HomeBase;
using Proto.GameData.Quests;

namespace Game.Meta;

/// Says where a good comes from, leads there, and sells what is missing.
[Dialog("Currency/GoodsAndResourcesInfoModal", TapOutsideToClose = true)]
public sealed class GoodsAndResourcesInfoModal : Modal
{
    private readonly List<GoodsSourceUI> _goodsSources = [];
    private GoodHeader _good = null!;
    private LocalizedTextLabel _sourceInfoText = null!, _footerMessage = null!;
    private UiRect _sourceList = null!;
    private CurrencyPaymentButton _buyButton = null!;
    private ScalingButton _moreButton = null!;
    private CurrencyEnum _currency;
    private int _missing;

    public Action? OnSuccess { get; set; }

    public static GoodsAndResourcesInfoModal Open() => UIModalService.Open<GoodsAndResourcesInfoModal>();
    public static void Show(CurrencyEnum currencyEnumId, int requiredAmount) => Open().Setup(currencyEnumId, requiredAmount);

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        (frame.Body.Spacing, frame.Body.Padding) = (new Vector2(0, 16), new Vector4(42, 82, 42, 104));      // it often ends with a text
        _good = new GoodHeader(frame);
        var from = frame.AddText(28);
        from.Align = TextAlign.Left;
        from.SetLocalizationReference(LocalizationEntries.MENU_HOME_COMES_FROM);
        _sourceInfoText = frame.AddText(28, isSecond: true);
        _sourceInfoText.Align = TextAlign.Left;
        _sourceList = frame.AddAbove(frame.Transform.AddRect("Sources").Object.Add<Column>(column => column.Spacing = new Vector2(0, 10))).Rect;
        _footerMessage = frame.AddText(26, isSecond: true);
        _buyButton = CurrencyPaymentButton.Create(frame.Buttons.Transform, "go", 44);
        _buyButton.Object.Add<LayoutElement>(element => (element.Preferred, element.Flexible) = (new Vector2(0, -1), new Vector2(1, 0)));
        _buyButton.OnPurchase = OnPurchase;
        _moreButton = frame.AddButton<ScalingButton>("go", key: LocalizationEntries.MENU_SHOP_GET_MORE);
        _moreButton.OnClick.AddListener(() => ShopPanel.Current?.OfferMore(_currency));
    }

    public override void SetupUsingQuestMetaData(QuestDefinition.Types.MetaData metaData)
    {
        if (metaData.CurrencyEnumId != 0) Setup(metaData.CurrencyEnumId, 0);
    }

    public void Setup(CurrencyEnum currency, int requiredAmount)
    {
        var (currencies, repository) = (Rozaru.Currency.Get()!, new HomeBaseServerRepository());
        (_currency, _missing) = (currency, requiredAmount - currencies.GetGameCurrencyBalance(currency));
        _good.Show(currency, requiredAmount);
        var record = currencies.GetGameCurrencyDef(currency);

        Rozaru.GameData.Get()!.Enums.GetEnumDefinition(GameDataEnums.Types.EnumType.HomeBaseObject, out var kinds);
        foreach (var source in kinds?.Entries ?? [])
            if (!source.Deprecated && HomeBaseServerRepository.GetHomeBaseObjectConfig(source.Id) is { } building && building.Type != HomeBaseObjectType.Mine
                && HasCurrencyType(building, currency))
                _goodsSources.Add(GoodsSourceUI.Create(_sourceList, repository, source.Id, building));
        _sourceList.Object.ActiveSelf = _goodsSources.Count > 0;
        _sourceInfoText.Object.ActiveSelf = _goodsSources.Count == 0;
        _sourceInfoText.SetLocalizationReference(LocalizedKey.FromTextRef(record?.SourceInfoText));

        bool isSoldHere = !(record?.DirectBuyCost).IsEmpty(), isSold = isSoldHere || ShopPanel.Current?.Sells(currency) == true,
            isShort = requiredAmount > 0 && _missing > 0;
        _footerMessage.Object.ActiveSelf = isSold ? isShort : requiredAmount > 0;
        _footerMessage.SetLocalizationReference(isSold ? LocalizationEntries.MENU_HOME_MORE.CopyWithArguments(_missing)
            : LocalizationEntries.MSG_CAN_NOT_BOUGHT);
        _buyButton.Transform.Parent!.Object.ActiveSelf = isSold && isShort;
        (_buyButton.Object.ActiveSelf, _moreButton.Object.ActiveSelf) = (isSoldHere, !isSoldHere);
        if (!isSoldHere || !isShort) return;
        _buyButton.ButtonText.SetLocalizationReference(LocalizationEntries.UI_BUY_NOW);
        _buyButton.Setup(record!.DirectBuyCost * _missing, false);
    }

    /// Whether it is dug or made there, at whatever level.
    public static bool HasCurrencyType(HomeBaseObject? building, CurrencyEnum currency)
    {
        bool Holds(Proto.Prize? prize) => prize?.GameCurrencies.Any(stack => (CurrencyEnum)stack.CurrencyEnumId == currency) == true;
        return building?.Upgrades.Any(level => level.Mine?.Yields.Any(yield => Holds(yield.Yield)) == true
            || level.Factory?.AvailableRecipesIds.Any(id =>
                Rozaru.GameData.Get()!.GetAssetRaw<Recipe>(id, out var recipe) && Holds(recipe.ResourcesExchange?.OutputResources)) == true) == true;
    }

    private void OnPurchase(CurrencyPaymentButton button)
    {
        if (Shell.Instance!.GameActions.IsRunning) return;      // paid already
        Ask.Backend(Rozaru.Player.Get()!.APIClient.Queue(Operations.BuyCurrency,
            new() { RequestedCurrencies = new() { Items = { new Proto.GameCurrency.GameCurrencyPriceItem { CurrencyEnumId = _currency,
                Amount = _missing } } } }), _ =>
        {
            OnSuccess?.Invoke();
            if (this.Exists()) Close();
        });
    }
}
