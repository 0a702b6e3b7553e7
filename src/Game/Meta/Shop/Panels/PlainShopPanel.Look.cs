using Engine.Ui;
using Proto.GameData.Features;

namespace Game.Meta;

public sealed partial class PlainShopPanel
{
    private const float ShelfHeight = 300, TitleHeight = 46, Side = 24, PlankHeight = 40, PlankTop = 190;
    private const int Places = 3;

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
        _dailyDealsTimer = ClockTimer.Print(today.AddRect("New deals").Top(TitleHeight, 0, Side + 12));
        AddShelf(null, "daily_offer_2", "daily_offer_3", "daily_offer_4");
        _keys = ScratchBonusPanel.Create(_scrollContentRoot);
        _keys.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, ScratchBonusPanel.Height));
        AddShelf(LocalizationEntries.UI_CHESTS, "wooden_chest", "silver_chest", "royal_chest");
        AddShelf(ShopTexts.Gems, "gem_few", "gem_sack", "gem_barrel");
        AddShelf(ShopTexts.Gold, "gold_few", "gold_sack", "gold_barrel");
        AddShelf(ShopTexts.Energy, "energy_refill", "energy_pot", "spin_tickets");
        AddShelf(ShopTexts.Training, "extra_lessons", "hero_lessons", "great_lessons");

        var note = GameKit.Print(_scrollContentRoot, 24, ShopTexts.NoMoney, isSecond: true);
        note.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, 70));
        _note = note.Object;
    }

    private UiRect AddShelf(LocalizedKey? title, params string[] items)
    {
        float head = title is null ? 0 : TitleHeight;
        var shelf = _scrollContentRoot.AddRect(items[0]);
        shelf.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, ShelfHeight - TitleHeight + head));
        if (title is not null)
        {
            var label = GameKit.Print(shelf, 34, title);
            label.Rect.Top(TitleHeight, 0, Side + 12);
            label.Align = TextAlign.Left;
        }
        var plank = Kit.Picture(shelf, "shelf");
        plank.Kind = ImageKind.Sliced;
        plank.Rect.Top(PlankHeight, head + PlankTop - TitleHeight, Side);
        var places = new MenuShopItem[items.Length];
        for (int i = 0; i < items.Length; i++)
        {
            var place = shelf.AddRect(items[i]);
            (place.AnchorMin, place.AnchorMax, place.Pivot) = (new Vector2(i / (float)Places, 0), new Vector2((i + 1f) / Places, 1), new Vector2(0.5f, 0.5f));
            (place.OffsetMin, place.OffsetMax) = (new Vector2(i == 0 ? Side : 0, 0), new Vector2(i == Places - 1 ? -Side : 0, -head));
            places[i] = MenuShopItem.Create(place, items[i], PlankTop - TitleHeight, HeapOf(items[i]));
        }
        _shelves.Add((shelf.Object, places));
        return shelf;
    }

    /// Gold and gems lie there in heaps: the places are called after them.
    private static string? HeapOf(string item) => item.StartsWith("gem_", StringComparison.Ordinal) || item.StartsWith("gold_", StringComparison.Ordinal) ? $"Kit[{item.Replace('_', '-')}]" : null;

    /// Shelves for what isn't sold here stay in the cellar.
    private void ShowFilledShelves()
    {
        foreach (var item in _shopItemButtons.Values) item.Object.ActiveSelf = item.ShopProductObject is not null;
        foreach (var (shelf, items) in _shelves) shelf.ActiveSelf = Array.Exists(items, item => item.Object.ActiveSelf);
        _keys.Object.ActiveSelf = Rozaru.Features.Get()?.IsFeatureUnlockedAndEnabled(FeatureId.DailyBonus) == true;
        if (_keys.Object.ActiveSelf) _keys.Setup();
        _note.ActiveSelf = _shopItemButtons.Values.All(item => item.ShopProductObject?.PriceCase != Proto.ShopProductV2.PriceOneofCase.CatalogTag);
    }
}
