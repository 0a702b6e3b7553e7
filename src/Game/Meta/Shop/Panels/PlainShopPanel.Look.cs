/*
 * Lays out the shelves of the shop and decides which of them can be seen. BuildLook runs once and
 * names the places on each shelf; these names are the ids by which products find their place
 * later. ShowFilledShelves runs after each filling and hides places without a product, then
 * shelves on which nothing is left.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto.GameData.Features;

namespace Game.Meta;

public sealed partial class PlainShopPanel
{
    private const float RoomForClothes = 70;

    /// <summary>
    /// Each shelf is kept with its places, so that it can be hidden when they are empty.
    /// </summary>
    private readonly List<(SceneObject Shelf, MenuShopItem[] Items)> _shelves = [];
    private SceneObject _note = null!;
    private ScratchBonusPanel _keys = null!;

    private void BuildLook()
    {
        var scroll = Kit.Scroll(Rect, 0);
        _scrollContentRoot = scroll.Content!;
        _contentLayout = _scrollContentRoot.Object.Get<Column>()!;
        _contentLayout.Padding = new Vector4(0, 30, 0, 16);

        var today = AddShelf(LocalizationEntries.UI_DAILY_DEALS, "free_chest", "daily_offer_0", "daily_offer_1");
        _dailyDealsTimer = ClockTimer.Print(today.AddRect("New deals").Top(ShopShelf.TitleHeight, 0, ShopShelf.Side + 12));
        // A shelf without a title carries on the one above it, here the daily deals.
        AddShelf(null, "daily_offer_2", "daily_offer_3", "daily_offer_4");
        _keys = ScratchBonusPanel.Create(_scrollContentRoot);
        _keys.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, ScratchBonusPanel.Height));
        AddShelf(LocalizationEntries.UI_CHESTS, "wooden_chest", "silver_chest", "royal_chest");
        AddShelf(LocalizationEntries.MENU_SHOP_GEMS, "gem_few", "gem_sack", "gem_barrel");
        AddShelf(LocalizationEntries.MENU_SHOP_GOLD, "gold_few", "gold_sack", "gold_barrel");
        AddShelf(LocalizationEntries.MENU_SHOP_ENERGY, "energy_refill", "energy_pot", "spin_tickets");
        AddShelf(LocalizationEntries.MENU_SHOP_TRAINING, "extra_lessons", "hero_lessons", "great_lessons");
        AddShelf(LocalizationEntries.MENU_SHOP_CLOTHES, RoomForClothes, "skin_pellixbluehat", "skin_goldenodo", "skin_winterhulda");
        AddShelf(null, RoomForClothes, "skin_festivalnix", "skin_wintertansy", "skin_festivaltansy");

        var note = GameKit.Print(_scrollContentRoot, 24, LocalizationEntries.MENU_SHOP_NO_MONEY, isSecond: true);
        note.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, 70));
        _note = note.Object;
    }

    private UiRect AddShelf(LocalizedKey? title, params string[] items) => AddShelf(title, 0, items);

    private UiRect AddShelf(LocalizedKey? title, float taller, params string[] items)
    {
        // HeapOf turns the name of a place into the address of a picture: "gem_few" becomes
        // "Kit[gem-few]". Names that begin with neither "gem_" nor "gold_" give null.
        var (shelf, places) = ShopShelf.Add(_scrollContentRoot, title, HeapOf, taller, items);
        _shelves.Add((shelf.Object, places));
        return shelf;
    }

    /// Gold and gems lie there in heaps: the places are called after them.
    private static string? HeapOf(string item) =>
        item.StartsWith("gem_", StringComparison.Ordinal) || item.StartsWith("gold_", StringComparison.Ordinal) ? $"Kit[{item.Replace('_', '-')}]" : null;

    /// Shelves for what isn't sold here stay in the cellar.
    private void ShowFilledShelves()
    {
        // Places come before shelves, because a shelf is judged by the ActiveSelf of its places.
        foreach (var item in _shopItemButtons.Values) item.Object.ActiveSelf = item.ShopProductObject is not null;
        foreach (var (shelf, items) in _shelves) shelf.ActiveSelf = Array.Exists(items, item => item.Object.ActiveSelf);
        // If the features aren't known yet, the comparison with true fails and the panel stays
        // hidden.
        _keys.Object.ActiveSelf = Rozaru.Features.Get()?.IsFeatureUnlockedAndEnabled(FeatureId.DailyBonus) == true;
        if (_keys.Object.ActiveSelf) _keys.Setup();
        // The note shows only while no place holds a product with a CatalogTag price. Empty places
        // count as having none, so it also shows before the goods arrive.
        _note.ActiveSelf = _shopItemButtons.Values.All(item => item.ShopProductObject?.PriceCase != Proto.ShopProductV2.PriceOneofCase.CatalogTag);
    }
}
