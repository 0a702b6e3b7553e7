using Engine.Ui;
using Proto.Extensions;
using Proto.GameData;
using Proto.GameData.HomeBase;
using Proto.GameData.Quests;

namespace Game.Meta;

/// Says where a good comes from, leads there, and sells what is missing.
public sealed class GoodsAndResourcesInfoModal : Modal
{
    private Image _currencyImage = null!;
    private LocalizedTextLabel _currencyName = null!, _balanceText = null!, _sourceInfoText = null!, _footerMessage = null!;
    private UiRect _sourceList = null!;
    private CurrencyPaymentButton _buyButton = null!;
    private CurrencyEnum _currency;
    private int _missing;

    public Action? OnSuccess { get; set; }

    public static GoodsAndResourcesInfoModal Open() => UIModalService.Open<GoodsAndResourcesInfoModal>("Currency/GoodsAndResourcesInfoModal");
    public static void Show(CurrencyEnum currencyEnumId, int requiredAmount) => Open().Setup(currencyEnumId, requiredAmount);

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        _currencyName = frame.Title;
        _currencyImage = frame.AddRoom("Good", 150).AddRect("Picture").Fill().Object.Add<Image>(image => (image.TakesHits, image.KeepsAspect) = (false, true));
        _balanceText = frame.AddText(42);
        frame.AddText(28, isSecond: true).SetLocalizationReference(HomeBaseTexts.ComesFrom);
        _sourceInfoText = frame.AddText(28);
        _sourceList = frame.AddAbove(frame.Transform.AddRect("Sources").Object.Add<Column>(column => column.Spacing = new Vector2(0, 10))).Rect;
        _footerMessage = frame.AddText(26, isSecond: true);
        _buyButton = CurrencyPaymentButton.Create(frame.Buttons.Transform, "go", 44);
        _buyButton.Object.Add<LayoutElement>(element => (element.Preferred, element.Flexible) = (new Vector2(0, -1), new Vector2(1, 0)));
        _buyButton.OnPurchase = OnPurchase;
    }

    public override void SetupUsingQuestMetaData(QuestDefinition.Types.MetaData metaData)
    {
        if (metaData.CurrencyEnumId != 0) Setup(metaData.CurrencyEnumId, 0);
    }

    public void Setup(CurrencyEnum currency, int requiredAmount)
    {
        var (currencies, repository) = (Rozaru.Currency.Get()!, new HomeBaseServerRepository());
        int balance = currencies.GetGameCurrencyBalance(currency);
        (_currency, _missing) = (currency, requiredAmount - balance);
        var record = currencies.GetGameCurrencyDef(currency);
        if (!string.IsNullOrEmpty(record?.DisplayedSprite?.Address)) _currencyImage.Sprite = Engine.Assets.LoadNow<Sprite>(record.DisplayedSprite.Address).Result;
        _currencyName.SetLocalizationReference(LocalizedKey.FromTextRef(record?.DisplayedNameV2));
        _balanceText.SetNonLocalizedText(currencies.GetGameCurrencyStringFormat(currency, requiredAmount, true, requiredAmount > 0 ? "{2}/{1}" : "{2}"));

        int sources = 0;
        foreach (ulong id in SourcesOf(currency, repository))
        {
            GoodsSourceUI.Create(_sourceList, repository, id);
            sources++;
        }
        _sourceInfoText.Object.ActiveSelf = sources == 0;
        _sourceInfoText.SetLocalizationReference(LocalizedKey.FromTextRef(record?.SourceInfoText));

        bool isSold = !(record?.DirectBuyCost).IsEmpty(), isShort = requiredAmount > 0 && _missing > 0;
        _footerMessage.Object.ActiveSelf = requiredAmount > 0 && !isSold;
        _footerMessage.SetLocalizationReference(LocalizationEntries.MSG_CAN_NOT_BOUGHT);
        _buyButton.Transform.Parent!.Object.ActiveSelf = isSold && isShort;
        if (!isSold || !isShort) return;
        _buyButton.ButtonText.SetLocalizationReference(HomeBaseTexts.MoreOf, _missing);
        _buyButton.Setup(record!.DirectBuyCost * _missing, false);
    }

    private static IEnumerable<ulong> SourcesOf(CurrencyEnum currency, HomeBaseServerRepository repository) =>
        repository.GetAvailableObjectsToBuild().Select(entry => entry.ObjectId).Where(id => HasCurrencyType(HomeBaseServerRepository.GetHomeBaseObjectConfig(id), currency));

    public static bool HasCurrencyType(HomeBaseObject? building, CurrencyEnum currency)
    {
        bool Holds(Proto.Prize? prize) => prize?.GameCurrencies.Any(stack => (CurrencyEnum)stack.CurrencyEnumId == currency) == true;
        return building?.Upgrades.Any(level => level.Mine?.Yields.Any(yield => Holds(yield.Yield)) == true
            || level.Factory?.AvailableRecipesIds.Any(id => Rozaru.GameData.Get()!.GetAssetRaw<Recipe>(id, out var recipe) && Holds(recipe.ResourcesExchange?.OutputResources)) == true) == true;
    }

    private void OnPurchase(CurrencyPaymentButton button)
    {
        var actions = Init.Instance!.GameActions;
        if (actions.IsRunning) return;      // paid already
        var call = Rozaru.Player.Get()!.APIClient.BuyCurrency(new() { RequestedCurrencies = new() { Items = { new Proto.GameCurrency.GameCurrencyPriceItem { CurrencyEnumId = _currency, Amount = _missing } } } });
        actions.Queue(GameActionWaitForServer.New(call, action =>
        {
            if (call.Response!.Error is { Error: not Proto.Error.Ok } error)
            {
                action.QueueFront(new GameActionWaitForModal(ErrorBroker.ReportServerError(error, call)));
                return;
            }
            Rozaru.Player.Get()!.ClientStateSnapshotUpdate(call.Response.SnapshotUpdate, "buy_currency");
            OnSuccess?.Invoke();
            if (this.Exists()) Close();
        }));
        actions.Start(false);
    }
}

