/*
 * Decides when a shop page is filled, so that a subclass only has to override OnUpdateProducts.
 * Events set _shopUpdated or _iapUpdated, and Update does the filling once billing is ready,
 * clearing both. Several changes before that lead to a single filling.
 */
using Game.Floor;
using Proto.ClientStateSnapshot;

namespace Game.Meta;

/// A page of the shop. It is filled once the store answers, and again whenever the shop has changed or comes into sight.
public abstract class ShopSubPanelBase : MainMenuPanelBase
{
    /// <summary>
    /// _hasBeenShownAfterUpdate tells whether the player has seen the present content.
    /// </summary>
    private bool _listeningForProductRefreshEvent, _shopUpdated, _iapUpdated, _hasBeenShownAfterUpdate;
    private int _lastKnownShopGeneration;

    /// None before the first shop has arrived.
    protected static ShopInventoryInfo? Shop => Rozaru.Player.Get()?.ShopInventoryInfo;

    protected override void OnCreated()
    {
        base.OnCreated();
        _hasBeenShownAfterUpdate = false;
    }

    protected override void OnFirstFrame()
    {
        // Without the service there is nothing to listen to, and the flag stays false so that
        // OnDestroyed removes nothing.
        if (Rozaru.Orrish.Get() is not { } orrish) return;
        orrish.BillingInitializedEvent += HandleIapUpdated;
        _listeningForProductRefreshEvent = true;
    }

    /// The marks of what the panel showed may go.
    public virtual void OnClearNewItemsAfterVisit() { }

    /// The moment to fill the panel.
    public virtual void OnUpdateProducts() { }

    private void HandleIapUpdated() => _iapUpdated = true;
    private void ReadGeneration() => _lastKnownShopGeneration = Rozaru.Player.Get()?.GetSnapshotGeneration(Subsystem.Shop) ?? 0;

    public override void OnInit(int rootIndex, MainMenuScene menuScene, MainMenuSubPanelBookmark? bookmark)
    {
        base.OnInit(rootIndex, menuScene, bookmark);
        // Asks for a first filling even if nothing changes afterwards.
        _shopUpdated = _iapUpdated = true;
        ReadGeneration();
    }

    protected override void Update()
    {
        if (MenuScene is null || Rozaru.Player.Get() is not { } player) return;
        // Changes are only looked for in sight; a hidden page is refilled through
        // OnVisibilityChanged.
        if (IsVisible && player.HasSnapshotUpdated(Subsystem.Shop, ref _lastKnownShopGeneration)) _shopUpdated = true;
        // While billing is not ready the flags stay set, so the request is kept and not lost.
        if (!_shopUpdated && !_iapUpdated || Rozaru.Orrish.Get()?.BillingReady != true) return;
        _shopUpdated = _iapUpdated = false;
        _hasBeenShownAfterUpdate = IsVisible;
        // Takes the generation as read, or the same snapshot would ask for another filling.
        ReadGeneration();
        OnUpdateProducts();
    }

    public override void OnVisibilityChanged(bool isVisible)
    {
        base.OnVisibilityChanged(isVisible);
        // Leaving asks for a refill just as coming into sight does.
        _shopUpdated = true;
        // The marks go on leaving, and only if the content was seen since it was last filled.
        if (isVisible) _hasBeenShownAfterUpdate = true;
        else if (_hasBeenShownAfterUpdate) OnClearNewItemsAfterVisit();
    }

    protected override void OnDestroyed()
    {
        if (_listeningForProductRefreshEvent && Rozaru.Orrish.Get() is { } orrish) orrish.BillingInitializedEvent -= HandleIapUpdated;
        _listeningForProductRefreshEvent = false;
        base.OnDestroyed();
    }
}
