/*
 * Switches the banner between two states: a gift still to be earned, or a plan whose gifts are
 * being paid out. SetupQualifyingBonus shows the offer and leaves the price open, which Update
 * fills in once the store is ready. SetupActiveBonusPlan shows the ticks left, needs no price and
 * turns the button off.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.ClientStateSnapshot;

namespace Game.Meta;

/// Above the tabs: the gift of a first purchase, or how many of its gifts are still to come.
public sealed partial class PurchaseBonusBanner : Component
{
    private Label _realValueText = null!;
    private LocalizedTextLabel _infoText = null!, _remainingTicks = null!;
    private Image _image = null!;
    private ScalingButton _toGems = null!;      // which bring the gift along
    private SceneObject _plan = null!, _qualifying = null!;
    /// <summary>
    /// True once Update has nothing left to do, either because the price is written or because the
    /// running plan shows none.
    /// </summary>
    private bool _hasSetCost;
    private AssignedPurchaseBonus? _config;

    protected override void OnCreated()
    {
        _realValueText.Text = "";
        _image.Object.ActiveSelf = false;
    }

    public void SetupQualifyingBonus(AssignedPurchaseBonus config)
    {
        (_config, _hasSetCost) = (config, false);
        if (config.ClientInfo is { } info)
        {
            _infoText.SetLocalizationReference(LocalizedKey.FromCompoundFormat(info.ShopText));
            // An id without a known sprite falls back to the chest icon; an empty one leaves the
            // picture as it is.
            if (info.ShopImageId.Length > 0) ShowPicture(Globals.GetCheckedSpriteAddress(info.ShopImageId) ?? Globals.UI_FPB_CHEST_CARD_ICON);
        }
        (_plan.ActiveSelf, _qualifying.ActiveSelf, _toGems.Enabled) = (false, true, true);
    }

    public void SetupActiveBonusPlan(PurchasedShopPlan purchasedShopPlan)
    {
        _hasSetCost = true;
        ShowPicture(Globals.UI_MONTHLY_CARD_ICON);
        _remainingTicks.SetArguments(purchasedShopPlan.TicksRemaining);
        (_plan.ActiveSelf, _qualifying.ActiveSelf, _toGems.Enabled) = (true, false, false);
    }

    private void ShowPicture(string address)
    {
        _image.Object.ActiveSelf = true;
        Shell.Instance?.LoadSpriteFromAddress(_image, address);
    }

    protected override void Update()
    {
        // Asks again each frame until billing is ready, since prices can't be read before that.
        if (_hasSetCost || _config is null || Rozaru.Orrish.Get() is not { BillingReady: true } store) return;
        _realValueText.Text = store.GetLocalizedPrice(_config.CatalogTag);
        _hasSetCost = true;
    }
}
