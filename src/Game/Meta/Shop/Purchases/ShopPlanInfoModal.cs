/*
 * Tells the player how many gems a plan gives at once and how many it gives over time. Open
 * creates the dialog and then calls Setup, which counts the gems in the plan's rewards and shows a
 * line for each kind that there is. A plan without gems leaves just the heading, the picture and
 * the headline.
 */
using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// Explains the plan that came with a purchase.
[Dialog("Shop/ShopPlanInfoModal", TapOutsideToClose = true)]
public sealed class ShopPlanInfoModal : Modal
{
    private const long Day = 86400;      // seconds

    private LocalizedTextLabel _headingText = null!, _subHeadingText = null!, _descriptionUpperText = null!, _descriptionLowerText = null!;
    private ScalingButton _okButton = null!;

    public static ShopPlanInfoModal Open(ShopPlanDescriptor purchaseBonusBonusPlan)
    {
        var dialog = UIModalService.Open<ShopPlanInfoModal>();
        dialog.Setup(purchaseBonusBonusPlan);
        return dialog;
    }

    public override void OnBackPressed() => Close();

    protected override void Build()
    {
        var frame = DialogFrame.Build(this);
        (_headingText = frame.Title).SetLocalizationReference(LocalizationEntries.MSG_SHOP_PLAN_FIRST_PURCHASE_BONUS_MODAL_TITLE);
        var gift = Kit.Picture(frame.AddRoom("Gift", 190), "gift", 1.9f);
        gift.KeepsAspect = true;
        (_subHeadingText = frame.AddText(36)).SetLocalizationReference(LocalizationEntries.MSG_SHOP_PLAN_ACTIVATED_HEADLINE);
        _descriptionUpperText = frame.AddText(32);
        _descriptionLowerText = frame.AddText(32);
        _okButton = frame.AddButton<ScalingButton>("go", key: LocalizationEntries.UI_OK);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Both lines start hidden and Say shows them, so this has to run before Setup.
        _descriptionUpperText.Object.ActiveSelf = _descriptionLowerText.Object.ActiveSelf = false;
        _okButton.OnClick.AddListener(Close);
    }

    public void Setup(ShopPlanDescriptor plan)
    {
        // Gems of a single tick and gems of the purchase itself; either part of the plan may be
        // missing.
        int tick = RewardTools.CountCurrency(plan.TickContent?.FixedReward, InventoryExtension.GameCurrencyEnumIdGems),
            now = RewardTools.CountCurrency(plan.PurchaseContent?.FixedReward, InventoryExtension.GameCurrencyEnumIdGems);
        // The length of a tick is cut to whole days before it is multiplied: 4 ticks of 604800
        // seconds give 4 * 7 = 28 days. Ticks shorter than a day give 0, and the recurring line
        // stays hidden.
        long days = (plan.Logic?.Ticks ?? 0) * ((plan.Logic?.TickRate?.Seconds ?? 0) / Day);
        if (days > 0 && tick > 0) Say(_descriptionUpperText, LocalizationEntries.MSG_SHOP_PLAN_RECURRING_GEMS, tick, days);
        if (now > 0) Say(_descriptionLowerText, LocalizationEntries.MSG_SHOP_PLAN_ONETIME_GEMS, now);
    }

    private static void Say(LocalizedTextLabel label, LocalizedKey text, params object?[] arguments)
    {
        label.SetLocalizationReference(text, arguments);
        label.Object.ActiveSelf = true;
    }
}
