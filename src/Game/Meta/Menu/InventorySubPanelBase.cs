using Game.Battle;
using Game.Floor;

namespace Game.Meta;

/// A panel that shows what the player has. However much changes while nobody looks, it is drawn anew once.
public abstract class InventorySubPanelBase : MainMenuPanelBase
{
    private bool _pendingUpdate;

    public virtual void OnPlayerInventoryChanged() { }

    public override int GetBadgeNewCount() => 0;
    public override int GetBadgeInfoCount() => 0;

    protected override void OnFirstFrame()
    {
        if (Rozaru.Player.Get() is { } player) player.InventoryChangedEvent += OnChanged;
        _pendingUpdate = true;
    }

    private void OnChanged() => _pendingUpdate = true;

    protected override void Update()
    {
        if (!_pendingUpdate || MenuScene is null || NewCharacterAssets.Instance is null || !IsCurrentlyInFocus || Rozaru.Modals.Get()?.IsModalOpen() == true)
            return;
        OnPlayerInventoryChanged();
        _pendingUpdate = false;
    }

    protected override void OnDestroyed()
    {
        if (Rozaru.Player.Get() is { } player) player.InventoryChangedEvent -= OnChanged;
        base.OnDestroyed();
    }
}
