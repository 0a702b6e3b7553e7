using Engine.Ui;
using Google.Protobuf;
using Proto;
using Proto.ClientStateSnapshot;
using Proto.GameData.Quests;
using Proto.Player.GameCurrencyStorage;

namespace Game.Meta;

/// The city's store: its shelves, and what found no room on them.
public sealed class GameCurrencyStorageModal : Modal
{
    private uint _gameCurrencyStorageUid;
    private ProductContentArea _cells = null!, _overflown = null!;
    private LocalizedTextLabel _room = null!;
    private UIGenericButton _upgradeButton = null!, _removeOverflowButton = null!;

    private static Player Player => Rozaru.Player.Get()!;
    private GameCurrencyStorage? Storage => Player.Inventory.GameCurrencyStorages.FirstOrDefault(storage => storage.Uid == _gameCurrencyStorageUid);

    public static GameCurrencyStorageModal Open() => UIModalService.Open<GameCurrencyStorageModal>("GameCurrencyStorage/GameCurrencyStorageModal");

    public static GameCurrencyStorageModal Open(uint gameCurrencyStorageUid)
    {
        var modal = Open();
        modal.Setup(gameCurrencyStorageUid);
        return modal;
    }

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Title.SetLocalizationReference(LocalizationEntries.UI_STORAGE);
        _room = frame.AddText(30, isSecond: true);
        _cells = ProductContentArea.CreateGrid(frame.AddAbove(frame.Transform.AddRect("Cells").Object.Add<LayoutElement>()).Rect, 4, new Vector2(130, 150), new Vector2(12, 12));
        _overflown = ProductContentArea.CreateGrid(frame.AddAbove(frame.Transform.AddRect("Overflow").Object.Add<LayoutElement>()).Rect, 4, new Vector2(130, 150), new Vector2(12, 12));
        _removeOverflowButton = frame.AddButton<UIGenericButton>("neutral", 1, LocalizationEntries.UI_COLLECT);
        _removeOverflowButton.OnClick.AddListener(OnRemoveOverflowClicked);
        _upgradeButton = frame.AddButton<UIGenericButton>("go", 1, LocalizationEntries.UI_UPGRADE);
        _upgradeButton.OnClick.AddListener(() => GameCurrencyStorageUpgradeModal.Open(_gameCurrencyStorageUid).OnClosedCallback += () => { if (this.Exists()) RefreshUI(); });
    }

    public override void SetupUsingQuestMetaData(QuestDefinition.Types.MetaData metaData)
    {
        if (Player.HomeBase?.Cities.FirstOrDefault(city => city.Uid == 0) is { } city) Setup(city.GameCurrencyStorageUid);
    }

    public void Setup(uint gameCurrencyStorageUid)
    {
        _gameCurrencyStorageUid = gameCurrencyStorageUid;
        RefreshUI();
    }

    public void RefreshUI()
    {
        if (Storage is not { } storage)
        {
            _upgradeButton.Interactable = _removeOverflowButton.Object.ActiveSelf = false;
            return;
        }
        _room.SetNonLocalizedText($"{storage.Cells.Count(cell => cell.CurrencyEnumId != 0)}/{storage.CellsMaxCount}");
        _cells.Fill(PrizeOf(storage.Cells.Select(cell => (cell.CurrencyEnumId, cell.Count))), HomeBaseCards.Plain);
        _overflown.Object.ActiveSelf = _overflown.Fill(PrizeOf(storage.Overflows.Select(entry => (entry.CurrencyEnumId, entry.Count))), HomeBaseCards.Plain) > 0;
        _upgradeButton.Interactable = Player.MetaGame?.GetGameCurrencyStorageUpgradePrice(storage.UpgradeLevel + 1) is not null;
        _removeOverflowButton.Object.ActiveSelf = storage.Overflows.Count > 0;
    }

    private static Prize PrizeOf(IEnumerable<(ulong Currency, int Count)> goods) =>
        new() { GameCurrencies = { goods.Where(good => good.Currency != 0).Select(good => new GameCurrencyStack { CurrencyEnumId = good.Currency, Count = good.Count }) } };

    private void OnRemoveOverflowClicked()
    {
        var call = Player.APIClient.HandleGameCurrencyStorageTryRemoveOverflow(new() { StorageUid = _gameCurrencyStorageUid });
        Send(call, () => (call.Response!.Error, call.Response.SnapshotUpdate), () => { if (this.Exists()) RefreshUI(); });
    }

    internal static void Send<TReq, TResp>(ApiCall<TReq, TResp> call, Func<(ResponseError? Error, SnapshotUpdate? Update)> reply, Action done)
        where TReq : class, IMessage where TResp : class, IMessage, new()
    {
        Init.Instance!.GameActions.Queue(GameActionWaitForServer.New(call, action =>
        {
            var (fault, update) = reply();
            if (fault is { Error: not Error.Ok })
            {
                action.QueueFront(new GameActionWaitForModal(ErrorBroker.ReportServerError(fault, call)));
                return;
            }
            if (update is not null) Player.ClientStateSnapshotUpdate(update, "Game Currency Storage Upgrade");
            done();
        }));
        Init.Instance.GameActions.Start(false);
    }
}

/// More shelves for the store.
public sealed class GameCurrencyStorageUpgradeModal : Modal
{
    private LocalizedTextLabel _maxCellsUpgradeText = null!;
    private CurrencyPaymentButton _upgradeButton = null!;

    public static GameCurrencyStorageUpgradeModal Open(uint gameCurrencyStorageUid)
    {
        var modal = UIModalService.Open<GameCurrencyStorageUpgradeModal>("GameCurrencyStorage/GameCurrencyStorageUpgradeModal");
        modal.Setup(gameCurrencyStorageUid);
        return modal;
    }

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Title.SetLocalizationReference(LocalizationEntries.UI_STORAGE_UPGRADE);
        _maxCellsUpgradeText = frame.AddText(50);
        _upgradeButton = CurrencyPaymentButton.Create(frame.Buttons.Transform, "go", 44);
        _upgradeButton.Object.Add<LayoutElement>(element => (element.Preferred, element.Flexible) = (new Vector2(0, -1), new Vector2(1, 0)));
        _upgradeButton.ButtonText.SetLocalizationReference(LocalizationEntries.UI_UPGRADE);
    }

    public void Setup(uint uid)
    {
        var storage = Rozaru.Player.Get()!.Inventory.GameCurrencyStorages.FirstOrDefault(entry => entry.Uid == uid);
        if (storage is null || Rozaru.Player.Get()!.MetaGame?.GetGameCurrencyStorageUpgrade(storage.UpgradeLevel + 1) is not { Price: { } price } next) return;
        _maxCellsUpgradeText.SetNonLocalizedText($"{storage.CellsMaxCount} >>> {next.CellsMaxCount}");
        _upgradeButton.Setup(price, false);
        _upgradeButton.OnPurchase = _ =>
        {
            if (Init.Instance!.GameActions.IsRunning) return;
            var call = Rozaru.Player.Get()!.APIClient.HandleGameCurrencyStorageUpgrade(new() { StorageUid = uid });
            GameCurrencyStorageModal.Send(call, () => (call.Response!.Error, call.Response.SnapshotUpdate), () => { if (this.Exists()) Close(); });
        };
    }
}