/// A building that makes a good, and the way to it.
public sealed class GoodsSourceUI : Component
{
    public static GoodsSourceUI Create(Transform parent, HomeBaseServerRepository repository, ulong id)
    {
        var config = HomeBaseServerRepository.GetHomeBaseObjectConfig(id)!;
        var row = BuildingDetailModal.Row(parent, 116);
        BuildingDetailModal.PictureIn(row, HomeBaseBuilding.IconOf(config), 90, 14);
        BuildingDetailModal.LineIn(row, 30, 120, 190, 52, 12).SetLocalizationReference(LocalizedKey.FromTextRef(config.Name));
        BuildingDetailModal.LineIn(row, 24, 120, 190, 14, 60, isSecond: true).SetLocalizationReference(config.Type == HomeBaseObjectType.Factory ? LocalizationEntries.UI_CREATED_AT : LocalizationEntries.UI_GATHER);
        var go = GameKit.Button<UIGenericButton>(row, "neutral", HomeBaseTexts.GoThere, () => OnGoToButtonClick(repository, id), 36);
        go.Rect.Center(new Vector2(1, 0.5f), new Vector2(-96, 2), new Vector2(240, 120));
        go.Transform.LocalScale = new Vector3(0.7f, 0.7f, 1);
        go.SetDimmed(repository.GetFirstElementByEnumId(id) is null);
        return row.Object.Add<GoodsSourceUI>();
    }

    private static void OnGoToButtonClick(HomeBaseServerRepository repository, ulong id)
    {
        var element = repository.GetFirstElementByEnumId(id);
        if (element is null && repository.GetAvailableObjectsToBuild().FirstOrDefault(entry => entry.ObjectId == id)?.CanBuild != true)
        {
            TolvenarkFloatingTextManager.ShowToastText("info", LocalizationEntries.MSG_MISSING_BUILDING);
            return;
        }
        Rozaru.Modals.Get()?.CloseAllModal(true, true);
        Init.Instance!.AddDelayedAction(5, () =>
        {
            if (MainMenuScene.Instance is not { } menu || !menu.CanGoToPanelWithToastText(MenuPanel.HomeBase)) return;
            menu.GoToPanel(MenuPanel.HomeBase);
            (menu.GetCurrentPanel() as HomeBasePanel)?.TryToSelectCityElementWithFallbacks(id, element);
        });
    }
}
