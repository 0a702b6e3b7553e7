/*
 * Shows the deals of one cycle in a grid of six slots, with the time they end above it. Setup
 * stores the deals, and OnUpdateProducts puts them into the slots; either may come first, as a
 * page without deals simply shows none. Update keeps the timer running from the first deal.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// The deals of one cycle, and when they change.
public sealed class ScheduledDealPanelPage : ShopSubPanelBase
{
    /// <summary>
    /// Six slots in three columns make two rows.
    /// </summary>
    private const int Slots = 6, Columns = 3;
    private const float HeadHeight = 56, Side = 40, Gap = 12;

    private ScheduledDealSlot[] _slots = [];
    private ScheduledDealClientInfo? _shopPlanClientInfo;
    private LocalizedTextLabel _rhythm = null!;
    private ClockTimer _ends = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        var head = Rect.AddRect("Head").Top(HeadHeight, 0, Side + 6);
        _rhythm = GameKit.Print(head, 28, isSecond: true);
        _rhythm.Align = TextAlign.Left;
        _ends = ClockTimer.Print(head.AddRect("Ends").Fill());
        var scroll = Kit.Scroll(Rect);
        scroll.Rect.Fill(0, 0, 0, HeadHeight);
        // The scroll view comes with a column, which has to go before the grid takes over the
        // placing.
        scroll.Content!.Object.Get<Column>()!.Destroy();
        scroll.Content.Object.Add<Grid>(grid =>
            (grid.Columns, grid.Cell, grid.Spacing, grid.Padding, grid.FitsHeight) =
                (Columns, ScheduledDealSlot.Size, new Vector2(Gap, Gap), new Vector4(0, 40, 0, 4), true));
        _slots = [.. Enumerable.Range(0, Slots).Select(_ => ScheduledDealSlot.Create(scroll.Content))];
        HideSlots();
    }

    public void SetRhythm(LocalizedKey rhythm) => _rhythm.SetLocalizationReference(rhythm);

    public void Setup(ScheduledDealClientInfo info)
    {
        _shopPlanClientInfo = info;
        // A hidden page only keeps the deals; they reach the slots with the next OnUpdateProducts.
        if (IsVisible) OnUpdateProducts();      // whichever of panel and page is filled first
    }

    public override void OnUpdateProducts()
    {
        base.OnUpdateProducts();
        // All slots are hidden first, so that after a change from six deals to four the last two
        // don't linger.
        HideSlots();
        // Zip stops at the shorter side: a seventh deal gets no slot.
        foreach (var (slot, product) in _slots.Zip(_shopPlanClientInfo?.Products ?? []))
        {
            slot.Setup(product);
            slot.Object.ActiveSelf = true;
        }
        _ends.Show(false, LocalizationEntries.UI_ENDS_IN);
    }

    private void HideSlots()
    {
        foreach (var slot in _slots) slot.Object.ActiveSelf = false;
    }

    protected override void Update()
    {
        base.Update();
        // The first product speaks for the whole cycle. Without deals or a player the timer isn't
        // updated.
        if (_shopPlanClientInfo?.Products.FirstOrDefault() is { } product && Rozaru.Player.Get() is { } player)
            _ends.UpdateTimer(ShopUtils.CalcProductExpirationDuration(product, player));
    }
}
