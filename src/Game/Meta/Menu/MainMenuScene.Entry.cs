/*
 * Queues rewards, gifts, late payments and offers on the Shell's GameActions sequencer, and opens
 * the welcome and season boxes. Update calls RunEntryActions once, in the frame in which the menu
 * is ready, and CheckPeriodically in the frames in which the menu has the focus and no dialogue
 * runs. The first sets _hasOffersLeft; the second clears it when the sequencer has come to rest,
 * so that offers follow the gifts. During a tutorial both leave out rewards and offers.
 */
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto.Api.Game;

namespace Game.Meta;

/// Hands out what has piled up since the player was last here, and looks now and then for more.
public sealed partial class MainMenuScene
{
    private const float OfferBackdrop = 0.98f;      // alpha

    private void RunEntryActions()
    {
        // Update calls this only once, so without a shell or a player the visit goes by without
        // rewards or offers.
        if (Shell.Instance is not { GameActions: var actions } || Rozaru.Player.Get() is not { } player) return;
        var orrish = Rozaru.Orrish.Get();
        if (FirstVisitToMainMenu) Log.MainMenu?.Log("First visit to main menu");
        else orrish?.CheckForBillingReinitialization();

        // Stands outside the tutorial check: a run that is over is ended in any case, and
        // WelcomeBack then deals only with one that is not.
        if (UnfinishedRun.Find() is { IsOver: true } over) over.End();
        if (!Shell.ClientInterface.TutorialInProgress())
        {
            WelcomeBack(player, FirstVisitToMainMenu);
            if (player.MetaGame?.CanLevelUp() == true) QueueAndStart(actions, new GameActionPlayerLevelUpAll());
            if (orrish?.HasUnconsumedPurchases() == true) QueueAndStart(actions, new OrrishConsumePurchasesGameAction());
            while (player.Pending.ProductGifts.Has()) QueueGift(actions, player.Pending.ProductGifts.Consume()!);
            if (NewsMessageModal.NextUnreadPopupMessage() is { } news)
                QueueAndStart(actions, new GameActionCreateModal(() => NewsMessageModal.Open(news), true));
            // Needs a store that is ready; a missing Sunset counts as purchases allowed, since
            // null != true holds.
            _hasOffersLeft = orrish?.BillingReady == true && Rozaru.Sunset.Get()?.ShouldDisableIap() != true;
        }
        GlobalAudioHandler.Instance?.EnterMenu(false);
    }

    /// Whoever was thrown out of a dungeon hears of that before there are gifts.
    private static void WelcomeBack(Player player, bool isFirstVisit)
    {
        // With a run still open and its letter shown, the daily gift waits for the letter to
        // close, and is left out if GoesBack is set. If Open gives null, the else branch offers
        // the gift at once.
        if (UnfinishedRun.Find() is { IsOver: false } run && CutShortModal.Open(run) is { } letter)
            letter.OnClosedCallback = () =>
            {
                if (isFirstVisit && !letter.GoesBack) OpenDailyGift(player);
            };
        else if (isFirstVisit) OpenDailyGift(player);
    }

    private static void OpenDailyGift(Player player)
    {
        if (player.MetaGame?.IsDailyLoginBonusAvailable() == true) DailyLoginBonusModal.Open()?.Setup();
    }

    private static void QueueAndStart(GameActionSequencer actions, GameActionBase action)
    {
        actions.Queue(action);
        actions.Start(false);
    }

    private static void QueueGift(GameActionSequencer actions, LoginResponse.Types.ProductGift gift)
    {
        if (gift.SourceGift is { } source) actions.Queue(new GameActionCreateModal(() => ShowGift(source), true));
        foreach (var chest in gift.ResolvedProductContent) actions.Queue(new GameActionOpenChest(chest, null, false));
        actions.Start(false);
    }

    private static Modal ShowGift(Proto.ProductGift gift) => gift.MessageBody.Length > 0
        ? MessageBoxLargeModal.Open().SetMessage(gift.MessageTitle, gift.MessageBody)
        : MessageBoxLargeModal.Open().SetMessage("", gift.MessageTitle);

    /// What can't be bought now takes nobody's place.
    private static void QueueOffers(GameActionSequencer actions, Player player)
    {
        var (waiting, rules) = (player.Pending.PlacementsToShow, player.ShopInventoryInfo?.PlacementConfig);
        int left = rules?.MaxPopupsToShowAtOnce ?? 0;
        // Only an offer that could be made uses up a place: with two places and A, B, C waiting, A
        // giving null, B and C are queued. Without rules there are no places and the list stays as
        // it is.
        while (left > 0 && waiting.Has())
        {
            if (ShopUtils.CreateActionFromProductPlacement(player, waiting.Consume()!, OfferBackdrop) is not { } offer) continue;
            QueueAndStart(actions, offer);
            left--;
        }
        if (rules?.ClearUnseenPlacements == true) waiting.Clear();
    }

    /// The store reports one that has come through at last. Each is asked for once: the next visit to the menu tries what was refused again.
    private void TakeLatePayment()
    {
        if (Shell.Instance is not { GameActions: { IsRunning: false } actions } || Rozaru.Orrish.Get() is not { } store
            || store.GetLastPendingPurchaseCallback() is not { } payment || payment == _latePayment)
            return;
        // Remembered even when there is nothing to consume, so that the same payment is not looked
        // into again in the next frame.
        _latePayment = payment;
        if (store.HasUnconsumedPurchases()) QueueAndStart(actions, new OrrishConsumePurchasesGameAction());
    }

    /// While nothing is in front of the menu.
    private void CheckPeriodically()
    {
        if (Rozaru.Player.Get() is not { } player) return;
        if (player.ShouldCheckForPendingNotifications()) player.CheckForPendingNotifications();
        if (Shell.ClientInterface.TutorialInProgress()) return;      // what opens by itself would cover what is pointed at
        if (_hasOffersLeft && Shell.Instance is { GameActions: { IsRunning: false } actions }      // after what is a gift, or told
            && DialogueRunner.Instance is not { MayStillSpeak: true })
        {
            _hasOffersLeft = false;
            QueueOffers(actions, player);
        }
        TakeLatePayment();
        // Only an exact zero opens the box; closing it restarts the game.
        if (player.SecondsToNextSeason() != 0) return;
        var box = MessageBoxSmallModal.Open()
            .SetLocalizedTitle(LocalizationEntries.MSG_NEW_SEASON_TITLE)
            .SetLocalizedMessage(LocalizationEntries.MSG_NEW_SEASON)
            .SetLocalizedButtonText(LocalizationEntries.UI_RESTART);
        box.SetShowCloseButton(true);
        box.OnClosedCallback += () => Shell.RestartGame("season change", true);
    }
}
