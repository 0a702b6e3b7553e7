using Engine.Ui;
using Slot = Proto.SavedLoadout.Types.SavedLoadoutSlot;

namespace Game.Meta;

/// The saved teams, one at a time.
public sealed class TeamsPanel : InventorySubPanelBase
{
    // Authored
    public Template? Selector { get; set; }

    private TeamSelector _selector = null!;

    public override MenuPanel TutorialPanelId => MenuPanel.Teams;

    protected override void OnCreated()
    {
        base.OnCreated();
        _selector = Selector!.Instantiate<TeamSelector>(BuildPage(LocalizationEntries.UI_TEAMS));
    }

    public override void OnEnter()
    {
        base.OnEnter();
        var active = Rozaru.Player.Get()?.Inventory?.Teams?.ActiveSlot ?? Slot.One;
        _selector.Setup(active == Slot.Invalid ? Slot.One : active);
    }

    public override void OnLeave()
    {
        base.OnLeave();
        _selector.TrySaveChanges();
    }
}
