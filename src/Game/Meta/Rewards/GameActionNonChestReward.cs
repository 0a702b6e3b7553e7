/*
 * Launches one flying picture for each currency stack of a prize and, if the backend has not been
 * asked yet, adds the amounts to the local inventory at once. _added remembers those additions so
 * that TakeBack can undo them. Without a top bar or a ready flight service, OnStart leaves before
 * it changes any balance.
 */
using Game.Backend;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// Flies currencies from whoever collects them to the top bar. They fly on while the next action begins.
public sealed class GameActionNonChestReward(Prize price, Vector3 senderPosition, Vector3 senderFallbackCollectPosition, TopBarService? topBar,
    bool consumeActionWasCalled, CardSpriteSettings? cardSettings) : GameActionBase
{
    /// <summary>
    /// Holds the balance objects themselves and not just their ids, because TakeBack checks whether
    /// the inventory still uses the same object.
    /// </summary>
    private readonly List<(Proto.Player.Inventory.Types.GameCurrency Balance, int Count)> _added = [];

    /// The backend did not grant it after all. An inventory that came from there since never had it.
    public void TakeBack()
    {
        foreach (var (balance, count) in _added)
        {
            // The cast to object compares references, not contents. If 50 was added to 200, the
            // same object goes from 250 back to 200, while a balance that has replaced it stays
            // untouched.
            if (Rozaru.Player.Get()?.Inventory?.GetGameCurrency(balance.CurrencyEnumId) == (object)balance) balance.Count -= count;
            topBar?.GetGameCurrencyUI(balance.CurrencyEnumId)?.SyncFromInventory(false);
        }
        // Makes a second call do nothing.
        _added.Clear();
    }

    public override void OnStart()
    {
        if (topBar is null)
        {
            EngineConsole.Info("TopBar is null");
            return;
        }
        if (Rozaru.Doobers.Get() is not { } flights || !flights.IsServiceReady())
        {
            EngineConsole.Info("FlyingObjectManager.Instance is not ready");
            return;
        }

        foreach (var stack in price.GameCurrencies)
        {
            // Experience flies to the level on the profile widget if the top bar is visible and
            // such a widget runs. The counter is then left null, and the target falls back from
            // level to counter to the sender's collect position.
            var profile = stack.CurrencyEnumId == InventoryExtension.GameCurrencyEnumIdPlayerXp && topBar.IsVisible
                && Host.Current.Running<PlayerProfileWidget>() is [var shown, ..] ? shown : null;
            var counter = profile is null ? topBar.Receive(stack.CurrencyEnumId) : null;
            // The counter need not wait for the backend.
            if (!consumeActionWasCalled && Rozaru.Player.Get()?.Inventory?.GetGameCurrency(stack.CurrencyEnumId) is { } balance)
            {
                balance.Count += stack.Count;
                _added.Add((balance, stack.Count));
            }
            var picture = Rozaru.Currency.Get()?.GetGameCurrencyDef(stack.CurrencyEnumId)?.DisplayedSprite;
            flights.PlayEffect(new DooberService.DooberConfig
            {
                sprite = picture is { Address.Length: > 0 } ? Shell.Instance?.LoadSpriteBlocking(picture.Address) : null,
                cardConfig = cardSettings?.GetCurrencyConfig((CurrencyEnum)stack.CurrencyEnumId),
                source = senderPosition,
                target = profile?.LevelPlace ?? counter?.CurrencyIconWorldPosition ?? senderFallbackCollectPosition,
                amount = stack.Count,
                showRewardText = stack.Count > 0,
                canvasSortOrder = UiSortingOrder.DoobersAboveModals,
            }, _ =>
            {
                counter?.SyncFromInventory(true);
                // The widget may have been destroyed during the flight.
                if (profile.Exists()) profile!.Hop();
            });
        }
    }

    public override bool OnTick() => false;
}
