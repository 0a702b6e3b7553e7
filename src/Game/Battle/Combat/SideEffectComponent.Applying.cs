/*
 * Starts, times and ends side effects on the server. The overloads for a power and for a side
 * effect def pack their values into a parcel; the one that takes the parcel checks archetype and
 * immunity, works out the duration, stores an instance, sets off what the effect brings with it
 * and raises the start event. An id has one entry, which holds an instance with its own timer for
 * each application. TickServer counts the timers down and ends the effect with its last instance.
 * Cancelling merely sets timers to 0 and leaves the removal to TickServer.
 */
using static Game.Battle.CombatMaths;

namespace Game.Battle;

public partial class SideEffectComponent
{
    /// <summary>
    /// Leaves overrideSideEffectTime false, so the duration comes from the power's timer, the level
    /// and the resistance.
    /// </summary>
    public void TriggerSideEffect(SyncedObjectId sourceId, float gameplayLevel, CharacterLevel? sourceCharacterLevel, TeamId sourceTeam, PowerDef powerDef,
        bool bypassMagicalResistance) =>
        TriggerSideEffect(new SideEffectTriggerParcel
        {
            sourceId = sourceId, gameplayLevel = gameplayLevel, sourceCharacterLevel = sourceCharacterLevel, sourceTeam = sourceTeam,
            sideEffectId = powerDef.SideEffectId, respectArchetype = powerDef.RespectArchetype, respectResistance = powerDef.RespectResistance,
            forceRespectResistance = powerDef.ForceRespectResistance, sideEffectTimer = powerDef.SideEffectTimer,
            sideEffectLevelTimeMultiplier = powerDef.SideEffectLevelTimeMultiplier, sideEffectLevelAdd = powerDef.SideEffectLevelAdd,
            sideEffectMinTime = powerDef.SideEffectMinTime, sideEffectParams = powerDef.SideEffectParams, bypassMagicalResistance = bypassMagicalResistance,
        });

    public void TriggerSideEffect(SyncedObjectId sourceId, float gameplayLevel, CharacterLevel? sourceCharacterLevel, TeamId sourceTeam,
        SideEffectDef sideEffect, bool bypassMagicalResistance) =>
        TriggerSideEffect(new SideEffectTriggerParcel
        {
            sourceId = sourceId, gameplayLevel = gameplayLevel, sourceCharacterLevel = sourceCharacterLevel, sourceTeam = sourceTeam,
            sideEffectId = sideEffect.SideEffectId, respectArchetype = sideEffect.RespectArchetype, respectResistance = sideEffect.RespectResistance,
            forceRespectResistance = sideEffect.ForceRespectResistance, sideEffectTimer = sideEffect.SideEffectTimer,
            sideEffectLevelTimeMultiplier = sideEffect.SideEffectLevelTimeMultiplier, sideEffectLevelAdd = sideEffect.SideEffectLevelAdd,
            sideEffectMinTime = sideEffect.SideEffectMinTime, sideEffectParams = sideEffect.SideEffectParams, bypassMagicalResistance = bypassMagicalResistance,
        });

    public void TriggerSideEffect(in SideEffectTriggerParcel seParcel)
    {
        _character.AssertIsServer();
        var id = seParcel.sideEffectId;
        // Leaves before the message and the event, so nobody hears of an effect that a building
        // shrugs off.
        if (_character.ArcheType == ArcheType.Building && seParcel.respectArchetype) return;

        bool isImmune = IsImmuneToSideEffect(id);
        // Sent for an immune target and for an effect that is not yet active, but not when a
        // running effect is applied again. It has to come before AddInstance, which sets the bit
        // that HasSideEffect reads.
        if (isImmune || !HasSideEffect(id))
            _character.SendSideEffectReceivedCmd(new Combat.SideEffectParcel { SourceId = seParcel.sourceId, SideEffectId = id, IsTargetImmune = isImmune });
        if (isImmune) return;

        // A duration of 0 or less stores no instance, but the steps below still run: HealDebuffs
        // without a duration still cancels the debuffs.
        if (CalculateDuration(seParcel) is > 0 and var duration) AddInstance(seParcel, duration);

        // Can be null, if no character is found for the id. A taunt then sets no target, and the
        // event goes out without a source.
        var source = _character.FindSyncedObjectWithId<CharacterGo>(seParcel.sourceId);
        if (id == SideEffectId.Revenge)
            _character.SetReflectedDamagePct(_character.LevelScene.GameMode.BattleRules.SideEffects?.RevengeReflectedDamageMultiplier ?? 0);
        if (id == SideEffectId.Taunted && source is not null) _character.TargetFinder.SetTauntTarget(source);

        // An external influence has precedence; a taunt switches to the fighting brain only when
        // there is none to handle.
        if (_character.ShouldHandleExternalInfluences())
            _character.ActivateBrain(CharacterGo.BrainId.ExternalInfluence, false, "Blocking side effect activated");
        else if (id == SideEffectId.Taunted) _character.ActivateBrain(CharacterGo.BrainId.Fighting, false, "Taunt started");

        if (id == SideEffectId.HealDebuffs) CancelSideEffects(SideEffectId.Debuffs);
        // Raised last, so that listeners find the instance stored and the brain already switched.
        _character.LevelScene.GameplayEvents.TriggerOnSideEffectStart(id, source, _character);
    }

