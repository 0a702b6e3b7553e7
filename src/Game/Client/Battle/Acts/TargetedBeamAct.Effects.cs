/*
 * Starts the effects of a beam's power phase and keeps them pointed while it lasts.
 * StartPowerTimeEffects fills the lists from the targets known at that moment, and SteerEffects
 * then turns what is still playing. TargetedBeamVfxBehavior decides whether there is a beam for
 * each target or one that follows the aim or the middle of the targets.
 */
using Game.Client;

namespace Game.Battle;

/// Points the beams at whoever they hold.
public sealed partial class TargetedBeamAct
{
    /// An effect that belongs to one target.
    private sealed class TargetVfxTracker(CharacterGo target, VfxSetupDef def, RootVfx vfx)
    {
        public readonly CharacterGo Target = target;
        public readonly VfxSetupDef Def = def;
        public readonly VfxHandle Vfx = vfx;
        public readonly QuadVfx? QuadVfx = vfx.GetFirstComponentInChildrenCached<QuadVfx>();
        public bool HadFirstTick;
    }

    /// <summary>
    /// Only forgets the effects. They were started through TriggerAndTrackVfx, so ending them
    /// remains with EndStartedVfx.
    /// </summary>
    private void ClearEffects()
    {
        _powerTimeEffects.Clear();
        _powerTimeTargetEffects.Clear();
        _characterEffects.Clear();
    }

    private void StartPowerTimeEffects()
    {
        _powerTimeEffectsTriggered = true;
        foreach (var def in _def.PowerTimeEffects ?? [])
        {
            // Two effects and three existing targets make six beams when each target has its own,
            // and two otherwise.
            if (_def.VfxBehavior != TargetedBeamVfxBehavior.TowardsEachTarget)
            {
                if (TriggerAndTrackVfx(def, _processedAim.Direction) is { } effect) _powerTimeEffects.Add(effect);
                continue;
            }
            foreach (var target in _targetsListCache)
                if (target.Exists() && TriggerAndTrackVfx(def, _processedAim.Direction) is { } effect)
                {
                    _powerTimeEffects.Add(effect);
                    // Kept in both lists: the first tells that beams were started, the second
                    // which target each belongs to.
                    _powerTimeTargetEffects.Add(new TargetVfxTracker(target, def, effect));
                }
        }
        foreach (var def in _def.CharacterEffects ?? [])
            foreach (var target in _targetsListCache)
                if (target.Exists() && TriggerAndTrackVfx(target, def, Vector3.Zero) is { } effect)
                    _characterEffects.Add(new TargetVfxTracker(target, def, effect));
    }

    private void SteerEffects()
    {
        if (_powerTimeEffects.Count == 0) return;
        if (_def.VfxBehavior == TargetedBeamVfxBehavior.TowardsEachTarget)
            foreach (var tracker in _powerTimeTargetEffects) Steer(tracker);
        else
        {
            // Without a centroid to find, the beams fall back to the aim.
            Vector3 direction = _def.VfxBehavior == TargetedBeamVfxBehavior.TowardsTargetsCentroid && FindTargetsCentroid(out var middle)
                ? (middle - _character.Position).Normalized : _processedAim.Direction;
            foreach (var effect in _powerTimeEffects) effect.Playing?.SetDirection(direction);
        }

        if (_def.CharacterVfxBehavior != TargetedBeamCharacterVfxBehavior.TowardsSource) return;
        // Effects on the targets point back at the attacker, hence the reversed subtraction.
        foreach (var tracker in _characterEffects)
            if (tracker.Target.Exists()) tracker.Vfx.Playing?.SetDirection((_character.Position - tracker.Target.Position).Normalized);
    }

    private void Steer(TargetVfxTracker tracker)
    {
        if (!tracker.Target.Exists() || tracker.Vfx.Playing is not { } effect) return;
        if (tracker.QuadVfx is not { } quad) effect.SetDirection((tracker.Target.Position - _character.Position).Normalized);
        else if (!tracker.HadFirstTick || tracker.Def.AttachToCharacter)
        {
            var from = _character.Position;
            if (tracker.Def.AttachToCharacter && tracker.Def.AttachPoint.Length > 0)
                from += _character.Renderer?.GetSpriteAttachmentPointOffset(tracker.Def.AttachPoint) ?? Vector2.Zero;
            quad.SetEnds(from, tracker.Target.Position);
        }
        tracker.HadFirstTick = true;
    }
}
