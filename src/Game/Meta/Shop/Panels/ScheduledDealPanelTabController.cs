/*
 * Builds the row of buttons that choose between the daily, weekly and monthly deals, and marks the
 * ones with something new behind them. Create puts the controller on the strip and has AddTab make
 * a button per caption, which SetTabs then takes over. A button has two faces, a plank and a
 * lacquered one, and toggling swaps them. OnFirstFrame hangs a getter on the badges, so the
 * buttons must be set by then.
 */
using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Page = Game.Meta.ScheduledDealShopPanel.ScheduledDealPage;

namespace Game.Meta;

/// Three buttons of a row. The chosen one is bare wood.
public sealed class ScheduledDealPanelTabController : PanelTabController<Page>
{
    private const float Gap = 12, Height = 80;

    public static ScheduledDealPanelTabController Create(UiRect strip)
    {
        var tabs = strip.Object.Add<ScheduledDealPanelTabController>();
        // Keep the order of ScheduledDealPage, because Count finds a button by its page.
        LocalizedKey[] captions = [LocalizationEntries.UI_SHOP_DAILY, LocalizationEntries.UI_SHOP_WEEKLY, LocalizationEntries.UI_SHOP_MONTHLY];
        // The float division matters: the second of three runs from 1/3 to 2/3 of the strip, where
        // whole numbers would give 0.
        tabs.SetTabs([.. captions.Select((caption, i) => AddTab(strip, caption, i / (float)captions.Length, (i + 1f) / captions.Length))], 0, 0);
        return tabs;
    }

    private static PanelTabButton AddTab(UiRect strip, LocalizedKey caption, float left, float right)
    {
        var place = strip.AddRect("Tab");
        (place.AnchorMin, place.AnchorMax, place.Pivot) = (new Vector2(left, 0), new Vector2(right, 1), new Vector2(0.5f, 0.5f));
        (place.OffsetMin, place.OffsetMax) = (new Vector2(Gap / 2, 0), new Vector2(-Gap / 2, 0));
        var plank = Kit.Picture(place, "plank");
        plank.Kind = ImageKind.Sliced;
        plank.Rect.Fill(0, 4, 0, 8);
        var carved = GameKit.Print(plank.Transform, 34, caption);
        carved.Rect.Fill(38, 12, 38, 4);      // between the nails
        carved.SmallestSize = 20;
        var lacquer = ShopLook.PriceButton(place, "neutral", new Vector2(216, Height), 50);
        lacquer.Rect.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, lacquer.Rect.SizeDelta);
        var label = lacquer.Object.GetInChildren<LocalizedTextLabel>(inactiveToo: true)!;
        label.SetLocalizationReference(caption);
        label.SmallestSize = 28;
        (lacquer.ToggleOnObject, lacquer.ToggleOffObject) = (plank.Object, lacquer.Object);      // the lacquer goes while its page is open
        return PanelTabButton.Create(lacquer, badge: TolvenarkBadge.Create(place));
    }

    protected override void OnFirstFrame()
    {
        Count(Page.Daily, player => player.NewItemsScheduledDealsDaily);
        Count(Page.Weekly, player => player.NewItemsScheduledDealsWeekly);
        Count(Page.Monthly, player => player.NewItemsScheduledDealsMonthly);
    }

    /// <summary>
    /// The player is looked up whenever the getter runs, so a missing one counts as 0. The badge
    /// gets 1 for any news, not the number of deals.
    /// </summary>
    private void Count(Page page, Func<Player, bool> isNew) =>
        GetTabButton(page)?.Badge?.AddNewGetter(() => Rozaru.Player.Get() is { } player && isNew(player) ? 1 : 0);
}
