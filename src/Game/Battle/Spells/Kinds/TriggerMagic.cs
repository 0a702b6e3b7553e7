/*
 * Searches for targets on each server tick after Start, hits everyone found by the first search
 * that isn't empty, and then ends, or ends with no hit once the timeout has passed.
 */
namespace Game.Battle;

/// Lies in wait, and hits the first who come.
public sealed partial class TriggerMagic(MagicInstanceGo magicInstance, TriggerMagicDef def) : MagicBase(magicInstance, def.Power)
{
    private readonly TriggerMagicDef _triggerMagicDef = def;
    private float _timer;
    private bool _done;

    /// <summary>
    /// A client's copy is done from the start, so the search and the hits stay with the server.
    /// </summary>
    public override void Start() => (_timer, _done) = (0, IsClient);

    public override void Tick()
    {
        if (_done) return;
        _timer += Dt.Fixed;
        if (IsClient) return;

        Targeting.FindTargetsForSpell(ref _targets, _magicInstance.Source, _magicInstance.SpellDef, _magicInstance.Position, _magicInstance.Direction,
            _magicInstance.Altitude, _magicInstance.LevelScene, _magicInstance.Team);
        foreach (var target in _targets)
            if (target.Exists()) _pendingCharacterVfx.Add(target);
        // With a timeout of 0 the first tick still searches once, then finishes either way.
        if (_targets.Count == 0 && _timer < _triggerMagicDef.Timeout) return;

        _done = true;
        for (int i = 0; i < _targets.Count; i++)
        {
            if (!_targets[i].Exists()) continue;
            var parcel = NewPowerParcel();
            Resolve(ref parcel, _powerDef, _targets[i], AimAtSpell());
        }
        _targets.Clear();
    }

    public override bool IsDone() => _done;
}
