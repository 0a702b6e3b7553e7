using Engine.Ui;
using Game.Backend;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto.Api.Game;
using Proto.GameData.Quests;
using Proto.Player.GameCurrencyStorage;

namespace Game.Meta;

/// The city's store: its shelves, and what found no room on them.
[Dialog("GameCurrencyStorage/GameCurrencyStorageModal", TapOutsideToClose = true)]
public sealed partial class GameCurrencyStorageModal : Modal
{
    private const int Columns = 4;
    private const float ShelvesSeen = 3.5f, Gap = 12;

    private readonly List<CardBasic> _cards = [], _overflownCurrenciesCards = [];
    private uint _gameCurrencyStorageUid;
    private UiRect _gameCurrencyStorageCellEntryParent = null!, _cellWindow = null!, _overflownCurrencyEntryParent = null!;
    private SceneObject _overflownCurrenciesPanel = null!;
    private LocalizedTextLabel _room = null!;
    private UIGenericButton _upgradeButton = null!, _removeOverflowButton = null!;

    private static Player Player => Rozaru.Player.Get()!;
    private GameCurrencyStorage? Storage => Player.Inventory.GameCurrencyStorages.FirstOrDefault(storage => storage.Uid == _gameCurrencyStorageUid);

    public static GameCurrencyStorageModal Open() => UIModalService.Open<GameCurrencyStorageModal>();

    public static GameCurrencyStorageModal Open(uint gameCurrencyStorageUid)
    {
        var modal = Open();
        modal.Setup(gameCurrencyStorageUid);
        return modal;
    }

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Body.Spacing = new Vector2(0, 18);
        frame.Title.SetLocalizationReference(LocalizationEntries.UI_STORAGE);
        _room = frame.AddText(28, isSecond: true);
        _cellWindow = frame.AddRoom("Cells", 0);
        _gameCurrencyStorageCellEntryParent = AddShelves(Kit.Scroll(_cellWindow, 0).Content!);
        var overflow = frame.AddAbove(Kit.Frame(frame.Transform, "row")
            .Object.Add<Column>(column => (column.Padding, column.Spacing) = (new Vector4(14, 18, 14, 14), new Vector2(0, 10))));
        GameKit.Print(overflow.Transform, 26, LocalizationEntries.MENU_HOME_WAITING_GOODS);
        _overflownCurrencyEntryParent = AddShelves(overflow.Transform.AddRect("Overflow"));
        _overflownCurrenciesPanel = overflow.Object;
        _removeOverflowButton = frame.AddButton<UIGenericButton>("neutral", 1, LocalizationEntries.MENU_HOME_PUT_AWAY);
        _removeOverflowButton.OnClick.AddListener(OnRemoveOverflowClicked);
        TolvenarkBadge.Create((UiRect)_removeOverflowButton.Transform).AddInfoGetter(BadgeInfoGetterOverflow);
        _upgradeButton = frame.AddButton<UIGenericButton>("go", 1, LocalizationEntries.UI_UPGRADE);
        _upgradeButton.OnClick.AddListener(OnUpgradeClicked);
    }

    private static UiRect AddShelves(UiRect area)
    {
        area.Object.Get<Column>()?.Destroy();
        area.Object.Add<Grid>(grid => (grid.Columns, grid.Cell, grid.Spacing, grid.Alignment, grid.FitsHeight) =
            (Columns, new Vector2(GameCurrencyStorageCellEntry.Width, GameCurrencyStorageCellEntry.Height), new Vector2(Gap, Gap), new Vector2(0.5f, 1), true));
        return area;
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
            _upgradeButton.Interactable = _removeOverflowButton.Object.ActiveSelf = _overflownCurrenciesPanel.ActiveSelf = false;
            return;
        }
        int used = storage.Cells.Count(cell => cell.CurrencyEnumId != 0);
        if (used == 0) _room.SetLocalizationReference(LocalizationEntries.MENU_HOME_SHELVES_EMPTY);
        else _room.SetLocalizationReference(LocalizationEntries.MENU_HOME_SHELVES, Math.Min(used, storage.CellsMaxCount), storage.CellsMaxCount);
        var cells = new List<CardSetup>();
        CardUtils.GenerateCardsFromStorageCells(storage, GlobalAssets.Instance.CardSpriteSettings, cells);
        Show(cells, (int)storage.CellsMaxCount, _gameCurrencyStorageCellEntryParent, _cards);
        float rows = MathF.Min(ShelvesSeen, (storage.CellsMaxCount + Columns - 1) / Columns);
        _cellWindow.Object.Get<LayoutElement>()!.Preferred = new Vector2(-1, rows * (GameCurrencyStorageCellEntry.Height + Gap));
        _upgradeButton.Interactable = Player.MetaGame?.GetGameCurrencyStorageUpgradePrice(storage.UpgradeLevel + 1) is not null;
        _removeOverflowButton.Object.ActiveSelf = storage.Overflows.Count > 0;
        RefreshUIOverflownCurrencies();
    }

    private void RefreshUIOverflownCurrencies()
    {
        if (Storage is not { } storage) return;
        var overflows = new List<CardSetup>();
        CardUtils.GenerateCardsFromStorageOverflows(storage, GlobalAssets.Instance.CardSpriteSettings, overflows);
        Show(overflows, overflows.Count, _overflownCurrencyEntryParent, _overflownCurrenciesCards);
        _overflownCurrenciesPanel.ActiveSelf = overflows.Count > 0;
    }

    /// A card for each shelf from the first on; what has no shelf stays unseen.
    private static void Show(List<CardSetup> goods, int shelves, UiRect parent, List<CardBasic> cards)
    {
        cards.Clear();
        foreach (var old in parent.Children.ToList()) old.Object.Destroy();
        var entries = Enumerable.Range(0, shelves).Select(_ => GameCurrencyStorageCellEntry.Create(parent)).ToList();
        var template = Engine.Assets.LoadNow<Template>("Cards/GoodCard").Result!;
        CardUtils.GenerateCardViews(goods.Take(shelves), HomeBaseCards.Stored, () => template.Instantiate<CardBasic>(parent), cards);
        foreach (var (entry, card) in entries.Zip(cards)) entry.Put(card);
    }

    private int BadgeInfoGetterOverflow() => Storage?.Overflows.Sum(entry => entry.Count) ?? 0;

    private void OnUpgradeClicked()
    {
        if (Storage is { } storage && Player.MetaGame?.GetGameCurrencyStorageUpgradePrice(storage.UpgradeLevel + 1) is not null)
            GameCurrencyStorageUpgradeModal.Open(_gameCurrencyStorageUid).OnClosedCallback += () => { if (this.Exists()) RefreshUI(); };
    }

    private void OnRemoveOverflowClicked()
    {
        Ask.Backend(Player.APIClient.Queue(Operations.GameCurrencyStorageTryRemoveOverflow, new() { StorageUid = _gameCurrencyStorageUid }), _ =>
        {
            if (this.Exists()) RefreshUI();
        });
    }
}

