using Game.Client;

namespace Game.Battle;

/// What a player sees of somebody too quick to be seen.
public sealed partial class ChargeChainAct
{
    private void Appear()
    {
        RunToEnd(ref _startEffect);
        _character.SetVisible(true);
        if (_isVisible) return;
        ShowHopTo(_startPosition);
        _isVisible = true;
        TriggerAndTrackVfx((Vector3)_startPosition, _def.AbilityEndEffect, _character.Forward);
    }

    /// The server doesn't say whom it hit, but the next hop leads to somebody else.
    private void ShowHit()
    {
        TriggerAndTrackVfx(_def.AbilityHitEffect, _character.Forward);
        CollectTargets(_processedAim, _catchArea);
        foreach (var target in _targetsListCache)
            if (CharacterShape.Of(target).ContainsPoint(_character.Position)) _ignoreTargets.Add(target);
    }

    /// Nobody is seen on the way but for a streak from each place to the next.
    private void ShowHopTo(Vector2 place)
    {
        if (_isVisible || place == _seenAt) return;
        var streak = TriggerAndTrackVfx((Vector3)_seenAt, _def.AbilityMovingEffect, (place - _seenAt).Normalized);
        streak?.GetFirstComponentInChildrenCached<QuadVfx>()?.SetEnds(_seenAt, place);
        _seenAt = place;
    }
}
