/*
 * Carries the side effects from the server to the clients as a count followed by that many ids, an
 * order that both methods must keep. UnpackUpdate rebuilds the active mask and adds entries for
 * ids that are new. It removes no entry: one whose effect has ended is just told to stop showing.
 */
using static Game.Battle.CombatMaths;

namespace Game.Battle;

public partial class SideEffectComponent
{
    /// What began and what was there the last time: also an effect that came and went in between is told once.
    public void PackUpdate(TypedBinaryWriter w)
    {
        w.WriteUInt((uint)_sideEffectsToSync.Count);
        foreach (var id in _sideEffectsToSync) w.WriteUInt((uint)id);
        // The set starts again from the entries still present. An effect that runs out after one
        // update is therefore still in the next, and missing from the one after.
        _sideEffectsToSync.Clear();
        foreach (var id in _sideEffectEntries.Keys) _sideEffectsToSync.Add(id);
    }

    public void UnpackUpdate(TypedBinaryReader r)
    {
        _activeSideEffects = SideEffectId.None;
        for (uint left = r.ReadUInt(); left > 0; left--)
        {
            var id = (SideEffectId)r.ReadUInt();
            _activeSideEffects |= id;
            if (_sideEffectEntries.ContainsKey(id)) continue;

            var entry = _entryPool.TakeWrapperless()!;
            entry.Id = id;
            // While the text for this id is cooling down, it counts as already shown, so an effect
            // that returns quickly doesn't repeat it.
            entry.ShownText = _sideEffectTextCooldowns.TryGetValue((id, true), out var cooldown) && cooldown.IsCoolingDown;
            _sideEffectEntries.Add(id, entry);
        }
        // The input passes through a debounce with separate times for showing and hiding, so a
        // short gap between updates need not make the effect flicker.
        foreach (var (id, entry) in _sideEffectEntries) entry.ShowOnClient.Input = (_activeSideEffects & id) != 0;
    }
}
