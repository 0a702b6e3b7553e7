using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.ClientStateSnapshot;

namespace Game.Meta;

/// The clan's own shelves: what its members get for the tokens that lie in clan chests.
public sealed class ClanShopPanel : MainMenuPanelBase
{
    private const ulong Token = 61084307523969;      // the currency's record

    private const string Shelves = "clan_";           // what lies on them is called so

    private readonly List<MenuShopItem> _items = [];
    private LocalizedTextLabel _balance = null!;
    private ClockTimer _newGoodsTimer = null!;
    private int _lastKnownShopGeneration = -1;

    protected override void OnCreated()
    {
        base.OnCreated();
        var scroll = Kit.Scroll(Rect, 0);
        var column = scroll.Content!;
        column.Object.Get<Column>()!.Padding = new Vector4(0, 8, 0, 16);
        var purse = Kit.Frame(column, "row");
        purse.SetSize(-1, 84);
        _balance = ClanScreens.Count(purse.Transform, "token-clan", new Vector2(20, -18), 180, 38);
        var source = GameKit.Print(purse.Transform, 24, LocalizationEntries.MENU_CLAN_TOKENS_FROM, isSecond: true);
        source.Rect.Fill(210, 4, 20, 0);
        (source.Align, source.SmallestSize) = (TextAlign.Right, 18);
        column.AddRect("Gap").Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, 16));

        var today = Add(LocalizationEntries.MENU_CLAN_SHOP_TODAY, "clan_gift", "clan_energy", "clan_gold");
        _newGoodsTimer = ClockTimer.Print(today.AddRect("New goods").Top(ShopShelf.TitleHeight, 0, ShopShelf.Side + 12));
        Add(LocalizationEntries.MENU_CLAN_SHOP_CHESTS, "clan_silver_chest", "clan_royal_chest", "clan_lessons");
        Add(LocalizationEntries.MENU_CLAN_SHOP_MORE, "clan_fire", "clan_earth", "clan_tickets");

        UiRect Add(LocalizedKey title, params string[] items)
        {
            var (shelf, places) = ShopShelf.Add(column, title, static item => item == "clan_gold" ? "Kit[gold-few]" : null, 0, items);
            _items.AddRange(places);
            return shelf;
        }
    }

    /// And nowhere else.
    public static bool Sells(ShopProductV2 product) => product.UiId.StartsWith(Shelves, StringComparison.Ordinal);

    public static int CountGifts() =>
        Rozaru.Player.Get()?.ShopInventoryInfo?.ProductsV2.Any(static product => product is { Free: true, CanPurchase: true } && Sells(product)) == true
            ? 1 : 0;

    public override void OnEnter()
    {
        base.OnEnter();
        _newGoodsTimer.Show(false, LocalizationEntries.UI_NEW_DEALS_IN);
        OnInventoryChanged();
    }

    public override void OnInventoryChanged() => _balance.SetNumber(Rozaru.Currency.Get()?.GetGameCurrencyBalance(Token) ?? 0);

    protected override void Update()
    {
        if (!IsVisible || Rozaru.Player.Get() is not { ShopInventoryInfo: { } shop } player) return;
        _newGoodsTimer.UpdateTimer((Rozaru.Shop.Get()?.RefreshDailyDealsServerTime ?? 0) - player.ServerTimeRaw);
        if (!player.HasSnapshotUpdated(Subsystem.Shop, ref _lastKnownShopGeneration)) return;
        foreach (var item in _items) item.Setup(shop.ProductsV2.FirstOrDefault(product => product.UiId == item.ShopItemId));
    }
}
