/*
 * Starts effects when a trigger of an act runs, and ages them tick by tick. Run makes one Entry
 * per trigger and passes its list to the act to collect the handles. Tick lets each entry drop,
 * finish or stop its effects by the times in its definition, then removes the entries that are
 * done.
 */
using Game.Battle;

namespace Game.Client;

/// Plays the effects of an ability's triggers on a client, and ends them when their time has come.
public sealed class VfxComponent(CharacterGo character, ActBase actBase) : TriggeredActComponentBase(character, actBase)
{
    private sealed class Entry(VfxComponentDef def)
    {
        public readonly VfxComponentDef _def = def;
        public readonly List<VfxHandle> _vfx = [];
        public float _runTimer;                             // seconds
        public bool _hasRunToEnd, _hasStopped;

        public bool IsDone => _hasStopped || _vfx.Count == 0;

        public void Tick()
        {
            // Backwards, so a removal does not shift the handles still to be checked.
            for (int i = _vfx.Count - 1; i >= 0; i--)
                if (_vfx[i].Playing is null) _vfx.RemoveAt(i);
            if (_vfx.Count == 0) return;

            _runTimer += Dt.Fixed;
            // A negative time turns this step off, and 0 acts on the first tick.
            if (!_hasRunToEnd && _def.RunToEndAfter >= 0 && _runTimer >= _def.RunToEndAfter)
            {
                _hasRunToEnd = true;
                foreach (var effect in _vfx) effect.RunToEnd();
            }
            if (_def.StopAfter < 0 || _runTimer < _def.StopAfter) return;
            foreach (var effect in _vfx) effect.Stop();
            _vfx.Clear();
            // The list is empty by now, so the entry goes at the end of the same tick.
            _hasStopped = true;
        }
    }

    private readonly List<Entry> _entries = [];

    public override void Run(TriggeredActComponentDef trigger)
    {
        if (_character.IsServer || trigger.Vfx is not { } def) return;
        var entry = new Entry(def);
        _actBase.TriggerAndTrackVfx(def.VfxToPlay, _character.Forward3D, entry._vfx, -1);
        _entries.Add(entry);
    }

    public override void Tick()
    {
        for (int i = 0; i < _entries.Count; i++) _entries[i].Tick();
        for (int i = _entries.Count - 1; i >= 0; i--)
            if (_entries[i].IsDone) _entries.RemoveAt(i);
    }
}
