/*
 * Runs the selection phase on the server and hands clients the offers to show.
 * TryStartBoostSelectionPhase collects the selections that are due, StartNextSelection opens the
 * first one with offers, and OnBoostSelected takes picks until that selection is complete and then
 * opens the next. The current index points to the open selection, so it moves on only when a
 * selection is complete or has nothing to offer. The current draw keeps all that was drawn, while
 * the current offers shrink with each pick. Clients take their replicated copy through
 * TryConsumeBoostSelections.
 */
using System.Diagnostics.CodeAnalysis;
using Game.Floor;
using Proto;
using Proto.GameData.Boosts;
using Proto.GameData.Dungeons;

namespace Game.Battle;

/// When a run offers boosts, what it offers, and how the player picks. A phase goes through all selections that are due.
public sealed partial class PlacementRpgBoosts
{
    /// True if there is something to pick now.
    public bool TryStartBoostSelectionPhase(int numRoomsCompleted, EnemyLayout? enemyLayout)
    {
        _levelGo.AssertIsServer();
        if (BoostsTemporarilyDisabled || _levelGo.LevelScene.Registry.HasCheat(CheatManagerGo.StateCheats.DisableBoosts)) return false;
        // Must come before the new selections are added, or those of an unfinished phase would mix
        // with them.
        DropOffers();
        _boostSelections.AddRange(GetCurrentBoostSelections(numRoomsCompleted));
        _boostSelectionsCount = _boostSelections.Count;
        if (_boostSelectionsCount == 0) return false;

        (_enemyLayout, _currentBoostSelectionIdx, _currentRoomsCompletedOnBoostSelection) = (enemyLayout, 0, numRoomsCompleted);
        return StartNextSelection();
    }

    /// A battle may begin before everything is picked. What was open comes up again, drawn anew.
    private void DropOffers()
    {
        _boostSelections.Clear();
        _currentBoostsChosen.Clear();
        _currentBoostDraw.Clear();
        _contextsOfBoostsForSelection.Clear();
        // Clearing marks the offers for sync, so the check avoids sending an empty list for
        // nothing.
        if (_currentBoostsForSelection.Count > 0) ClearCurrentBoostsForSelection();
    }

    private bool StartNextSelection()
    {
        if (SpoolBoostSelections())
        {
            _boostsChosenFromCurrentSelection = 0;
            // The version goes up only when a new set is open. That lets clients tell it from a
            // set that merely shrank.
            _currentBoostSelectionVersion++;
            return true;
        }
        _boostSelections.Clear();
        (_enemyLayout, _currentBoostSelectionKey, _boostSelectionsCount, _currentBoostSelectionIdx) = (null, null, 0, 0);
        return false;
    }

    /// Also those that came up empty earlier, under the room at which they were first due.
    public IEnumerable<(BoostSelection Selection, int RoomsCompleted)> GetCurrentBoostSelections(int numRoomsCompleted)
    {
        // After 7 rooms, a setup for every 3rd room yields rooms 3 and 6, unless they are
        // fulfilled. The count starts at 0, for selections that are due before any room is
        // completed. A setup whose asset isn't found is skipped.
        foreach (var setup in _dungeonBoostSetup?.BoostSelections ?? [])
        {
            if (!Rozaru.GameData.Get()!.BoostSelectionAssets.GetWrapperByGuid(setup.SelectionId, out var selection)) continue;
            for (int i = 0; i <= numRoomsCompleted; i++)
                if (BoostSelectionShouldTrigger(setup, selection.Data, i)) yield return (selection.Data, i);
        }
    }

    /// <summary>
    /// The test for at least 1 completed room is needed because 0 % n is 0, which would trigger
    /// before the first room. The test of the setup's own number keeps a 0 from being divided by. A
    /// setup with neither kind of occurrence doesn't trigger.
    /// </summary>
    public bool BoostSelectionShouldTrigger(BoostSelectionSetup setup, BoostSelection selection, int numRoomsCompleted) =>
        !_boostSelectionsFulfilled.Contains((selection, numRoomsCompleted)) && setup.OccurrenceCase switch
        {
            BoostSelectionSetup.OccurrenceOneofCase.AfterNumRoomsCompleted => numRoomsCompleted == setup.AfterNumRoomsCompleted,
            BoostSelectionSetup.OccurrenceOneofCase.AfterEveryNthRoom =>
                numRoomsCompleted >= 1 && setup.AfterEveryNthRoom >= 1 && numRoomsCompleted % setup.AfterEveryNthRoom == 0,
            _ => false,
        };

