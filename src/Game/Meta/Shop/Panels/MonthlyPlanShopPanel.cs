/*
 * Fills the monthly plans tab. Two slots are built once and kept hidden; each product update pairs
 * them in order with the shop's plans and shows those that got one. SetupForSlot is static and
 * works only from the shop inventory and the plan it is given, so the slot itself needs no
 * knowledge of the player's other plans. After a visit the plans listed as new are consumed.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.ClientStateSnapshot;

namespace Game.Meta;

/// Plans: a gift now, and one every day.
public sealed class MonthlyPlanShopPanel : ShopSubPanelBase
{
    private const int Slots = 2;
    private const float HeadHeight = 70, Gap = 10;

    private MonthlyPlanSlot[] _slots = [];

    protected override void OnCreated()
    {
        base.OnCreated();
        GameKit.Print(Rect, 30, LocalizationEntries.UI_MONTHLY_PLANS_INSTRUCTION).Rect.Top(HeadHeight, 0, 30);
        var scroll = Kit.Scroll(Rect, Gap);
        scroll.Rect.Fill(12, 0, 12, HeadHeight);
        scroll.Content!.Object.Get<Column>()!.Padding = new Vector4(0, 30, 0, 0);
        _slots = [.. Enumerable.Range(0, Slots).Select(i => MonthlyPlanSlot.Create(scroll.Content, i))];
        foreach (var slot in _slots) slot.Object.ActiveSelf = false;
    }

    public override void OnUpdateProducts()
    {
        base.OnUpdateProducts();
        // Zip ends with the shorter list, so a third plan would find no slot.
        foreach (var (slot, plan) in _slots.Zip(Shop?.MonthlyPlans ?? [])) SetupForSlot(slot, plan);
    }

    public static void SetupForSlot(MonthlyPlanSlot slot, ShopPlanClientInfo info)
    {
        slot.Object.ActiveSelf = false;
        var shop = Shop ?? new ShopInventoryInfo();
        var running = shop.PurchasedPlans.Where(plan => plan.Slot == info.Descriptor_.Logic.Slot).ToList();
        // A maximum of 0 means no limit. With a maximum of 2, one running plan still leaves room
        // for another, two don't.
        bool fits = shop.MonthlyPlanMaxStackCount == 0 || running.Count < shop.MonthlyPlanMaxStackCount;
        // Plans running in the same slot add up: 10 and 25 ticks left are shown as 35.
        slot.Setup(info, running.Sum(plan => plan.TicksRemaining), fits && info.Product.CanPlayerAfford());
        slot.Object.ActiveSelf = true;
    }

    public override void OnClearNewItemsAfterVisit()
    {
        base.OnClearNewItemsAfterVisit();
        if (Rozaru.Player.Get() is { Inventory.NewItems.Plans: { Count: > 0 } plans } player)
            player.MetaGame?.ConsumeNewItems(new Proto.Player.NewItems { Plans = { plans } });
    }
}