/// More shelves for the store.
[Dialog("GameCurrencyStorage/GameCurrencyStorageUpgradeModal", TapOutsideToClose = true)]
public sealed class GameCurrencyStorageUpgradeModal : Modal
{
    private LocalizedTextLabel _maxCellsUpgradeText = null!;
    private CurrencyPaymentButton _upgradeButton = null!;

    public static GameCurrencyStorageUpgradeModal Open(uint gameCurrencyStorageUid)
    {
        var modal = UIModalService.Open<GameCurrencyStorageUpgradeModal>();
        modal.Setup(gameCurrencyStorageUid);
        return modal;
    }

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Title.SetLocalizationReference(LocalizationEntries.UI_STORAGE_UPGRADE);
        var shelf = Kit.Picture(frame.AddRoom("Store", 150), "chest-silver");
        shelf.KeepsAspect = true;
        shelf.Rect.SizeDelta = new Vector2(170, 150);
        _maxCellsUpgradeText = frame.AddText(50);
        _upgradeButton = CurrencyPaymentButton.Create(frame.Buttons.Transform, "go", 44);
        _upgradeButton.Object.Add<LayoutElement>(element => (element.Preferred, element.Flexible) = (new Vector2(0, -1), new Vector2(1, 0)));
        _upgradeButton.ButtonText.SetLocalizationReference(LocalizationEntries.UI_UPGRADE);
        _upgradeButton.MarkAffordable();
    }

    public void Setup(uint uid)
    {
        var storage = Rozaru.Player.Get()!.Inventory.GameCurrencyStorages.FirstOrDefault(entry => entry.Uid == uid);
        if (storage is null || Rozaru.Player.Get()!.MetaGame?.GetGameCurrencyStorageUpgrade(storage.UpgradeLevel + 1) is not { Price: { } price } next) return;
        _maxCellsUpgradeText.SetNonLocalizedText($"{storage.CellsMaxCount} >>> {next.CellsMaxCount}");
        _upgradeButton.Setup(price, false);      // goods and coins in one line
        _upgradeButton.OnPurchase = _ =>
        {
            if (Shell.Instance!.GameActions.IsRunning) return;
            Ask.Backend(Rozaru.Player.Get()!.APIClient.Queue(Operations.GameCurrencyStorageUpgrade, new() { StorageUid = uid }), _ =>
            {
                if (this.Exists()) Close();
            });
        };
    }
}