    /// Opens the selection that is next, or the first after it that has something to offer.
    private bool SpoolBoostSelections()
    {
        for (; _currentBoostSelectionIdx < _boostSelectionsCount; _currentBoostSelectionIdx++)
        {
            var (selection, roomsCompleted) = _boostSelections[_currentBoostSelectionIdx];
            // The timers hear of a draw before it is made, even if it then yields nothing.
            foreach (var timer in _pityTimers) timer.OnCreateBoostDraw();
            // The key has to exist before the draw, as it picks out the forced boosts meant for
            // exactly this selection, room and repetition.
            var key = GenerateBoostSelectionKey(selection, roomsCompleted);
            // Null if the mode isn't a GameModePlacementRpg.
            var heroes = (_gameMode as GameModePlacementRpg)?.HypothesizeHeroesAliveAtNextPlacementPhase();
            var draw = _drawHelper.CreateDraw(selection, _levelGo.LevelScene.Registry.AllPlayers, _activatedBoosts, _pityTimers,
                _forcedBoosts.Where(forced => key.Equals(forced.BoostSelectionKey)), heroes, _enemyLayout, _levelGo);
            foreach (var instance in draw)
            {
                _currentBoostDraw.Add(instance);
                _contextsOfBoostsForSelection[instance] = BoostSelectionContext.Generate(_levelGo, instance);
                AddToCurrentBoostsForSelection(instance);
            }
            if (_currentBoostsForSelection.Count > 0)
            {
                const int cardsThatLeaveRoomForVisuals = 3;
                // With 3 to select but only 2 offers, 2 are enough; otherwise the selection could
                // not be completed.
                _boostsToChooseFromCurrentSelection = Math.Min(selection.NumberToSelect, _currentBoostsForSelection.Count);
                _showBoostVisuals = _currentBoostsForSelection.Count <= cardsThatLeaveRoomForVisuals;
                _currentBoostSelectionKey = key;
                return true;
            }
            // A selection without offers isn't marked as fulfilled, so a later phase tries it
            // again.
            Log.Boosts?.Warning("Failed to find any matching boosts for the boost selection!");
        }
        _showBoostVisuals = false;
        return false;
    }

    /// <summary>
    /// Counts how often this selection was drawn for this room: the first key gets 0, the next one
    /// 1. A redraw therefore has a different key, and forced boosts made for the first don't match
    /// it.
    /// </summary>
    private BoostSelectionKey GenerateBoostSelectionKey(BoostSelection selection, int numRoomsCompleted)
    {
        int counter = _boostSelectionTriggerCounts.GetValueOrDefault((selection, numRoomsCompleted));
        _boostSelectionTriggerCounts[(selection, numRoomsCompleted)] = counter + 1;
        return new BoostSelectionKey { NumRoomsCompleted = numRoomsCompleted, Counter = counter, BoostSelectionId = selection.Header.Id };
    }

    private void AddToCurrentBoostsForSelection(BoostInstance boost)
    {
        _currentBoostsForSelection.Add(boost);
        _syncCurrentBoostsForSelection = true;
    }

    /// <summary>
    /// Marks the offers for sync only if something was removed. The assignment itself gives the
    /// true that is returned.
    /// </summary>
    private bool RemoveFromCurrentBoostsForSelection(BoostInstance boost)
    {
        if (!_currentBoostsForSelection.Remove(boost)) return false;
        return _syncCurrentBoostsForSelection = true;
    }

    private void ClearCurrentBoostsForSelection()
    {
        _currentBoostsForSelection.Clear();
        _syncCurrentBoostsForSelection = true;
    }

