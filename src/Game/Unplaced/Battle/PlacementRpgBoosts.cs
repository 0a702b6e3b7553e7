/*
 * Changes a player's activated boosts and the offers to choose from, on the server. Changes to the
 * activated boosts raise _syncActivatedBoosts, which marks them for sending. Switching the boosts
 * off also clears the offers, but leaves the activated list alone.
 */
using Proto.GameData.Boosts;

namespace Game.Battle;

public sealed partial class PlacementRpgBoosts
{
    public void RemoveActivatedBoost(ActivatedBoostInstance boost)
    {
        _levelGo.AssertIsServer();
        // Uses |= so that a removal that finds nothing doesn't wipe out a mark set earlier.
        _syncActivatedBoosts |= _activatedBoosts.Remove(boost);
    }

    public void RemoveAllActivatedBoostsContainingBoost(Boost boost)
    {
        _levelGo.AssertIsServer();
        // Looks into what Records lists for the activated instance, so one that contains the boost
        // among others goes as a whole.
        _syncActivatedBoosts |= _activatedBoosts.RemoveAll(activated => Records.GetBoostsForBoostInstance(activated.Boost).Contains(boost)) > 0;
    }

    /// Picks stay, and come back with the boosts.
    public void ToggleTemporaryDisabled(bool boostsDisabled)
    {
        _levelGo.AssertIsServer();
        // Repeating the current state must not raise the version or clear the offers.
        if (boostsDisabled == BoostsTemporarilyDisabled) return;
        BoostsTemporarilyDisabled = boostsDisabled;
        _syncActivatedBoosts = true;
        _currentBoostSelectionVersion++;
        if (boostsDisabled) Clear();
    }

    /// <summary>
    /// Tells whether there are any now: it turns false again once the last one is removed.
    /// </summary>
    public bool AnyBoostsHaveBeenActivated => _activatedBoosts.Count > 0;

    public void OnDevJumpToRoom(int prevRoomsCompleted, int newRoomsCompleted) { }
    public bool IsRunningBoostSelection => _currentBoostSelectionKey is not null;

    public void Clear()
    {
        _levelGo.AssertIsServer();
        _boostSelections.Clear();
        _currentBoostsForSelection.Clear();
        (_boostSelectionsCount, _currentBoostSelectionIdx) = (0, 0);
    }
}
