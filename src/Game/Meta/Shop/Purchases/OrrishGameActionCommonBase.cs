using Game.Backend;
using Game.Backend.Sdk;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;
using CollectType = Proto.PurchaseBonusClientInfo.Types.CollectUiType;
using Recipient = Proto.ProductBonus.Types.Recipient;
using Player = Game.Backend.Player;

namespace Game.Meta;

/// What follows when the backend has granted, or refused, something that was paid in the store.
public abstract class OrrishGameActionCommonBase : GameActionBase
{
    private const float Breath = 0.25f;      // seconds

    /// Applies what was granted at once, and shows it one after the other. Gives the last action that was queued behind `last`.
    protected GameActionBase UpdateGameStateFromSuccessfulPurchase(Player player, GameActionBase last, PurchaseIAPProductResponse response, string debugReason)
    {
        var bought = response.Product ?? new();
        Rozaru.LocalInventory.Get()?.SetLocalInventory(player.Inventory.Clone());      // counters rise as the chests open
        int experience = ExperienceOf(player.Inventory);
        player.UpdateInventoryByServer(bought.NewInventory, debugReason);

        if (bought.BoughtChest is { } chest) Then(new GameActionOpenChest(chest, null, false));
        Then(new GameActionTimeout(Breath));
        foreach (var bonus in bought.AppliedPurchaseBonuses)
        {
            if (bonus.BonusClientInfo is { CollectType: CollectType.Generic or CollectType.Custom } info)
                Then(new GameActionCreateModal(() => Thank(info), true));
            if (bonus.BonusPlan is { } plan) Then(new GameActionCreateModal(() => ShopPlanInfoModal.Open(plan).SetTapOutsideToClose(false), true));
            if (bonus.BonusChest is { } gift) Then(new GameActionOpenChest(gift, null, false));
        }
        Then(new GameActionTimeout(Breath));
        foreach (var bonus in bought.AppliedProductBonus)
            if (bonus.Recipient is Recipient.ClanButNotSelf or Recipient.AllClanMembers) Then(new GameActionCreateModal(() => TellOfClanGift(bonus), true));
        if (bought.ShopInventory is { } shop) player.UpdateShopInventoryByServer(shop, debugReason);
        Then(new GameActionCleanLocalInventory());
        if (bought.NewInventory is not null && ExperienceOf(player.Inventory) != experience) Queue(new GameActionPlayerLevelUpAll());
        return last;

        void Then(GameActionBase next)
        {
            QueueAfter(next, last);
            last = next;
        }
    }

    private static int ExperienceOf(Proto.Player.Inventory inventory) => inventory.GetGameCurrency(InventoryExtension.GameCurrencyEnumIdPlayerXp)?.Count ?? 0;

    private static Modal Thank(PurchaseBonusClientInfo info)
    {
        var box = MessageBoxSmallModal.Open();
        if (info.CollectType == CollectType.Generic)
            box.SetLocalizedTitle(LocalizationEntries.MSG_FIRST_PURCHASE_TITLE).SetLocalizedMessage(LocalizationEntries.MSG_FIRST_PURCHASE)
                .SetLocalizedButtonText(LocalizationEntries.UI_COLLECT);
        else
            box.SetLocalizedTitle(LocalizedKey.FromCompoundFormat(info.InfoPopupTitle)).SetLocalizedMessage(LocalizedKey.FromCompoundFormat(info.InfoPopupBody))
                .SetLocalizedButtonText(LocalizedKey.FromCompoundFormat(info.InfoPopupButton));
        return box.SetTapOutsideToClose(false);
    }

    private static Modal TellOfClanGift(ProductBonus bonus) => MessageBoxSmallModal.Open().SetLocalizedTitle(LocalizationEntries.UI_CLAN_BONUS)
        .SetLocalizedMessage(LocalizationEntries.MSG_CLAN_WIDE_REWARD_FOR_BUYER_BODY, bonus.InboxMessageTimeoutDays)
        .SetLocalizedButtonText(LocalizationEntries.UI_OK);

    /// A receipt that the backend doesn't know is a case for the help desk.
    protected void ReportPurchaseApiError(ResponseError responseError, ApiCallBase request)
    {
        if (ErrorBroker.ReportServerError(responseError, request) is not ErrorMessageModal dialog || responseError.Error != Error.ReceiptForUnknownProduct)
            return;
        dialog.SetLocalizedTitleToNotice().SetLocalizedButtonText(LocalizationEntries.ERR_UNKNOWN_RECEIPT_ALT_BUTTON);
        dialog.OKButton.OnClick.AddListener(OpenSupportCase);
        dialog.SetShowCloseButton(true);
    }

    protected static void OpenSupportCase() => SupportSDKWrapper.Instance?.OpenCreateRequest($"qzv-{Shell.GetLongVersion()}");

    protected static void RefreshWallet() => Rozaru.Orrish.Get()?.Billing?.RefreshPurchases(
        () => Log.Orrish?.Log("Successfully updated Orrish purchases"),
        (error, message) => Log.Orrish?.Warning($"Failed to update Orrish purchases ({error}): {message}"));

    protected static bool IsError(ResponseError? error) => error is { Error: not Error.Ok };
}
