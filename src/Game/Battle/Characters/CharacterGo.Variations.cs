/*
 * Switches a character between its variations and counts how much of a timed one is left.
 * SetVariation stores the choice and its time, then UpdateVariationStats refreshes the stats on
 * the server and the regular attack on either copy. TickVariation later uses the time and flag set
 * here to change back.
 */
namespace Game.Battle;

/// Other shapes of the same character, with stats and a regular attack of their own.
public abstract partial class CharacterGo
{
    /// <summary>
    /// The id must match in case too. The first match wins, and null means there is none.
    /// </summary>
    public CharacterVariationsDef? GetVariationForId(string variationId)
    {
        foreach (var variation in _def.CharacterVariations)
            if (variation.Id == variationId) return variation;
        return null;
    }

    /// With a time, in seconds, the character changes back after it.
    public void SetVariation(CharacterVariationsDef? variation, float time)
    {
        _curVariation = variation;
        // Both start equal, so SpecialCountdown falls from 1: with 3 of 12 seconds left it is
        // 0.25. A time of 0 leaves it at 1 and plans no change back.
        _variationTimeLength = _variationTimeLeft = time;
        _waitingToTransform = time > 0;
        if (IsClient)
        {
            IsSpecialCountdown = variation is { IsDefault: false };
            if (_healthbar.Exists()) SetupHealthBar();
        }
        UpdateVariationStats();
    }

    public void UpdateVariationStats()
    {
        if (IsServer)
        {
            // This also replaces the drain speed that TickBody takes from the health each step.
            CalculateMaxHitpoints(out float maxHitpoints, out _hitpointsDrainSpeed);
            _health.SetNewCapacityButKeepHealthFraction(maxHitpoints);
            ServerScene.Combat.RemoveAllBookingsBy(this);
            ClearImpactsAndRemoteControl();
            _targetFinder.Clear();
        }
        SetupVariationActions();
    }

    public void SetupVariationActions()
    {
        if (_curVariation is null || _actions is null) return;
        // Ids are compared in lower case here, so the keys of _actions must be lower case.
        var id = _curVariation.RegularAttackId.ToLowerInvariant();
        if (!_actions.TryGetValue(id, out var act)) return;

        _actSlots[ActSlotId.RegularAttack] = act;
        if (act is AttackActBase attack) attack.TagsToPassAlong = Combat.PowerTags.RegularAttack;
        _regularAttack = Array.FindLast(_def.Actions ?? [], action => action.Id?.ToLowerInvariant() == id);
    }

    /// The share of the time that is left.
    public float SpecialCountdown => _variationTimeLeft > 0 ? _variationTimeLeft / _variationTimeLength : _variationTimeLength > 0 ? 0 : 1;
}
