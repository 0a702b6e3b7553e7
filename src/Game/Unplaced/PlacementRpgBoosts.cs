/*
 * Manages the activated boosts of a placement battle: removes them, switches them off for a while,
 * and describes the current draw so that it can be offered again. The methods that change state
 * assert that they run on the server, and raise _syncActivatedBoosts when the activated boosts
 * need syncing.
 */
using System.Diagnostics.CodeAnalysis;
using Game.Client;
using Game.Floor;
using Proto;
using Proto.GameData.Boosts;
using Proto.GameData.Dungeons;
using static Game.Battle.Combat;
using PowerTags = Game.Battle.Combat.PowerTags;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

public sealed partial class PlacementRpgBoosts
{
    public void RemoveActivatedBoost(ActivatedBoostInstance boost)
    {
        _levelGo.AssertIsServer();
        // Or-assignment keeps a sync that is already pending when this boost was not in the list.
        _syncActivatedBoosts |= _activatedBoosts.Remove(boost);
    }

    public void RemoveAllActivatedBoostsContainingBoost(Boost boost)
    {
        _levelGo.AssertIsServer();
        // An instance can stand for several boosts, so one match removes the whole instance
        // together with its other boosts.
        _syncActivatedBoosts |= _activatedBoosts.RemoveAll(activated => Records.GetBoostsForBoostInstance(activated.Boost).Contains(boost)) > 0;
    }

    /// Picks stay, and come back with the boosts.
    public void ToggleTemporaryDisabled(bool boostsDisabled)
    {
        _levelGo.AssertIsServer();
        // Asking for the current state again must not raise the version or clear a second time.
        if (boostsDisabled == BoostsTemporarilyDisabled) return;
        BoostsTemporarilyDisabled = boostsDisabled;
        _syncActivatedBoosts = true;
        // The version goes up on disabling and on re-enabling alike, while only disabling clears.
        _currentBoostSelectionVersion++;
        if (boostsDisabled) Clear();
    }

    /// Given to a later battle, these make it offer the same, or else something alike.
    public IEnumerable<ForcedBoost> GetForcedBoostsToRecreateCurrentBoostSelection()
    {
        // Runs lazily, so the draw and its key are read while the caller enumerates; copy the
        // result before a new draw. Entries go from strict to loose: the exact instance, then the
        // same type, effect and rarity, then the same type and rarity.
        foreach (var instance in _currentBoostDraw)
        {
            BoostInstanceFilter Like(BoostFilter filter) => new() { TypesAllowed = { Records.GetBoostInstanceType(instance) }, Filter = filter };
            var rarity = BoostTools.GetBoostInstanceRarity(instance, Records);
            yield return new ForcedBoost
            {
                BoostSelectionKey = _currentBoostSelectionKey,
                Entries =
                {
                    new ForcedBoost.Types.Entry { BoostInstance = instance },
                    new ForcedBoost.Types.Entry { BoostFilter = Like(new BoostFilter { EffectsAllowed = { BoostTools.GetBoostInstanceEffect(instance, Records) }, RaritiesAllowed = { rarity } }) },
                    new ForcedBoost.Types.Entry { BoostFilter = Like(new BoostFilter { RaritiesAllowed = { rarity } }) },
                },
            };
        }
    }

    /// <summary>
    /// True only while an activated boost remains; removing the last one turns it false again.
    /// </summary>
    public bool AnyBoostsHaveBeenActivated => _activatedBoosts.Count > 0;
}