    /// True while there is more to pick. An index beyond the offers takes the nearest.
    public bool OnBoostSelected(int index, PlayerGo player)
    {
        _levelGo.AssertIsServer();
        // Math.Clamp throws if its maximum lies below its minimum, as it would with an empty list,
        // so this check must come first.
        if (_currentBoostsForSelection.Count == 0)
        {
            Log.Boosts?.Error("Tried to call 'OnBoostSelected', but there are no boosts available for selection");
            return false;
        }
        // With 3 offers, index 7 becomes 2 and index -1 becomes 0.
        var boost = _currentBoostsForSelection[Math.Clamp(index, 0, _currentBoostsForSelection.Count - 1)];
        _currentBoostsChosen.Add(boost);
        RemoveFromCurrentBoostsForSelection(boost);
        ActivateBoost(boost, player);
        CountActivation(boost);
        // With 2 to choose, the first pick makes 1, which is less than 2, and returns true. The
        // second makes 2 and goes on to complete the selection.
        if (++_boostsChosenFromCurrentSelection < _boostsToChooseFromCurrentSelection) return true;

        // Needs the index before it moves on. From here on this selection is no longer due for
        // this room.
        _boostSelectionsFulfilled.Add(_boostSelections[_currentBoostSelectionIdx]);
        // The timers are given the lists themselves, so this has to happen before they are
        // cleared.
        foreach (var timer in _pityTimers) timer.OnBoostsChosenFromSelection(_currentBoostsChosen, _currentBoostDraw);
        _currentBoostsChosen.Clear();
        _currentBoostDraw.Clear();
        _contextsOfBoostsForSelection.Clear();
        ClearCurrentBoostsForSelection();
        _currentBoostSelectionIdx++;
        return StartNextSelection();
    }

    /// <summary>
    /// One boost at its limit is enough to remove the whole instance. A NumTimesCanBeApplied of 0
    /// sets no limit, and neither does a missing definition.
    /// </summary>
    private bool BoostInstanceShouldBeRemovedFromPool(BoostInstance instance)
    {
        Records.GetBoostsForBoostInstance(instance, _reusableBoosts);
        foreach (var boost in _reusableBoosts)
            if (BoostTools.GetBoostDefForBoost(boost) is { NumTimesCanBeApplied: > 0 and var most } && _boostActivationCounts.GetValueOrDefault(boost) >= most)
                return true;
        return false;
    }

    /// A client takes each set of offers once, to show it.
    public bool TryConsumeBoostSelections([NotNullWhen(true)] out BoostSelectionKey? key, [NotNullWhen(true)] out List<BoostInstance>? boosts,
        out int numToSelect, out int numAlreadyChosen, out int selectionIdx, out int selectionCount, out bool showVisuals)
    {
        _levelGo.AssertIsClient();
        (key, boosts, numToSelect, numAlreadyChosen, selectionIdx, selectionCount, showVisuals) = (null, null, 0, 0, 0, 0, false);
        // The list is empty both before offers arrive and after they were taken. The out values
        // keep their defaults then.
        if (_currentBoostsForSelection.Count == 0 || _currentBoostSelectionKey is null) return false;
        (key, boosts, numToSelect, numAlreadyChosen) =
            (_currentBoostSelectionKey, [.. _currentBoostsForSelection], _boostsToChooseFromCurrentSelection, _boostsChosenFromCurrentSelection);
        (selectionIdx, selectionCount, showVisuals) = (_currentBoostSelectionIdx, _boostSelectionsCount, _showBoostVisuals);

        // The caller has a copy, so clearing doesn't touch what it shows. The version stays, and
        // so an update with the rest of this same set won't fill the list again.
        _currentBoostsForSelection.Clear();
        (_boostsToChooseFromCurrentSelection, _boostsChosenFromCurrentSelection, _currentBoostSelectionIdx, _boostSelectionsCount, _showBoostVisuals) =
            (0, 0, 0, 0, false);
        return true;
    }

    // What the cards spin through before they show the true offers. Boosts for a certain hero would give themselves away.
    private bool BoostInstanceCanBeUsedAsJunk(BoostInstance instance)
    {
        // Fills the shared scratch lists. A single definition bound to certain characters rules
        // the whole instance out.
        BoostTools.GetBoostDefsForBoostInstance(instance, Records, _reusableBoosts, _reusableBoostDefs);
        return !_reusableBoostDefs.Exists(def => def.Target?.CharactersAllowed is { Length: > 0 });
    }

    /// <summary>
    /// FindAll makes a new list, so filtering leaves the pool as it is. If no candidate passes,
    /// nothing is added.
    /// </summary>
    private void GetRandomJunkFromPool(List<BoostInstance> from, ICollection<BoostInstance> to)
    {
        var candidates = from.FindAll(BoostInstanceCanBeUsedAsJunk);
        for (int i = 0; i < RANDOM_JUNK_POOL_SIZE && candidates.Count > 0; i++) to.Add(Dice.Pick(candidates));
    }

    /// Only for the eye: it doesn't touch the dice of the battle.
    public BoostInstance? GetRandomJunkBoost() => MathTools.RandomSelect(_randomJunkFromPool);
}
