/*
 * Builds one shelf of the shop in a column: an optional title, the plank, and a MenuShopItem for
 * each product name. It returns the shelf and its items in the order of the names.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// A plank with up to three places, each called after the product that it waits for. Large goods need a taller one.
internal static class ShopShelf
{
    public const float TitleHeight = 46, Side = 24;
    private const float Height = 300, PlankHeight = 40, PlankTop = 190, BelowTitle = 12;
    private const int Places = 3;

    public static (UiRect Shelf, MenuShopItem[] Items) Add(UiRect column, LocalizedKey? title, Func<string, string?>? heapOf, float taller,
        params string[] items)
    {
        // With taller at 0 the floor is 190 - 46 = 144 below the head. A title makes the head 46 +
        // 12 = 58 and the shelf 312 high; without one it is 254.
        float head = title is null ? 0 : TitleHeight + BelowTitle, floor = PlankTop - TitleHeight + taller;
        var shelf = column.AddRect(items[0]);
        shelf.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, Height - TitleHeight + head + taller));
        if (title is not null)
        {
            var label = GameKit.Print(shelf, 34, title);
            label.Rect.Top(TitleHeight, 0, Side + 12);
            label.Align = TextAlign.Left;
        }
        var plank = Kit.Picture(shelf, "shelf");
        plank.Kind = ImageKind.Sliced;
        plank.Rect.Top(PlankHeight, head + floor, Side);
        var places = new MenuShopItem[items.Length];
        for (int i = 0; i < items.Length; i++)
        {
            // A place is always a third of the width, so two items leave the right third empty.
            // Only the outer places keep the side margin, and all start below the head.
            var place = shelf.AddRect(items[i]);
            (place.AnchorMin, place.AnchorMax, place.Pivot) = (new Vector2(i / (float)Places, 0), new Vector2((i + 1f) / Places, 1), new Vector2(0.5f, 0.5f));
            (place.OffsetMin, place.OffsetMax) = (new Vector2(i == 0 ? Side : 0, 0), new Vector2(i == Places - 1 ? -Side : 0, -head));
            places[i] = MenuShopItem.Create(place, items[i], floor, heapOf?.Invoke(items[i]));
        }
        return (shelf, places);
    }
}
