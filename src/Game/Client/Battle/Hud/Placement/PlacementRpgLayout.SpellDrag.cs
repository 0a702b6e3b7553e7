using Game.Battle;
using static Game.Battle.PlayerSpells;

namespace Game.Client;

/// Dragging a spell from its card: its circle follows the finger, and letting go in the room casts it.
public sealed partial class PlacementRpgLayout
{
    private bool IsDraggingSpell => _draggedSpell >= 0;
    private NewSpellAsset? DraggedSpell => NewCharacterAssets.Instance?.GetSpellAsset(PlayerSpells[_draggedSpell].PlayerSpell.Spell);
    private bool WouldCastHere =>
        IsScreenPointInMapArea(_finger.Position)
            && _assignedPlayer!.PlayerSpells.CanTriggerPlayerSpell(PlayerSpells[_draggedSpell], FingerInRoom) == ClientSpellTriggerResult.Ok;

    private void UpdateSpellDrag()
    {
        if (_touchedSpell >= 0 && HasFingerMoved) LiftSpell(_touchedSpell);
        if (!IsDraggingSpell) return;
        _unscaledTimeSinceLastSpellInteraction = 0;
        if (_finger.IsDown)
        {
            _letGoHint.ActiveSelf = WouldCastHere;
            _assignedPlayer!.HandleSpellCardDragMove(DraggedSpell!, FingerInRoom, 0, costMet: true, isVisible: _letGoHint.ActiveSelf);
        }
        else
        {
            if (_finger.WasReleased && WouldCastHere) Cast(_draggedSpell);
            DropSpell();
        }
    }

    /// A card that can't be cast shakes, and stays.
    private void LiftSpell(int index)
    {
        _touchedSpell = -1;
        if (!CanCast(index))
        {
            _spells[index].Refuse();
            if (!PlayerSpells[index].CanAfford) RefuseSpell();
            return;
        }
        _draggedSpell = index;
        _spells[index].SetLifted(true);
        _assignedPlayer!.HandleSpellCardDragStart(DraggedSpell!, FingerInRoom, costMet: true);
    }

    /// Back to its place, whether it was cast or not.
    private void DropSpell()
    {
        _touchedSpell = -1;
        if (!IsDraggingSpell) return;
        _assignedPlayer!.HandleSpellCardDragEnd(DraggedSpell!, _draggedSpell, Vector2.Zero, success: false);
        _spells[_draggedSpell].SetLifted(false);
        _letGoHint.ActiveSelf = false;
        _draggedSpell = -1;
    }
}