    /// Resistance shortens an effect, down to its least time.
    private float CalculateDuration(in SideEffectTriggerParcel parcel)
    {
        // The given time is taken as it is, without resistance or least time.
        // CopySideEffectsFromOther relies on this: what is left of an instance was already
        // shortened when it first began.
        if (parcel.overrideSideEffectTime) return parcel.sideEffectOverrideTime;

        // Bypassing beats both other flags. A forced resistance applies to any effect, an ordinary
        // one just to those in the AffectedByMagicalResistance mask.
        bool isResisted = !parcel.bypassMagicalResistance
            && (parcel.forceRespectResistance
                || parcel.respectResistance && SideEffectsAreInMask(parcel.sideEffectId, SideEffectId.AffectedByMagicalResistance));
        float scale = isResisted ? CalculateMagicalEffectScale(_character, parcel.gameplayLevel, parcel.sideEffectLevelAdd) : 1;
        float unhindered = CalculateSideEffectTimer(parcel.gameplayLevel, _character.LevelScene.GameMode.BattleRules.SideEffects,
            parcel.sideEffectTimer, parcel.sideEffectLevelTimeMultiplier, parcel.sideEffectLevelAdd);
        // With 4 s unhindered, a scale of 0.25 and a least time of 2 s, the result is 2 s rather
        // than 1 s. The inner minimum keeps the least time from lengthening an effect: 1.5 s
        // unhindered with the same least time gives at most 1.5 s for a scale up to 1.
        return MathF.Max(scale * unhindered, MathF.Min(parcel.sideEffectMinTime, unhindered));
    }

    private void AddInstance(in SideEffectTriggerParcel parcel, float duration)
    {
        // The first instance creates the entry, and sets the active bit and the id to sync along
        // with it. These belong together: without the bit HasSideEffect would deny the effect, and
        // without the id the next update might not mention it.
        if (!_sideEffectEntries.TryGetValue(parcel.sideEffectId, out var entry))
        {
            entry = _entryPool.TakeWrapperless()!;
            entry.Id = parcel.sideEffectId;
            _sideEffectEntries.Add(parcel.sideEffectId, entry);
            _activeSideEffects |= parcel.sideEffectId;
            _sideEffectsToSync.Add(parcel.sideEffectId);
        }

        // The pool exists on the server alone, which TriggerSideEffect has asserted. A further
        // application doesn't lengthen an earlier one: instances of 3 s and 5 s run side by side,
        // and the effect ends after 5 s.
        var instance = _instancePool!.TakeWrapperless()!;
        (instance.ParamsDef, instance.SourceId, instance.SourceTeam) = (parcel.sideEffectParams, parcel.sourceId, parcel.sourceTeam);
        (instance.SourceLevel, instance.SourceCharacterLevel, instance.Timer) = (parcel.gameplayLevel, parcel.sourceCharacterLevel, duration);
        entry.Instances.Add(instance);
    }

    /// They end with the next step.
    public void CancelSideEffects(SideEffectId sideEffectMask)
    {
        _character.AssertIsServer();
        // Entries and active bits stay until TickServer takes the timers below 0, so HasSideEffect
        // still says yes until then, also while time stands still.
        foreach (var (id, entry) in _sideEffectEntries)
            if ((id & sideEffectMask) != 0)
                foreach (var instance in entry.Instances) instance.Timer = 0;
    }

    /// Time stands still without combat, and in the player's hand.
    private void TickServer()
    {
        if (_sideEffectEntries.Count == 0) return;
        if (_character.LevelScene is not ServerLevelScene { Combat.Enabled: true } || _character.Blackboard.BeingPickedUp) return;

        foreach (var (id, entry) in _sideEffectEntries)
        {
            // Goes backwards, so that RemoveAt doesn't shift instances that are still to be
            // visited.
            for (int i = entry.Instances.Count - 1; i >= 0; i--)
            {
                var instance = entry.Instances[i];
                if ((instance.Timer -= Dt.Fixed) > 0) continue;
                entry.Instances.RemoveAt(i);
                _instancePool!.ReturnWrapperless(instance);
            }
            if (entry.Instances.Count > 0) continue;
            // Reached when the last instance has run out. The bit goes at once, but the entry is
            // listed and removed after the loop, to leave the dictionary unchanged while it is
            // enumerated.
            _activeSideEffects &= ~id;
            _reusableRemovalList.Add(id);
        }
        RemoveListedEntries();
    }

    public void CopySideEffectsFromOther(SideEffectComponent otherSideEffects)
    {
        _character.AssertIsServer();
        // Each instance goes through TriggerSideEffect, so this character's own immunities count
        // and the start event is raised again. One with 2 s left starts here with 2 s; a cancelled
        // one, with a timer of 0, adds no instance.
        foreach (var (id, entry) in otherSideEffects._sideEffectEntries.ToArray())      // what hears of it may change them
            foreach (var instance in entry.Instances.ToArray())
                TriggerSideEffect(new SideEffectTriggerParcel
                {
                    sourceId = instance.SourceId, gameplayLevel = instance.SourceLevel, sourceCharacterLevel = instance.SourceCharacterLevel,
                    sourceTeam = instance.SourceTeam,
                    sideEffectId = id, overrideSideEffectTime = true, sideEffectOverrideTime = instance.Timer, sideEffectParams = instance.ParamsDef,
                });
    }
}
